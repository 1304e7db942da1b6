#pragma once

#include "ingame/newcore/basics/Mover.h"
#include "platform/Image.h"

/// A band of segments that runs over rollers. Its items advance as far as it turns, not with time.
class RunningTrack : public Mover {
public:
    void calcStateInMoment(double ingameMoment) override;
    void initializeItemProcessing(ItemTransported* item) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    static constexpr int MAX_PIECES = 1000;  ///< of each kind, however long a save makes the track

    RunningTrack();

    double getDistOfStep() const { return phiGeneratedByThisFrame * pathLength / phase4FullProcessing; }
    double getLevelAngle() const { return -run_->rotation() * run_->scaleX(); }  ///< keeps a picture on `run_` level

    /// Neighbouring segments show the first two of these pictures in turn.
    void buildBand(const Textures& segments);
    void addRoller(Texture* picture, Point at, double scale = 1);
    void clearVisuals() override;
    void reBuildVisualsTemp() override { reBuildVisualsFinal(); }

    Sprite* const run_ = add(make<Sprite>());  // its x axis lies along the path

private:
    int numSegments() const { return std::clamp(toWhole(std::round(pathLength / 50)), 1, MAX_PIECES); }
    double segmentSide() const { return pathLength / numSegments(); }

    double distTravelled_ = 0;  // within one turn of the rollers
    std::vector<Ref<Clip>> segments_;
    std::vector<Ref<Image>> rollers_;
};
