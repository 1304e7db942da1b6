#pragma once

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/Machine.h"

class MultilangTextFieldOld;
class VideoOffer;

/// The place where one kit can be bought on the spot. It shows itself once the player has half of the price, unless a
/// link leads to it from something that has to be bought first. Searches find it by the number of its kit.
class PlannedMachineSlot : public Machine {
public:
    PlannedMachineSlot();
    ~PlannedMachineSlot() override;

    int plannedPurchaseId = -1;
    bool isUncovered() const { return isUncovered_; }
    bool canBUncovered() const { return incomingConnections().empty(); }
    bool canBPurchased() const { return preCalcedFlags_ & PURCHASE_FROM_PLAN && canBUncovered(); }

    double getPrice() const;
    std::string getTextPrice() const;
    std::string getPurchName() const;
    std::string getPurchExplanation() const;

    void checkUnlockPossibility();  ///< it does so once a second by itself
    bool purchase();                ///< the kit takes its place; false: the money does not cover it

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void react2NewRealTime(double realMoment) override;
    uint32_t getPossibleActionFlagsNow(bool isCalledFromPanel = false) const override;
    bool hasActualParams(const std::vector<double>& params) const override;
    void receiveAdsView(std::string_view) override;

protected:
    using ArgumentList = std::vector<Arguments::Argument>;
    virtual ArgumentList loadInitialParams2Array() const;  ///< what the next slot of a row is made from
    virtual void getCloned() {}

    void insideInitVisuals() override;

    int maxNumAds2Unlock_ = 3, numAds2Unlock_ = 3;  // videos that buy it: all, and those that are left

private:
    void setZone(Point corner, Point size);
    void giveWay2Kit(bool mustPay);
    void offerVideos(double price);
    void showWhenUncovered();

    Rect activeZoneRect_;
    bool isUncovered_ = false, canUnlockFromAds_ = false;
    uint32_t preCalcedFlags_ = 0;
    double uncoveredAt_ = 0;  // real time; not saved, so the wait for the videos is over after a load
    Interval betweenChecks_{1};

    Ref<Sprite> plan_, writing_;
    Ref<MultilangTextFieldOld> price_;
    Ref<VideoOffer> videoOffer_;
};
