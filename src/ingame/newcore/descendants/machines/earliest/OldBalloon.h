#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"

class Clip;

/// Flies up, vanishes, and sinks to the money box with a coin, a little farther each time. A cycle is one flight.
class OldBalloon : public Flock {
public:
    enum Stage { RISING, FADING, AWAY, APPEARING, BRINGING };
    static constexpr Point BOX_FROM_DROP{0, 100};

    OldBalloon();
    ~OldBalloon() override;

    Stage stage() const;
    double getMoneyOfFlight() const { return getOutputCoefFromParams() * getYieldOfFlight(); }

    bool canBGluedOnScreen() const override { return stage() == AWAY; }
    bool canGlueMachine(const Machine* other) const override;

    void initProperties(Arguments& from) override;  ///< x, y, how many, and where they bring their coins
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void completeLeg() override;
    void absorb(const Flock& other, double share) override;
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void defineNextFlightParams(Point start);
    double getPhiOfReturn() const { return neededPhi2ChangeState * shareOfWayUp_; }

    Point start_, top_, drop_;
    double shareOfWayUp_ = .5;  // of the flight's angle; the balloon is out of sight for the second half of that
    Ref<Sprite> body_;
    Ref<Clip> coin_;
};
