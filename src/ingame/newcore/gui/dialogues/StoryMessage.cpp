/*
 * Slides a plate in from above, holds it, and lets it sink out of sight. show() starts the slide
 * and the timer together; the timer calls sink(), and the end of that second slide calls hide(),
 * which takes the message off its parent. The owner has to add it again before the next show().
 */
#include "ingame/newcore/gui/dialogues/StoryMessage.h"

#include "gui/Tooltip.h"
#include "gui/elements/CaptionPlate.h"
#include "localparams/ConstLibrary.h"

namespace {
constexpr double WAY = 300;
constexpr int SLIDING = 60;  // frames
}  // namespace

StoryMessage::StoryMessage() : plate_(Tooltip::buildPlate()) {
    touchable = false;
    add(plate_);
    tween_.onComplete = [this] {
        // Both slides end here. After the first one the timer is still running and the plate
        // stays; after sinking the timer has run out, so the message goes.
        if (!hideTimer_.isRunning()) hide();
    };
}

StoryMessage::~StoryMessage() = default;

void StoryMessage::react2Resize() { setX(ConstLibrary::gameWidth() / 2.); }

void StoryMessage::show(std::string_view caption, std::string_view text, double height) {
    plate_->showTexts(caption, text);
    setY(height);
    react2Resize();
    plate_->setY(-WAY);
    plate_->setAlpha(0);
    tween_.setTwnMode(UltimateTweener::MODE_SLIGHTOVERRUN);
    tween_.tweenItem2State(plate_, SLIDING, {.y = 0, .alpha = 1});
    hideTimer_.restart();
}

void StoryMessage::sink() {
    tween_.setTwnMode(UltimateTweener::MODE_SLIGHTBACK);
    tween_.tweenItem2State(plate_, SLIDING, {.y = WAY, .alpha = 0});
}

void StoryMessage::hide() {
    hideTimer_.stop();
    tween_.cancelTweening();
    removeFromParent();
}
