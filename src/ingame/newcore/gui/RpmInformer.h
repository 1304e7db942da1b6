#pragma once

#include "platform/Sprite.h"

class Image;
class Machine;
class ShadowedTextFieldOld;

/// The label on a wheel: how many turns it makes in a minute, and an arrow that shows which way.
class RpmInformer : public Sprite {
public:
    explicit RpmInformer(Machine& machine);
    ~RpmInformer() override;

    const Ref<Machine> associatedMachine;

    void followMachine();
    /// To be called after each step of the machine. Shows the mean of half a second; a hidden label reappears at once.
    void updateInfo();

private:
    Ref<Image> arrow_;
    Ref<ShadowedTextFieldOld> text_;
    double aggregatedPhi_ = 0, aggregatedTime_ = 0, aggregatedRealTime_ = 0;
};
