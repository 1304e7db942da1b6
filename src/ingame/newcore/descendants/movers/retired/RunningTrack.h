#pragma once

#include "ingame/newcore/basics/Mover.h"
#include "platform/Image.h"

/// A band of segments that runs over rollers. Its items advance by what it turns, not with time.
class RunningTrack : public Mover {
public:
    void calcStateInMoment(double ingameMoment) override;
    void initializeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    static constexpr int MAX_PIECES = 1000;  ///< of one sort, however long a save says that it is

    RunningTrack();

    double getDistOfStep() const { return phiGeneratedByThisFrame * pathLength / phase4FullProcessing; }
    double getLevelAngle() const { return -run_->rotation() * run_->scaleX(); }  ///< for a piece of the run

    /// Segments show their frames in turn.
    void buildBand(const Textures& segments);
    void addRoller(Texture* picture, Point at, double scale = 1);
    void clearVisuals() override;
    void reBuildVisualsTemp() override { reBuildVisualsFinal(); }

    Sprite* const run_ = add(make<Sprite>());  // the path lies along its x

private:
    int numSegments() const { return std::clamp(toWhole(std::round(pathLength / 50)), 1, MAX_PIECES); }
    double segmentSide() const { return pathLength / numSegments(); }

    double distTravelled_ = 0;  // within one turn of the rollers
    std::vector<Ref<Clip>> segments_;
    std::vector<Ref<Image>> rollers_;
};
