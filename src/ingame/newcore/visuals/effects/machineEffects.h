// Effects that tell what has happened to a machine.
#pragma once

#include "ingame/newcore/visuals/effects/EffectOnMachine.h"
#include "ingame/newcore/visuals/effects/RadialPulsatingStar.h"
#include "ingame/newcore/visuals/effects/VisStar.h"

class ShadowedTextFieldOld;

/// Ten stars in the machine's effect rectangle.
class EffectOfStars : public EffectOnMachine {
protected:
    explicit EffectOfStars(VisStar::Motion motion);
    void begin(Machine& machine) override;
    void animate(double age, double seconds) override;

private:
    std::array<Ref<VisStar>, 10> stars_;
};

class EffectJustUpgraded : public EffectOfStars {
public:
    EffectJustUpgraded() : EffectOfStars(VisStar::RISING) {}

private:
    bool isOver(double age) const override { return age >= 3.5; }
};

class EffectBoosted : public EffectOfStars {
public:
    EffectBoosted() : EffectOfStars(VisStar::CIRCLING) {}

private:
    bool isOver(double age) const override { return age >= 1 && affectedMachine()->boostTimeLeft <= 0; }
};

/// Three stars that shoot out of a machine for as long as it taps itself.
class EffectConveyorMachineAutoclicking : public EffectOnMachine {
public:
    EffectConveyorMachineAutoclicking();

private:
    void begin(Machine& machine) override;
    bool isOver(double age) const override;
    void animate(double age, double seconds) override;

    std::array<Ref<RadialPulsatingStar>, 3> stars_;
};

/// Marks a machine that overlaps another: its footprint blinks, above all machines, with a word along the diagonal.
class EffectPreventingFromPosition : public EffectOnMachine {
public:
    EffectPreventingFromPosition();
    ~EffectPreventingFromPosition() override;

private:
    void begin(Machine& machine) override;
    bool isOver(double age) const override { return age >= 3; }
    void animate(double age, double seconds) override;

    Ref<Image> field_;
    Ref<ShadowedTextFieldOld> caption_;
};

/// Rays that unfold behind a machine, turn and fold again.
class EffectHighlighted : public EffectOnMachine {
public:
    EffectHighlighted();

private:
    static constexpr double DURATION = 5;
    void begin(Machine& machine) override;
    bool isOver(double age) const override { return age >= DURATION; }
    void animate(double age, double seconds) override;

    double size_ = 0;
};
