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
    /// After each step of the machine; it shows the mean of half a second. A hidden label comes back with a fresh figure.
    void updateInfo();

private:
    Ref<Image> arrow_;
    Ref<ShadowedTextFieldOld> text_;
    double aggregatedPhi_ = 0, aggregatedTime_ = 0, aggregatedRealTime_ = 0;
};
