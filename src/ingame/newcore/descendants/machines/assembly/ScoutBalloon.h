#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"

class Coin;

/// Flies beyond the world's edge, stays there a little longer each time, and brings a coin home to the nearest pump. Its
/// phase grows by 100 a second, which in flight are units of its way. Its world gives it an aim whenever it is at home.
class ScoutBalloon : public Flock {
public:
    ScoutBalloon();
    ~ScoutBalloon() override;

    bool isHomeward = false;  ///< it waits at the end of its way out, and at the start of its way home
    double draggedCoinVal = 0, draggedCoinItems = 0;  ///< what it carries

    void startExploringPoint(Point aim);

    double getOmegaCoefFromParams() const override { return 1 + .1 * boostTaps_; }
    bool canGlueMachine(const Machine* other) const override;

    void initProperties(Arguments& from) override;  ///< x, y, how many, and which way they look
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    void completeLeg() override;
    void absorb(const Flock& other, double share) override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void takePlace();
    bool findHome();
    void pickUpCoins();
    void sendCoinHome(Point from);
    void throwCoin();
    void showLoad();

    Point home_, aim_;
    double timePercentage2WaitOutside_ = 0;  // of each leg
    double boostTaps_ = 0;
    double lastDroppedCoinRealTime_ = 0;
    bool hasComeHome_ = false;  // in this step

    Ref<Coin> broughtCoin_;
    Ref<ImageModifier> squash_;
};
