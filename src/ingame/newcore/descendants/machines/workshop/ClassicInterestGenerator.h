#pragma once

#include "ingame/newcore/basics/Machine.h"

class LongScrewOfSegments;
class MultilangTextFieldOld;

/// A safe that pays interest on the player's money once an hour. The more of the income was interest, the less it pays.
class ClassicInterestGenerator : public Machine {
public:
    ClassicInterestGenerator();
    ~ClassicInterestGenerator() override;

    std::string buildInfoTextString() const override;
    bool isSellable() const override { return false; }

    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    std::string timeToTurn(double phi) const;

    Ref<LongScrewOfSegments> screw_;
    Ref<MultilangTextFieldOld> countdown_;
};
