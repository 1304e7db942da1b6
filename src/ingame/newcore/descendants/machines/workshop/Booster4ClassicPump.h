#pragma once

#include "ingame/newcore/basics/Machine.h"

class ArrowInformer;

/// Sits on a balloon pump, and gives it a bonus point for every turn. Its gauge is upright while its speed is steady.
class Booster4ClassicPump : public Machine {
public:
    Booster4ClassicPump();
    ~Booster4ClassicPump() override;

    std::string buildInfoTextString() const override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;

private:
    Ref<ArrowInformer> arInformer_;
    Interval betweenMeasures_{1};
    double thisSecondPhi_ = 0, lastSecondPhi_ = 0;
    double indicVal_ = .5;
};
