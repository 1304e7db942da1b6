/*
 * Spreads a formatted number over a row of wheels and puts the point between them. A new value
 * waits until more than a second has passed since the last change, unless it is to be shown
 * immediately.
 */
#include "ingame/newcore/visuals/gauges/SegmentedDigInformer.h"

#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

SegmentedDigInformer::SegmentedDigInformer(int numPlaces, double spacing) : spacing_(spacing) {
    // The row is centred: four places with a spacing of 42 stand at -63, -21, 21 and 63.
    for (int i = 0; i < numPlaces; ++i)
        places_.emplace_back(add(make<DigitSegment>(spacing)))->setX((i - (numPlaces - 1) / 2.) * spacing);
    const double scale = places_.front()->scaleX();
    point_ = Routines::buildImageFromTexture(Assets::ART_DECSMB, this, 0, 16 * scale);
    point_->setScale(scale);
    point_->setVisible(false);
}

void SegmentedDigInformer::showValue(double value, double realTime, bool isImmediately) {
    const bool isNew = value != std::exchange(nextValue_, value);
    if (isNew && isImmediately) return showNewValueNow(realTime);
    // An unchanged value comes here too, as it may still be waiting.
    react2NewRealTime(realTime);
}

void SegmentedDigInformer::react2NewRealTime(double realTime) {
    // `abs`, as the device's clock may be set back.
    if (nextValue_ != shownValue_ && std::abs(realTime - shownAt_) > 1) showNewValueNow(realTime);
}

void SegmentedDigInformer::showNewValueNow(double realTime) {
    shownValue_ = nextValue_;
    shownAt_ = realTime;
    point_->setVisible(false);
    size_t filled = 0;
    for (char symbol : Routines::formatNumberInKSymbols(shownValue_, int(places_.size()))) {
        if (symbol == '.') {
            point_->setVisible(true);
            // The point takes no wheel. After one digit it stands half a spacing right of the
            // first wheel.
            point_->setX(places_.front()->x() + (double(filled) - .5) * spacing_);
        } else if (filled < places_.size()) {
            places_[filled++]->showSymbol(symbol);
        }
    }
}
