/*
 * Declares a machine that can't be sold, takes in phase through receiveImpulse2Transmit and keeps
 * a running total beside the mark for its next gift. Saving, state updates and drawing are hooks
 * overridden from Machine.
 */
#pragma once

#include "ingame/newcore/basics/Machine.h"

class IronMouth;
class MultilangTextFieldOld;
class WaterInformer;

/// Gathers the workshop's steam and passes it on to the balloon pumps. Whenever its total has tripled, it gives a gift.
class ClassicVaporCollector : public Machine {
public:
    ClassicVaporCollector();
    ~ClassicVaporCollector() override;

    static constexpr double FIRST_GIFT = 100;
    // The two start at 0 and 100, so the first gift is a whole threshold away. Both are public, so
    // outside code can read and change them.
    double totalVaporCollected = 0, vapor2NextGift = FIRST_GIFT;

    void receiveImpulse2Transmit(double phi, double omega) override;
    void calcStateInMoment(double ingameMoment) override;
    bool isSellable() const override { return false; }
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    void insideInitVisuals() override;
    bool reaction2MouseDown() override;

private:
    void buildIntake(Sprite* hull);
    void showTotal();

    std::array<Ref<BasicMachineVisual>, 4> screws_;
    Ref<IronMouth> jaws_;
    Ref<WaterInformer> level_;
    Ref<ImageModifier> pulse_;
    Ref<MultilangTextFieldOld> total_;
    Interval betweenTotals_{1};
};
