/*
 * Drives the buttons and a few other widgets with made-up touches, frames and time, and checks
 * what they report and how they look. Push buttons are reached in two ways: through
 * FancyGuiController, which takes whole touch events and reports presses as frames pass, and
 * through BitBtnsController, which takes one finger at a time and clicks at once. The string
 * `calls` collects what the buttons report, so its letters show both number and order. The later
 * tests call widgets directly and compare their state, places and sizes.
 */
#include "Fingers.h"
#include "globals/GameLanguage.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/SmallButton.h"
#include "gui/elements/ArrowIndicator.h"
#include "gui/elements/NinePartsBgd.h"
#include "ingame/newcore/gui/BitBtnsController.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/FancyGuiController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/ExpandableBtnPanel.h"
#include "localparams/StageSizeManager.h"

namespace {
constexpr TouchPhase BEGAN = TouchPhase::Began, MOVED = TouchPhase::Moved, ENDED = TouchPhase::Ended;
constexpr Point MIDDLE{400, 400};

class Buttons : public Fingers {
protected:
    /// A push button that writes down what it is told: d for down, u for up.
    BitBtn& addButton(Point at = MIDDLE) {
        BitBtn& button = put(make<BitBtn>("Start"), at.x, at.y);
        button.downFunction = [this](BasicButton*) { calls += 'd'; };
        button.upFunction = [this](BasicButton*) { calls += 'u'; };
        return button;
    }
    // Both events arrive with no frame between them, so the controller has to remember the press
    // until frames are played.
    void tap(Point at = MIDDLE) {
        feedback.handleTouch(touch(BEGAN, at));
        feedback.handleTouch(touch(ENDED, at));
    }
    // Only calls onFrame(). Time and timers are moved by wait(), so a test must pick the one its
    // widget depends on.
    void playFrames(int count) {
        while (count--) feedback.onFrame();
    }
    // bounds() leaves out the button's own place: at y 400 a button at rest still has its centre
    // no lower than 0, and a pushed one sinks below that.
    static bool isPushed(const BitBtn& button) { return button.bounds().center().y > 0; }

    // Must stay above `feedback`, as members are initialised in the order of their declaration and
    // the reference is taken from this one.
    const Ref<FancyGuiController> keptFeedback = make<FancyGuiController>(screen);
    FancyGuiController& feedback = *keptFeedback;
    std::string calls;
};
}  // namespace

TEST_F(Buttons, EvenTheQuickestTapIsSeen) {
    const BitBtn& button = addButton();
    // Down is reported in the first frame and up in the next, so that even a tap shorter than a
    // frame is drawn as pushed once.
    tap();
    tap();  // a second one within the same frame doesn't count
    playFrames(1);
    EXPECT_EQ(calls, "d");
    EXPECT_TRUE(isPushed(button));
    playFrames(1);
    EXPECT_EQ(calls, "du");
    EXPECT_FALSE(isPushed(button));

    // After one frame `calls` is "dud". The tap that follows is kept, not dropped, and the
    // remaining frames finish the first and play the second: "dududu".
    tap();
    playFrames(1);
    tap();  // the first tap has still to end
    playFrames(5);
    EXPECT_EQ(calls, "dududu");
    EXPECT_FALSE(isPushed(button));
}

TEST_F(Buttons, AFeignedTapIsOnlySeen) {
    BitBtn& button = addButton();
    // The second call comes 150 ms after the first, while the button is still down, and must begin
    // the time anew. A single push is over within 250 ms, yet the button is still down 300 ms
    // after the first call.
    for (int again = 0; again < 2; ++again) {
        button.animDownAndUp();
        wait(150);
        EXPECT_TRUE(isPushed(button));
    }
    wait(100);
    EXPECT_FALSE(isPushed(button));
    EXPECT_EQ(calls, "");
}

TEST_F(Buttons, AFingerClicksWhatItBeganOnWhereverItGoes) {
    double x = 0;
    addButton().moveFunction = [&](BasicButton*, Point screenPoint) { x = screenPoint.x; };
    feedback.handleTouch(touch(BEGAN, MIDDLE));
    // The finger is far off the button by now, but its target remains the one it began on, so the
    // move and the click still reach the button.
    feedback.handleTouch(touch(MOVED, {900, 400}));
    feedback.handleTouch(touch(ENDED, {900, 400}));
    playFrames(2);
    EXPECT_EQ(x, 900);
    EXPECT_EQ(calls, "du");
}

