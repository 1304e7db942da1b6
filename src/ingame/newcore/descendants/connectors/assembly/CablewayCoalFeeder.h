#pragma once

#include "ingame/newcore/basics/Connection.h"

class Image;

/// Carries coal from a heap to a steam engine, hook by hook. When it is taken down, all that hangs on it arrives at once.
class CablewayCoalFeeder : public Connection {
public:
    CablewayCoalFeeder();
    ~CablewayCoalFeeder() override;

    double resourcesInTransporting = 0;
    void respond2ResRequest(double amount);  ///< coal that is already on its way counts towards it
    Point globalFromPt() const;
    Point globalToPt() const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void rebuildVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    void prepare4Removal() override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;

private:
    struct Hook {
        double load, travelTime;
    };
    void deliver(double load);

    int transportedResType_ = 0;
    Point fromDelta_, toDelta_;  // on each machine, as if it were not mirrored
    std::vector<Hook> hooks_;    // the foremost first
    double maxPhase2Travel_ = 10;
    double lastTimeOfHookLaunch_ = -INFINITY;

    Ref<Image> rope_;
    Ref<Sprite> farStand_;
    std::array<Ref<Image>, 2> rollers_;
    std::vector<Ref<Sprite>> hookPictures_;
};
