#pragma once

#include "ingame/newcore/descendants/machines/islands/ElementOnHexCellGrid.h"

class HidingClouds;
class MultilangTextFieldOld;
class VideoOffer;

/// The fog over the cell that is explored next. Scout planes bring it points; with enough of them the world fills its
/// cell and sends it on to another.
class DiscoveryTarget : public ElementOnHexCellGrid {
public:
    static constexpr double FIRST_NEED = 50;

    DiscoveryTarget();
    ~DiscoveryTarget() override;

    double ptsStored = 0, ptsNeeded = FIRST_NEED;

    void receiveSentryPoints(double points);
    void receiveAdsView(std::string_view) override;
    void place2NewHexCoords(HexCell next, Point center);

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void react2NewRealTime(double realMoment) override;

protected:
    void insideInitVisuals() override;

private:
    void react2SentryCompletion();
    void updateInfs();

    double explorationBonusFromAds_ = 1;
    double maxNumAds2Unlock_ = 2;  // videos that would bring all the points needed
    int iterationNum_ = 1;
    double momentWhenBecameUncovered_ = 0;  // real time; not saved, so the wait for the videos is over after a load
    Interval betweenInfs_{1};

    Ref<HidingClouds> fog_, liftingFog_;
    Ref<MultilangTextFieldOld> pointsLabel_;
    Ref<VideoOffer> videoOffer_;
};