TEST_F(Buttons, InMachinesTakeNoClickOfAFingerThatStrays) {
    // The plate is 270 wide, so its right edge lies 135 from the middle. Ending 8 beyond it still
    // clicks, 12 doesn't. In the last case the finger comes back to the middle before it lifts,
    // which shows that a press once lost is not regained.
    const struct {
        double away;  // from the plate's right edge
        const char* calls;
    } cases[]{{-10, "u"}, {8, "u"}, {12, ""}};
    BitBtn& button = addButton();
    BitBtnsController controller;
    controller.registerButton(&button);
    for (const auto& [away, expected] : cases) {
        calls.clear();
        // The event is a temporary that lives until the end of the call, so the pointer to its
        // touch is valid only that long.
        for (const auto& [phase, x] : {std::pair(BEGAN, 0.), {MOVED, 135 + away}, {ENDED, away > 10 ? 0 : 135 + away}})
            controller.handleBitBtnTouch(0, &touch(phase, MIDDLE + Point{x, 0}).touches[0]);
        EXPECT_EQ(calls, expected) << away;
        EXPECT_FALSE(isPushed(button));
    }
}

TEST_F(Buttons, InMachinesAreNotClickedByAFingerThatMovesTheView) {
    BitBtn& button = addButton();
    BitBtnsController controller;
    controller.registerButton(&button);
    controller.handleBitBtnTouch(0, &touch(BEGAN, MIDDLE).touches[0]);
    // Button and finger move together, so the finger stays on the middle of the plate throughout.
    // The click must be refused for the way the finger went on the screen, not for its place on
    // the button.
    for (const auto& [phase, x] : {std::pair(MOVED, 100.), {MOVED, 200.}, {ENDED, 200.}}) {
        button.setX(MIDDLE.x + x);
        controller.handleBitBtnTouch(0, &touch(phase, MIDDLE + Point{x, 0}).touches[0]);
    }
    EXPECT_EQ(calls, "");
}

TEST_F(Buttons, AThumbAtRestMakesNoneDeaf) {
    BitBtn& button = addButton();
    BitBtnsController controller;
    controller.registerButton(&button);
    for (const TouchPhase phase : {BEGAN, ENDED}) {
        // The thumb has the number 1 and rests on the bare screen. It is listed before the finger
        // that taps, so code that looks only at the first touch would miss the tap.
        const Touch thumb{1, phase == BEGAN ? TouchPhase::Stationary : MOVED, {}, {}, screen};  // it trembles
        const TouchEvent event{{thumb, touch(phase, MIDDLE).touches[0]}};
        feedback.handleTouch(event);
        for (int finger : {0, 1}) controller.handleBitBtnTouch(finger, &event.touches[size_t(finger)]);
        // A null touch releases finger 0 only. The press of finger 1 has to outlast it, or there
        // would be no click in the second round.
        controller.handleBitBtnTouch(0, nullptr);  // the thumb leaves the machine
    }
    EXPECT_EQ(calls, "u") << "on a machine";
    playFrames(2);
    EXPECT_EQ(calls, "udu") << "elsewhere";
}

TEST_F(Buttons, WhatIsGoneOrSwitchedOffIsNotClicked) {
    // Each of these happens between the frame that reports down and the one that would report up,
    // and each must suppress the up.
    const std::function<void(BitBtn&)> ends[]{
        [](BitBtn& button) { button.removeFromParent(); }, [](BitBtn& button) { button.setVisible(false); },
        [](BitBtn& button) { button.setEnabled(false); }, [](BitBtn& button) { button.setViewMode(BitBtn::BLOCKED); }};
    for (const auto& end : ends) {
        // The controller is the same for all cases, so a press left over from one would show up in
        // the `calls` of the next.
        screen->removeAll();
        calls.clear();
        BitBtn& button = addButton();
        tap();
        playFrames(1);
        end(button);
        playFrames(1);
        EXPECT_EQ(calls, "d");
    }
}

