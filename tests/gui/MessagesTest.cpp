/*
 * Checks messages with answers to tap and the tooltips that come and go by themselves. A message
 * is filled, put on the screen and then tapped at the place of an answer. Its handler runs the
 * answer's effect, while the message itself decides whether to leave the screen. Time matters
 * throughout, because answers are deaf at first and tooltips wait, show and fade by timers.
 */
#include "Fingers.h"
#include "gui/SilentFilmMessage.h"
#include "gui/Tooltip.h"

namespace {
class Messages : public Fingers {
protected:
    bool tap(Point at) { return message->react2TouchEvent(touch(TouchPhase::Began, at)); }
    /// The middle of an answer that is shown.
    Point placeOf(int answer) const {
        // The answers sit in the message's last child. The first child in there is not an answer,
        // so answer 0 is child 1.
        const Sprite* const answers = as<Sprite>(message->child(message->count() - 1));
        return answers->child(1 + answer)->toStage({});
    }
    void show(SilentFilmMessage::Content content) {
        message->showOnScreen(std::move(content));
        screen->add(message);
    }

    const Ref<SilentFilmMessage> message = make<SilentFilmMessage>([](const Answer& answer) {
        // Answers such as "No" have no effect and only end the message.
        if (answer.effect) answer.effect();
    });
    std::string chosen;
};

// Takes every touch while `takes` is set, and notes whether it had already been detached from its
// parent when its effect was performed.
struct Chooser : ScreenMsgPayload {
    bool takes = true, isDone = false;
    bool react2TouchEvent(const TouchEvent&) override { return takes; }
    void performTouchEffect() override { isDone = !parent(); }
};
}  // namespace

TEST_F(Messages, AnswersComeAfterAMomentAndEndTheMessage) {
    // The effect fills the same message again while its answer is still being handled. The message
    // must notice this and stay on the screen.
    show({.text = "Restart?", .answers = {{"No"}, {"Yes", [this] {
                                                       chosen += 'y';
                                                       show({.text = "Really?", .answers = {{"Yes"}}});
                                                   }}}});
    // The message takes the tap, so nothing behind it reacts, but the answer doesn't count yet.
    EXPECT_TRUE(tap(placeOf(1)));
    EXPECT_EQ(chosen, "");
    wait(260);
    EXPECT_TRUE(tap({480, 5}));  // nothing is there
    EXPECT_EQ(chosen, "");
    // Only the beginning of a touch chooses. The end is not even taken.
    EXPECT_FALSE(message->react2TouchEvent(touch(TouchPhase::Ended, placeOf(1))));
    EXPECT_TRUE(tap(placeOf(1)));
    EXPECT_EQ(chosen, "y");
    EXPECT_EQ(message->parent(), screen);  // with the next question

    wait(260);
    EXPECT_TRUE(tap(placeOf(1)));  // an answer of the message before
    EXPECT_EQ(message->parent(), screen);
    EXPECT_TRUE(tap(placeOf(0)));
    EXPECT_EQ(message->parent(), nullptr);
}

TEST_F(Messages, SomeAnswersKeepTheMessage) {
    show({.text = "", .answers = {{.text = "Privacy", .effect = [this] { chosen += 'p'; }, .keepsMessage = true}}});
    wait(260);
    // Two taps in a row both count, with no pause between them: the wait is needed only after the
    // message appears.
    tap(placeOf(0));
    tap(placeOf(0));
    EXPECT_EQ(chosen, "pp");
    EXPECT_EQ(message->parent(), screen);
}

TEST_F(Messages, APayloadIsAskedFirst) {
    const Ref<Chooser> chooser = make<Chooser>();
    show({.text = "", .answers = {{"Cancel", [this] { chosen += 'c'; }}}, .payload = chooser});
    wait(260);
    // The tap is on "Cancel", but the payload takes it first, so no answer is chosen.
    EXPECT_TRUE(tap(placeOf(0)));
    EXPECT_EQ(chosen, "");
    EXPECT_EQ(message->parent(), screen);
    // Once the payload reports that it has handled the touch, the message closes and performs the
    // payload's effect, after detaching it.
    chooser->hasHandledReaction = true;
    EXPECT_TRUE(tap(placeOf(0)));
    EXPECT_TRUE(chooser->isDone);
    EXPECT_EQ(message->parent(), nullptr);
}

TEST_F(Messages, NoticesWaitShowAndFade) {
    const Ref<Tooltip> tooltip = make<Tooltip>(screen);
    // The delay is in seconds, the duration in milliseconds. The waits below go 10 ms past each of
    // them.
    tooltip->showAfterDelay(1, {.caption = "not enough money", .milliseconds = 1500});
    EXPECT_TRUE(tooltip->isShownOrPlanned());
    EXPECT_EQ(tooltip->parent(), nullptr);
    wait(1010);
    EXPECT_EQ(tooltip->parent(), screen);
    EXPECT_FALSE(tooltip->touchable);
    wait(1510);
    EXPECT_FALSE(tooltip->isShownOrPlanned());
    EXPECT_EQ(tooltip->parent(), screen);  // fading
    wait(250);
    EXPECT_EQ(tooltip->parent(), nullptr);

    // In the second round the tooltip is already fully visible and must start again from
    // invisible.
    for (int i = 0; i < 2; ++i) {
        tooltip->showAfterDelay(0, {.caption = "again"});
        EXPECT_EQ(tooltip->child(0)->alpha(), 0);
        wait(500);
        EXPECT_EQ(tooltip->child(0)->alpha(), 1);
    }

    // The second call replaces the planned one, and the long wait below shows that "late" never
    // appears. Without a duration the tooltip takes touches, unlike the notice above.
    tooltip->showAfterDelay(1, {.caption = "late"});
    tooltip->showAfterDelay(0, {.caption = "now"});
    EXPECT_TRUE(tooltip->touchable);
    tooltip->hide(true);
    EXPECT_FALSE(tooltip->isShownOrPlanned());
    wait(1500);
    EXPECT_EQ(tooltip->parent(), nullptr);
}
