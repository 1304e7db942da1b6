#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinBalloon.h"

class ClassicBalloonBeacon;
class ShadowedTextFieldOld;

/// Goes on expeditions, each farther and longer than the last, and brings coins home. One balloon stands for all that
/// were pumped together or have met since.
class ClassicBalloon : public CoinBalloon {
public:
    enum Phase { RISE, OUTBOUND, VANISHING, AWAY, REAPPEARING, HOMEWARD, RETURN };

    ClassicBalloon();
    ~ClassicBalloon() override;

    Phase phase() const { return Phase(currentStateId); }
    bool isTravelling() const { return phase() < VANISHING || phase() > REAPPEARING; }
    void registerBeacon(ClassicBalloonBeacon* beacon);

    bool canBGluedOnScreen() const override { return phase() == AWAY; }
    bool canGlueMachine(const Machine* other) const override;
    std::string buildInfoTextString() const override;

    void initProperties(Arguments& from) override;  ///< x, y, how many, and where they drop their coins
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void afterLoadProcessing() override;
    void react2NewRealTime(double realMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void completeLeg() override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void takePathOf(Phase phase);
    void setCurrentState(Phase next);
    void defineRandomPoint2Explore();
    double calcNeededPhi2StayAway() const;

    void endExpeditions(double number);
    Coin* letCoinGo(Point at);
    void dropCoinIfFPSAllows();
    void throwCoin();
    void showLoad() override;

    Point creationPoint_, raisePoint_, flyTargetPoint_, dropGoodsPoint_;
    Point from_, to_;         // of this phase
    double bigCyclePhi_ = 0;  // of a whole expedition: set when it returns, 0 again once it is used
    Ref<ClassicBalloonBeacon> myBeacon_;
    Interval betweenAwayTimes_{1};

    Ref<Sprite> body_;
    Ref<ShadowedTextFieldOld> countLabel_;
    std::array<Ref<ImageModifier>, 2> swirls_;
    Ref<ImageModifier> shrinking_, growing_;
};
