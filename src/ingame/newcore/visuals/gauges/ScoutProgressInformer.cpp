/*
 * Stores the latest figures and leaves the writing to a timer, so that a burst of reports costs
 * one change of text.
 */
#include "ingame/newcore/visuals/gauges/ScoutProgressInformer.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

ScoutProgressInformer::ScoutProgressInformer(double side)
    : writing_(0, 1, [this] {
          text_->showText(Routines::showNumberInAAFormat(value_) + '/' + Routines::showNumberInAAFormat(needed_));
      }) {
    Routines::buildImageFromTexture(Assets::DPW_SENTRYSMB, this)->setScaleX(side);
    text_ = add(make<MultilangTextFieldOld>(150, "0/0", 24, 0x7AD3E1), {0, 44});
}

// Defined here, where the text field's type is complete.
ScoutProgressInformer::~ScoutProgressInformer() = default;

void ScoutProgressInformer::showSentryValue(double value, double needed) {
    value_ = value;
    needed_ = needed;
    // Restarting a running timer could put the writing off with each report.
    if (!writing_.isRunning()) writing_.restart();
}
