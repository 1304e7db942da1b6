#pragma once

#include "ingame/newcore/descendants/machines/shared/CoinBalloon.h"

/// Flies beyond the world's edge, stays there a little longer each time, and brings a coin back to its birthplace,
/// even if the pump there is gone. Its world gives it a new aim whenever it is at home.
class ScoutBalloon : public CoinBalloon {
public:
    ScoutBalloon();

    bool isHomeward = false;  ///< it waits at the end of its way out, and at the start of its way home

    void startExploringPoint(Point aim);

    bool canGlueMachine(const Machine* other) const override;

    void initProperties(Arguments& from) override;  ///< x, y, how many, and which way they look
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    void completeLeg() override;
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void takePlace();
    void sendCoinHome(Point from);
    void throwCoin();
    void showLoad() override;

    Point home_, aim_;
    double timePercentage2WaitOutside_ = 0;  // as a share of each leg
    bool hasComeHome_ = false;               // in this step
};