TEST_F(Buttons, MachinesPressTheFirstOfTheirButtons) {
    BitBtnsController controller;
    // Both lie at the same place and write to the same string, so an empty `calls` means that
    // neither was clicked.
    BitBtn &first = addButton(), &second = addButton();
    controller.registerButton(&first);
    controller.registerButton(&second);
    const TouchEvent down = touch(BEGAN, MIDDLE), up = touch(ENDED, MIDDLE);
    controller.handleBitBtnTouch(0, &down.touches[0]);
    EXPECT_TRUE(isPushed(first) && !isPushed(second));
    // Taking a button out while it is pressed lifts it and drops the press. The finger's end then
    // doesn't click the second button, which lies under it too.
    controller.unRegisterButton(&first);
    controller.handleBitBtnTouch(0, &up.touches[0]);
    EXPECT_EQ(calls, "");
    EXPECT_FALSE(isPushed(first));
    controller.handleBitBtnTouch(0, &down.touches[0]);
    controller.handleBitBtnTouch(0, nullptr);
    EXPECT_FALSE(isPushed(second));
}

TEST_F(Buttons, AHighlightedButtonHopsAndComesToRest) {
    BitBtn& button = addButton();
    button.setViewMode(BitBtn::HIGHLIGHTED);
    const Rect rest = button.bounds();
    double highest = 0;
    // Allows up to 6 seconds for a hop of more than 3 and stops in the middle of it, so that the
    // change to STANDARD below has to bring a raised button back to its exact place.
    for (int i = 0; i < 600; ++i) {
        wait(10);
        highest = std::max(highest, rest.top - button.bounds().top);
        if (highest > 3) break;
    }
    EXPECT_GT(highest, 3);
    button.setViewMode(BitBtn::STANDARD);
    EXPECT_EQ(button.bounds(), rest);
}

TEST_F(Buttons, IconsHaveNames) {
    const Ref<SmallButton> button = make<SmallButton>(0);
    for (size_t i = 0; i < GameLanguage::gameLangsList.size(); ++i) {
        const std::string code = "lang_" + std::string(GameLanguage::gameLangsList[i].code);
        button->setIconByCode(code);
        EXPECT_EQ(button->getIconFrameCode(), code);
    }
    // The button still has the icon of the last language here. An unknown code must clear it, not
    // leave it.
    for (const char* unknown : {"lang_xx", "lang_", "clos", ""}) {
        button->setIconByCode(unknown);
        EXPECT_EQ(button->getIconFrameCode(), "");
    }
}

TEST_F(Buttons, SomeWantASecondTap) {
    InterfaceButton& button = put(make<InterfaceButton>(3, "soundOff"), 400, 400);
    // The button stands at the first entry, so a touch moves it on to the second, whose own number
    // 7 replaces the 3. From the last entry it goes round to the first.
    button.setSubFrames({{3, "soundOff"}, {4, "soundOn", 7}});
    button.changeStateFromTouch();
    EXPECT_EQ(button.txtCode, "soundOn");
    EXPECT_EQ(button.intCode, 7);

    button.requiresDoubleClick = true;
    // With a second tap required, the first only sets the button waiting and leaves its codes
    // alone.
    button.changeStateFromTouch();
    EXPECT_TRUE(button.isWaiting4Confirmation());
    EXPECT_EQ(button.txtCode, "soundOn");
    button.changeStateFromTouch();
    EXPECT_FALSE(button.isWaiting4Confirmation());
    EXPECT_EQ(button.txtCode, "soundOff");
}

TEST_F(Buttons, APanelLaysOutThoseThatHaveNoPlaceOfTheirOwn) {
    ExpandableBtnPanel& panel = put(make<ExpandableBtnPanel>(), 0, 0);
    // Only button 0 is given a place of its own, and the layout must leave it there. Child 12 ends
    // the first row and child 13 begins the next, 73 lower.
    for (int i = 0; i <= 13; ++i) {
        const auto button = i == 0 ? make<InterfaceButton>(0, "", 0, MIDDLE) : make<InterfaceButton>(0, "");
        panel.registerButton(button);
    }
    panel.open();
    EXPECT_EQ(panel.child(0)->position(), MIDDLE);
    EXPECT_EQ(panel.child(12)->position(), (Point{842, 48}));
    EXPECT_EQ(panel.child(13)->position(), (Point{110, 121}));
}

