#include "ingame/newcore/visuals/gauges/ScoutProgressInformer.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

ScoutProgressInformer::ScoutProgressInformer(double side) {
    Routines::buildImageFromTexture(Assets::DPW_SENTRYSMB, this)->setScaleX(side);
    text_ = add(make<MultilangTextFieldOld>(150, "0/0", 24, 0x7AD3E1), {0, 44});
}

ScoutProgressInformer::~ScoutProgressInformer() = default;

void ScoutProgressInformer::showSentryValue(double value, double needed) {
    text_->showText(Routines::showNumberInAAFormat(value) + '/' + Routines::showNumberInAAFormat(needed));
}
