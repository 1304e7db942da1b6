/*
 * Keeps five pairs of a text and its flight and reuses whichever is idle, so no text is made while
 * the game runs.
 */
#include "ingame/newcore/visuals/effects/EarningsShowerVisMod.h"

#include "platform/Clock.h"
#include "service/formatting.h"

static constexpr double FLIGHT = .5;

EarningsShowerVisMod::EarningsShowerVisMod(Point target) : target_(target) {
    for (auto& [text, flight] : sums_) {
        text = add(make<ShadowedTextFieldOld>(150, "", 24));
        flight = createImageModifier(text, FLIGHT);
    }
}

void EarningsShowerVisMod::showEarningAnimOfVal(double value) {
    const auto idle = std::ranges::find_if(sums_, [](const Sum& sum) { return !sum.flight->isAnimationRunning(); });
    // With five sums in the air, a sixth is dropped rather than cutting one short.
    if (idle == sums_.end()) return;
    const auto [text, flight] = *idle;
    const double turn = Chance::next() - .5;
    text->showText("+$" + Routines::showNumberInAAFormat(value));
    text->moveTo(0, 0);
    // The last flight left the text at the target with a scale of 0, so place and scale are reset
    // before it is registered again.
    text->setScale(1);
    text->setRotation(turn);
    flight->registerDob(text, FLIGHT);
    flight->addAnimNode(.7, {.x = 50 * Chance::next() - 25, .y = -70 - 20 * Chance::next(), .rotation = turn});
    flight->addAnimNode(1, {.x = target_.x, .y = target_.y, .rotation = turn, .scaleX = 0, .scaleY = 0});
    flight->startAnimation(1);
}
