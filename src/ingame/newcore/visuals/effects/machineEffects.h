// What a machine can show of what has happened to it.
#pragma once

#include "ingame/newcore/visuals/effects/EffectOnMachine.h"
#include "ingame/newcore/visuals/effects/RadialPulsatingStar.h"
#include "ingame/newcore/visuals/effects/VisStar.h"

class DashedFrame;
class TextPlate;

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

/// A dashed frame round the footprint of a machine that is in the way, above all others. It stays until it is hidden.
class EffectInTheWay : public EffectOnMachine {
public:
    EffectInTheWay();
    ~EffectInTheWay() override;

protected:
    void begin(Machine& machine) override;
    bool isOver(double) const override { return false; }
    void animate(double, double) override {}

    Ref<Image> field_;  // the glow inside

private:
    Ref<DashedFrame> line_;
};

/// That frame for a while, blinking and with a caption.
class EffectPreventingFromPosition : public EffectInTheWay {
public:
    EffectPreventingFromPosition();
    ~EffectPreventingFromPosition() override;

private:
    void begin(Machine& machine) override;
    bool isOver(double age) const override { return age >= 3; }
    void animate(double age, double seconds) override;
    bool isCaptionCrowded() const;

    Ref<TextPlate> caption_;
    double blinks_ = 0;  // goes on when it begins again, as it does with every move of a finger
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
