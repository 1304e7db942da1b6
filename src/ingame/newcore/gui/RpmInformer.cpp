/*
 * Adds up a machine's turning step by step and, once enough time has gathered, writes the mean as
 * turns per minute and starts again from zero. A negative rate mirrors the arrow, and the text
 * shows its size only. Following the machine is a separate call.
 */
#include "ingame/newcore/gui/RpmInformer.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/Machine.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

RpmInformer::RpmInformer(Machine& machine)
    : associatedMachine(&machine),
      arrow_(Routines::buildImageFromTexture(Assets::DPW_ROTINDIC, this)),
      text_(add(make<ShadowedTextFieldOld>(58, "0", 24, Colors::NIGHT, 0xFFFFFF))) {
    touchable = false;
    setVisible(false);
    text_->setY(-6);
}

RpmInformer::~RpmInformer() = default;

// The point is dereferenced, so the machine must have one.
void RpmInformer::followMachine() { moveTo(associatedMachine->position() + *associatedMachine->point4RPMInformer); }

void RpmInformer::updateInfo() {
    const Machine& machine = *associatedMachine;
    aggregatedPhi_ += machine.phiGeneratedByThisFrame;
    aggregatedTime_ += machine.timePassedSinceLastCheck;
    aggregatedRealTime_ += machine.realTimePassedSinceLastCheck;
    // It appears at once, and then changes twice a second at most, also while missed time is played.
    if (visible() ? std::min(aggregatedTime_, aggregatedRealTime_) < .5 : aggregatedTime_ <= 0) return;
    setVisible(true);
    // The time is above zero after the return above. If the needed angle was covered once in .5 s,
    // this gives 1 / .5 * 60 = 120.
    const double perMinute = aggregatedPhi_ / aggregatedTime_ / machine.neededPhi2ChangeState * 60;
    text_->showText(Routines::showNumberInSmallFormat(std::abs(perMinute)), true, true);
    arrow_->setScaleX(perMinute < 0 ? -1 : 1);
    aggregatedPhi_ = aggregatedTime_ = aggregatedRealTime_ = 0;
}
