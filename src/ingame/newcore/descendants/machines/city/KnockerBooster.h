#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "platform/Image.h"

class SquareBulb;

/// Turns the rotation of its cog into charges, each half as dear again as the last. Its button beams them to a knocker.
class KnockerBooster : public Machine {
public:
    KnockerBooster();
    ~KnockerBooster() override;

    double getCharges() const { return gatheredCharges_; }
    void launchBoost();

    bool isSellable() const override { return false; }
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void handleCurrentStateCompletion() override;
    void insideInitVisuals() override;
    void seldomActualizeInterface() override;

private:
    void setGatheredCharges(double charges);

    double gatheredCharges_ = 0;

    static constexpr int BULBS = 10;  // in each row
    std::array<std::array<Ref<SquareBulb>, BULBS>, 3> bulbs_;
    Ref<BitBtn> launchButton_;
    Ref<Image> antenna_;
    double sweep_ = .1;  // radians a second
};