TEST_F(Buttons, HintsGoByThemselvesAndWithTheirButton) {
    const auto countHints = [&](const Sprite& button) {
        return std::ranges::count_if(button.children(), [](const auto& child) { return is<ButtonHintTab>(child); });
    };
    InterfaceButton& brief = put(make<InterfaceButton>(3, ""), 400, 400);
    InterfaceButton& asking = put(make<InterfaceButton>(3, ""), 600, 400);
    asking.requiresDoubleClick = true;
    for (InterfaceButton* button : {&brief, &asking}) {
        button->changeStateFromTouch();
        EXPECT_EQ(countHints(*button), 0);  // nothing to say
        // Ends the touch before. Otherwise the next one would count as the confirmation on the
        // button that wants two taps.
        button->setUntouchedState();
        button->setHint("Sound");
        button->changeStateFromTouch();
        EXPECT_EQ(countHints(*button), 1);
    }
    // The plain button's hint is gone after about two seconds. The other still waits for its
    // second tap and keeps the hint for as long.
    wait(2100);
    EXPECT_EQ(countHints(brief), 0);
    EXPECT_EQ(countHints(asking), 1);
    brief.changeStateFromTouch();
    // The button leaves the screen while its hint is up. Nothing is expected afterwards but that
    // the time runs out without harm.
    screen->removeAll();
    wait(2100);
}

TEST_F(Buttons, AnIconMovesAsideOfItsButton) {
    InterfaceButton& button = put(make<InterfaceButton>(3, ""), 400, 400);
    // The scale makes a conversion that forgets it land in the wrong place. The screen itself is
    // neither moved nor scaled, so world and parent coordinates agree here.
    button.setScale(2);
    button.showVisAtCoords({500, 300});
    EXPECT_EQ(button.getMCWorldCoords(), (Point{500, 300}));
    button.moveButton2ShowMCAtWorldCoords({100, 100});
    EXPECT_EQ(button.getMCInParentCoords(), (Point{100, 100}));
    // Neither move may change the home place, which is still the one the button was made with.
    EXPECT_EQ(button.home(), Point{});
}

TEST_F(Buttons, ADialEndsAtItsEnds) {
    // The hand turns from -72 degrees at nothing to 72 at the maximum, so half of it, 5 of 10,
    // gives 0. Values outside are held at the ends. With a maximum of 0 there is nothing to divide
    // by: 0 counts as full and -1 as empty.
    const struct {
        double value, max, degrees;
    } cases[]{{5, 10, 0}, {0, 10, -72}, {10, 10, 72}, {15, 10, 72}, {-1, 10, -72}, {0, 0, 72}, {-1, 0, -72}};
    const Ref<ArrowIndicator> dial = make<ArrowIndicator>();
    for (const auto& [value, max, degrees] : cases) {
        dial->showValue(value, max);
        EXPECT_NEAR(dial->child(1)->rotation() * 180 / PI, degrees, 1e-9) << value << " of " << max;
    }
}

TEST_F(Buttons, PanelsEndOnPixels) {
    // In the last case a game unit is 1.5 pixels, so the width of 191 would be 286.5 pixels. It
    // grows to 287, which is 287 / 1.5 units, half of them on each side: 287 / 3. The height from
    // -45 to 85 makes 195 whole pixels and stays.
    const struct {
        double ratio, width, height;
        Rect covered;
    } cases[]{{1, 300, 205, {-150, -45, 150, 205}},
              {1, 300, 200, {-150, -45, 150, 201}},
              {1.5, 191, 85, {-287. / 3, -45, 287. / 3, 85}}};
    // One panel takes all sizes in turn, so each call of setDims() must undo the one before.
    const Ref<NinePartsBgd> panel = make<NinePartsBgd>();
    panel->setTexture(picture(156, 170));
    for (const auto& [ratio, width, height, covered] : cases) {
        StageSizeManager::self.screenPixelsInGameRatio = ratio;
        panel->setDims(width, height);
        const Rect box = panel->measure(panel->matrix());
        for (const auto side : {&Rect::left, &Rect::top, &Rect::right, &Rect::bottom})
            EXPECT_NEAR(box.*side, covered.*side, 1e-9) << width << " x " << height;
    }
    // The ratio is global and would change the sizes in later tests.
    StageSizeManager::self = {};
}
