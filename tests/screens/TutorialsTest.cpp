// The workshop as a newcomer meets it, on a small phone.
#include <gtest/gtest.h>

#include "Main.h"
#include "PlayedGame.h"
#include "gui/buttons/SmallButton.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMachineBooster.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/menu/SliderShopButton.h"
#include "ingame/newcore/gui/tutsprites/TutSprite.h"
#include "ingame/newcore/messages/Messages.h"
#include "platform/Clock.h"

namespace {
// Plays the lessons of the workshop by script and checks that they appear in time, can be followed
// to their end and cover nothing important. A test usually makes the player a veteran, which
// silences the lessons, and then starts one through the tutor or wakes some of them with forget.
// The screen is 720 pixels wide while places on the stage are in larger units, hence the factor
// .75 in the taps and its inverse for shown texts. References to machines and cogs belong to the
// running world, so they are fetched again after a quit.
class Tutorials : public PlayedGame {
protected:
    void SetUp() override { play({"screen 720 1280", "start", "wait .5", "tapon Accept & Start!", "tapon Start"}); }

    static TutorSpritesController& tutor() { return *world().tutController; }
    // The cog at the end of the factory's list. The world must have at least one, as the end of an
    // empty list cannot be read.
    static ClassicCog& lastCog() { return *world().factory->findAll<ClassicCog>().back(); }
    // Finds the first visible lesson on the screen and takes its first child as the card. Call it
    // while a lesson is shown, for the search result is dereferenced unchecked.
    static const SpeechCard& card() {
        const auto& all = NewGameScreen::screen->children();
        const auto shown =
            std::ranges::find_if(all, [](const auto& one) { return is<TutSprite>(one) && one->visible(); });
        return *as<SpeechCard>(as<Sprite>(*shown)->child(0));
    }
    // The bounds are in units of the stage and the tap needs pixels, so the centre is converted
    // first.
    void tapCross() { tap(puppet.toPixels(card().closeButton->boundsIn(nullptr).center())); }

    /// The player knows everything but what these flags stand for.
    void forget(std::initializer_list<int> flags) {
        // The order counts: first everything is marked as known, then the chosen flags are taken
        // back, and at last the triggers are dropped and built again so that they see the new
        // flags.
        play({"veteran"});
        for (const int flag : flags) world().trigCont->setParamOfId(flag, 0);
        world().trigCont->clearAll();
        world().createTriggers4World();
    }
};
}  // namespace

// Follows the lessons from the first cog to an engine that earns by itself, with limits for each
// step and for the whole way.
TEST_F(Tutorials, leadANewcomerToHisFirstEngineWithinTenMinutes) {
    const double start = Clock::seconds();
    play({"follow 3 Spin the cog", "follow 20 A coin!", "follow 40 You can upgrade the machine",
          "follow 60 Room to grow", "follow 10 Twice as fast", "follow 40 Tap a rolling coin: it pays more",
          "follow 15"});
    EXPECT_EQ(world().factory->find<ClassicMoneyMachine>()->upgradeLevel, 1);
    EXPECT_GT(world().coinsStatsController->getEarningValOfType(Earning::COINS_CASHED_BY_TAPS), 0);
    // Measured on the game's clock, so the limit is three minutes of play however fast the test
    // runs.
    EXPECT_LT(Clock::seconds() - start, 180);

    play({"follow 45", "press purchFromPlan 2",  // he knows by now what dashed frames are
          "follow 120 Open the shop", "follow 10 Large wheel to small: twice as fast.",
          "follow 10 Tap twice to keep it", "follow 2"});
    ASSERT_EQ(world().calcObjectsOfType<ClassicCog>(), 5);

    // A point 150 units below the centre of the outermost cog, where the engine is to sit on its
    // rim.
    const Point rim = lastCog().position() + Point{0, 150};
    play({"follow 60", "look" + words(rim) + " 1", "buy PURC_CLAS_ENGINE",
          "follow 5 Put it on the outermost cog. It spins even while you're away.", "follow 2", "carry" + words(rim),
          "press groupApprove 2", "follow 70 This one sells it", "follow 8"});
    EXPECT_EQ(world().calcObjectsOfType<ClassicOldStyleEngine>(), 1);
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    const double money = world().money;
    // Nobody touches anything for these twenty seconds, so a growing sum means that the engine
    // works alone.
    play({"wait 20"});
    EXPECT_GT(world().money, money);
    EXPECT_LT(Clock::seconds() - start, 600);
}

TEST_F(Tutorials, ofTheBoosterAndTheMineCanBeFinishedAndAreNotToldAgain) {
    forget({5, 6, 7, 17, 18});
    play({"money 1e7", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_BOOST", "follow 3 The booster",
          "follow 3 Tap the booster to charge it", "follow 8"});
    const ClassicMachineBooster& booster = *world().factory->find<ClassicMachineBooster>();
    // The taps of the lesson have charged the booster, so its factor has risen clearly above 1.
    EXPECT_GT(booster.getOutputCoefFromParams(), 1.05);
    play({"slot PURC_CLAS_MINE", "follow 3 A mine!", "follow 6 Tap the mine to mine for ore",
          "follow 8 Drag the ore to the booster"});
    // Taken after the charging and before the ore arrives, so the rise of more than .1 is the work
    // of the ore alone.
    const double before = booster.getOutputCoefFromParams();
    play({"follow .5"});
    EXPECT_GT(booster.getOutputCoefFromParams(), before + .1);
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    // A new start builds the triggers again from what was saved, and the finished lessons must not
    // come back.
    play({"quit", "start", "world 4", "wait 3"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, introduceTheLaterMachines) {
    forget({8, 11, 14, 15, 16, 20, 21});
    world().factory->find<ClassicTrackUpgrader>()->upgrade(1);
    play({"follow 3 A better roller!", "money 1e5", "slot PURC_CLAS_VAPOR", "follow 3 Waste not", "slot PURC_CLAS_PUMP",
          "follow 3 An idea!", "follow 3 Balloons!", "money 1e9", "slot PURC_CLAS_INTEREST", "follow 4 A portal?",
          "slot PURC_CLAS_PORTAL"});
    // The portal and the narrativium are set by hand, as earning them would take a long run. The
    // lesson about the entrance waits for them.
    world().factory->find<ClassicPortal>()->isClosed = false;
    world().narrativium4NextRun = 1001;
    play({"follow 4 Press and hold to open the Portal entrance button", "follow 2"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    // Narrativium can be spent after a restart, so its lesson belongs to the new run.
    world().doRestart();
    play({"wait 1.5", "follow 15 Time to use narrativium!"});
}

TEST_F(Tutorials, cogsThatGainNothingAreNoticed) {
    forget({22});
    play({"money 1e4"});
    // Puts cogs in a column, 210 units apart, until there are five. The pause before each purchase
    // gives the shop time to be ready again.
    for (Point at = lastCog().position(); world().calcObjectsOfType<ClassicCog>() < 5;) {
        at = at + Point{0, 210};
        play({"wait 1.1", "look" + words(at), "buy PURC_CLAS_COG21", "carry" + words(at), "press groupApprove 2"});
    }
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    // The advice does not come as soon as the last cog is placed; it takes some time without
    // progress.
    play({"away 90", "wait 30", "see Your cogs meet rim to rim. That gains nothing.", "follow 8 This one moves it"});
}

TEST_F(Tutorials, theHandStaysOnItsPlaceAndShowsTheWayBack) {
    play({"veteran"});
    // The library returns an action, and the second pair of brackets runs it.
    Triggers::trigAct_SetWorkingZoneSize(world())();
    ClassicCog& cog = lastCog();
    tutor().createWheelTutorial(cog);
    // Each change moves or scales the world or the stage. The hand has to stand on the cog's
    // centre after every one of them, to within a hundredth of a unit.
    for (const char* change : {"wait .5", "drag 100 300 200 400", "pinch 360 300 200 300", "screen 720 600"}) {
        play({change, "wait .1"});
        EXPECT_EQ(tutor().getCue()->gesture, Cue::TURN) << change;
        EXPECT_NEAR(tutor().getCue()->at.x, cog.toStage({}).x, .01) << change;
        EXPECT_NEAR(tutor().getCue()->at.y, cog.toStage({}).y, .01) << change;
    }
    // With the cog far outside the view, turning cannot be shown. The hand asks for a tap that
    // leads back, and following it still finishes the lesson.
    play({"look 5000 5000", "wait .1"});
    EXPECT_EQ(tutor().getCue()->gesture, Cue::TAP);
    play({"follow 12"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, theHandNeverPointsIntoTheOpenMenu) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    tap(MenuController::menu->getShopTabCoords() * .75);  // pixels
    tutor().createWheelTutorial(lastCog());
    play({"wait 2", "look" + words(lastCog().position() + Point{0, 750}), "wait 1"});
    // These two lines prove the situation: the cog is within the screen but in the height that the
    // open menu covers. The hand must then stand below the menu and ask for a tap.
    EXPECT_GT(lastCog().toStage({}).y, 100);
    EXPECT_LT(lastCog().toStage({}).y, MenuController::menu->findRoomFor(0));
    EXPECT_EQ(tutor().getCue()->gesture, Cue::TAP);
    EXPECT_GT(tutor().getCue()->at.y, MenuController::menu->findRoomFor(0));

    // On so low a screen the list of languages leaves no free strip, and no gesture at all is the
    // right answer.
    play({"screen 720 400", "tap 703 15", "press languages", "wait 1"});
    EXPECT_EQ(tutor().getCue()->gesture, Cue::NONE) << "beside so long a list is no room for it";
}

TEST_F(Tutorials, theHandPointsAtOneKitAloneAndHidesNeitherItsPriceNorTheMoney) {
    play({"veteran", "money 1e5"});
    // Unlocks every kit, so that the wanted one has neighbours which a careless hand could point
    // at.
    for (const PurchaseParam* kit : world().shop->purchaseParams)
        world().shop->trigUnlockPurchase(kit->codeInPurchaser);
    tap(MenuController::menu->getShopTabCoords() * .75);  // pixels
    tutor().createOpenShopTutorial("PURC_CLAS_ENGINE");
    SliderShop& shop = *MenuController::menu->shop;
    for (const char* screen : {"screen 720 1280", "screen 720 400"}) {
        play({screen, "wait .5", "see Choose this one"});
        const Point finger = tutor().getCue()->at;
        // Thirty units to the left and to the right of the finger the same kit must be hit, so the
        // finger is well inside its button.
        for (const double aside : {-30, 30}) {
            const auto* kit = as<SliderShopButton>(shop.hitTest(shop.fromStage(finger + Point{aside, 0})));
            ASSERT_TRUE(kit) << screen;
            EXPECT_EQ(kit->attachedRealPurchase->textCodeInPurchaser, "PURC_CLAS_ENGINE") << screen;
        }
        constexpr double END_OF_PRICE = 38;
        // The price reaches 38 units below the button's own point, and the finger has to start
        // under it.
        EXPECT_GT(finger.y, shop.getGlobalButtonCoords("PURC_CLAS_ENGINE").y + END_OF_PRICE) << screen;
    }
}

TEST_F(Tutorials, leadBackToTheRollerEvenWhileNoCoinRolls) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Mover& roller = *world().factory->find<ClassicMoneyTrack>();
    tutor().createCoinTapTutorialOnTrack(roller);
    // The roller is out of sight and no coin is rolling, so the lesson has nothing to tap and must
    // lead to the machine itself.
    play({"look 5000 5000", "wait .1", "follow 2"});
    EXPECT_TRUE(world().visualization->screenRectWoMenuInWorld.contains(roller.position()));
}

TEST_F(Tutorials, comeOneAtATimeAndCanAlwaysBeLeft) {
    play({"veteran"});
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    const std::function<void()> starters[] = {
        [&] { tutor().createObjectTapTutorial(machine, {}); }, [&] { tutor().createObjectLongTapTutorial(machine); },
        [&] { tutor().createSwipeTutorial(machine); },         [&] { tutor().createTapCoinTutorial(machine); },
        [&] { tutor().createFullCogsTutorial4Deepwick(); },    [&] { tutor().createFullPinsTutorial4Factory(); },
        [&] { tutor().createFullFingerDragTutorial(); }};
    // This page is asked for first and gives way to each lesson started after it. When that lesson
    // is closed by its cross, the page has to come back.
    tutor().createComicsPage(11);
    for (const auto& start : starters) {
        start();
        play({"wait .2"});
        EXPECT_FALSE(isShown("New world!"));
        tapCross();
        play({"wait .2", "see New world!"});
    }
    // Left alone, the page goes away by itself, so no lesson is active before the last part
    // begins.
    play({"wait 15"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    play({"money 1000", "wait 1.1"});
    tutor().createPushButtonTutorial(*world().factory->find<PlannedMachineSlot>());
    play({"wait 15"});
    // After 15 seconds the hand still points at the button, and after 21 it is gone.
    EXPECT_TRUE(tutor().getCue());
    play({"wait 6"});  // the lesson gives up on whoever buys nothing
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, areNotLostWithTheFullScreen) {
    // Escape both leaves the full screen and closes things, so one press must do the first without
    // taking the lesson along.
    Stage& stage = *Main::self->stage;
    stage.setFullScreen(true);
    play({"wait 2", "see Spin the cog", "key escape", "wait .2", "see Spin the cog"});
    EXPECT_FALSE(stage.isFullScreen());
}

TEST_F(Tutorials, endWhenTheyCannotBeFinishedAnyMore) {
    play({"veteran", "money 5"});
    tutor().createNewUpgradeTutorial(*world().factory->find<ClassicMoneyMachine>(), "You can upgrade the machine");
    // With the money gone the upgrade cannot be bought, and the lesson ends instead of pointing at
    // a dead button.
    play({"wait .5", "see You can upgrade the machine", "money 0", "wait .1"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    play({"money 20", "slot PURC_CLAS_COG21"});
    tutor().createWheelTutorial(lastCog());
    // The cog is taken away under a running lesson, which must notice that its object is leaving.
    lastCog().prepare4Removal();
    play({"wait .1"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    // The condition given here is false from the beginning, so the lesson has no reason to stay.
    tutor().createObjectTapTutorial(*world().factory->find<ClassicMoneyMachine>(), {}, [] { return false; });
    play({"follow 10"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, aboutLevelsWaitUntilTheirButtonIsShown) {
    forget({0});
    // There is money enough for a level, but without buttons there would be nothing to tap. The
    // lesson waits and comes once they are back.
    world().setUpgradeButtonMode(World::NO_UPGRADE_BUTTONS);
    play({"money 50", "wait 3"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    world().setUpgradeButtonMode(World::BY_ONE);
    play({"wait 2", "see You can upgrade the machine"});
}

TEST_F(Tutorials, leadToASlotThatHasJustLeftTheScreen) {
    play({"veteran", "money 1000", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    // Buying removes the slot from the world. The Ref keeps it alive, so that its state can be
    // read afterwards.
    const Ref<PlannedMachineSlot> slot = world().factory->find<PlannedMachineSlot>();
    const Rect& screen = world().visualization->screenRectInWorld;
    // Moves the lower edge of the view to slot.y + inside: at 5 the slot is just inside, at -5 it
    // lies 5 units below the edge. The rectangle is a reference, so the second round reckons from
    // the view that the first has made.
    for (const double inside : {5, -5})
        play({"look" + words(screen.center() + Point{0, slot->y() + inside - screen.bottom}), "wait 2"});
    tutor().createPushButtonTutorial(*slot);
    play({"follow 10"});
    EXPECT_TRUE(slot->isQueued4Removal);
}

TEST_F(Tutorials, theCardHidesNeitherAKitNorItsCaption) {
    play({"veteran", "wait 8", "money 1000"});
    for (const bool hasScene : {false, true}) {
        play({"buy PURC_CLAS_COG21"});
        for (const char* place : {"wait 0", "carry 630 900", "carry 480 1300", "carry 480 1500"}) {
            // Two sorts of card are tried, one with a scene and one with a plain page, at every
            // place of the kit.
            hasScene ? tutor().createFullCogsTutorial(TutorSpritesController::FIRST_COG) : tutor().createComicsPage(0);
            play({place, "wait 1"});
            const Rect hidden = card().boundsIn(nullptr);
            // Looks at the captions of the carried kit and no other text. Their middles are in
            // pixels and are turned into stage units by 1 / .75.
            const auto isHidden = [&](const Puppet::ShownText& one) {
                const bool isCaption = one.text.starts_with("Placement OK") || one.text.starts_with("Drag it");
                return isCaption && hidden.contains(one.middle * (1 / .75));
            };
            EXPECT_TRUE(std::ranges::none_of(puppet.shownTexts(), isHidden)) << place << hasScene;
            EXPECT_FALSE(hidden.contains(lastCog().toStage({}))) << place << hasScene;
            // Without this the next place would be tested with the card of the last one.
            tutor().clearAll();
        }
        // Gives the kit back, so that the second round can buy and carry a new one.
        play({"press groupRollBack 2"});
    }
}

TEST_F(Tutorials, theCardLeavesTheMachineThatItSpeaksOfFree) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    // The machine is handed over with the page, and that is how the card knows what to keep clear
    // of.
    tutor().createComicsPage(0, &machine);
    for (const char* screen : {"screen 720 1280", "screen 720 400"})
        for (const Point aside : {Point{0, -350}, Point{-500, -350}, Point{500, 350}}) {
            play({screen, "look" + words(machine.position() + aside), "wait .5", "see A coin!"});
            // The machine's rectangle is in units of the world. It is carried over to the stage,
            // where the card's bounds are measured, before the two are compared.
            const Rect seen = world().visualization->matrixTo(nullptr)(machine.getIntersectingRect());
            EXPECT_FALSE(card().boundsIn(nullptr).meets(seen)) << screen << words(aside);
        }
}

TEST_F(Tutorials, theCardMayHideManyLevelsButNotTheOneToBeTapped) {
    play({"veteran", "money 1e9", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    // Four engines in a row below the machine crowd the view with more things that have levels, so
    // the card cannot avoid them all.
    for (const double x : {-300, -100, 100, 300})
        world().factory->create<ClassicOldStyleEngine>({machine.x() + x, machine.y() + 1000});
    tutor().createNewUpgradeTutorial(machine, "You can upgrade the machine");
    play({"look" + words(machine.position() + Point{0, 200}), "wait 2", "follow 10"});
    // Following the hand has bought a level, which shows that the button to be tapped was free.
    EXPECT_GT(machine.upgradeLevel, 0);
}

TEST_F(Tutorials, pagesWaitWhileAWindowIsOpen) {
    play({"veteran", "wait 8"});
    tutor().createComicsPage(0);
    play({"wait 1", "see A coin!", "press codeboost", "wait .1"});
    // The window hides the page but does not use it up: it returns when the window is closed.
    EXPECT_FALSE(isShown("A coin!"));
    play({"key back", "wait 1", "see A coin!"});
}

TEST_F(Tutorials, aDragIsShownWhole) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    play({"look 600 900"});
    const Point pile = lastCog().position(), goal = pile + Point{200, 500};
    // The cog stands in for a pile of ore, since the lesson takes its way from this function. The
    // points are captured by value, as the function is called again while the lesson runs.
    tutor().createDragTutorial(lastCog(), "Drag the ore to the booster", [=] {
        return TutorSpritesController::Way{pile, goal};
    });
    play({"wait 2"});
    const Rect& sight = world().visualization->screenRectWoMenuInWorld;
    // Start and goal are 500 units apart in height, and the view has to be placed so that both are
    // clear of the menu.
    EXPECT_TRUE(sight.contains(pile) && sight.contains(goal));
}

TEST_F(Tutorials, theCardAboutFramesLeavesTheFirstOneFree) {
    forget({23});
    play({"money 1000", "wait 2", "see Room to grow"});
    // The frame is what the card speaks of and the next thing to be tapped, so the two may not
    // touch.
    EXPECT_FALSE(card().boundsIn(nullptr).meets(world().factory->find<PlannedMachineSlot>()->boundsIn(nullptr)));
    play({"tapon OK", "follow 3"});
    EXPECT_EQ(world().calcObjectsOfType<ClassicCog>(), 3);
}

TEST_F(Tutorials, comeAgainUntilThePlayerHasSeenTheirEnd) {
    forget({23});
    // The first quit comes while the card is open, so the lesson returns. After the second it has
    // been followed to its end and stays away, with the cog that it led to still there.
    play({"money 1000", "wait 2", "see Room to grow", "quit", "start", "world 4", "wait 5", "see Room to grow",
          "tapon OK", "follow 5", "quit", "start", "world 4", "wait 5"});
    EXPECT_EQ(world().calcObjectsOfType<ClassicCog>(), 3);
    EXPECT_FALSE(isShown("Room to grow"));
}

TEST_F(Tutorials, comeAgainWithTheirMachineInSight) {
    forget({18});
    play({"money 1e7", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_BOOST", "slot PURC_CLAS_MINE", "wait 2",
          "see A mine!", "quit", "start", "world 4", "wait 3", "see A mine!"});
    // The view of the new start must show the mine, since a lesson about a machine out of sight
    // would mean nothing.
    const Machine& mine = *world().factory->find<ClassicMine>();
    EXPECT_TRUE(world().visualization->screenRectWoMenuInWorld.contains(mine.position()));
}

TEST_F(Tutorials, theCogIsSpunUntilItHasMadeFiveTurns) {
    // The limit lies at five turns, so 4.9 must still bring the lesson and 5.1 must not.
    for (const auto& [turns, isTaught] : {std::pair{4.9, true}, {5.1, false}}) {
        // The angle is in radians, hence turns * 2 * PI. It is set on every cog, and the cogs are
        // fetched in each round because the quit below ends their world.
        for (ClassicCog* cog : world().factory->findAll<ClassicCog>())
            cog->totalPhiGeneratedByLifetime = turns * 2 * PI;
        play({"quit", "start", "world 4", "wait 5"});
        EXPECT_EQ(isShown("Spin the cog"), isTaught) << turns;
    }
}

TEST_F(Tutorials, nobodyIsToldToKeepACogThatTurnsNothing) {
    play({"veteran", "money 1e6", "buy PURC_CLAS_COG31"});
    tutor().createOpenShopTutorial("PURC_CLAS_COG31");
    // At the first place the kit would turn nothing, at the second it meets another cog. The
    // button to approve is there both times, so the advice and not the permission makes the
    // difference.
    for (const auto& [aside, isToldTo] : {std::pair{Point{0, 600}, false}, {Point{0, 240}, true}}) {
        play({"carry" + words(lastCog().position() + aside), "wait .5"});
        EXPECT_TRUE(world().visualization->findInterfaceButtonOfSubCode("groupApprove")) << words(aside);
        EXPECT_EQ(isShown("Tap twice to keep it"), isToldTo) << words(aside);
    }
}

TEST_F(Tutorials, theWelcomeToTheIslandsLeavesTheCogUnderTheFinger) {
    play({"world 8", "wait 4", "see Swipe to spin it"});
    // A copy of the view's place, to be compared when the welcome has been shown. Moving the view
    // would pull the cog from under the finger that spins it.
    const Point view = world().visualization->position();
    play({"follow 60 Islands in the sky!", "wait 2"});
    EXPECT_EQ(view, world().visualization->position());
}

TEST_F(Tutorials, theEnginesPagesEndWithItsPlacement) {
    play({"veteran", "money 100", "buy PURC_CLAS_ENGINE"});
    tutor().createFullPinsTutorial();
    // Rolling the purchase back takes the engine away, and the pages about placing it must end
    // with it, although more of them were to come.
    play({"wait .5", "see Next", "press groupRollBack 2", "wait .2"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, waitBehindTheWelcome) {
    play({"veteran"});
    tutor().createComicsPage(0);
    // So long an absence brings the welcome, and the page has to wait until the player has tapped
    // it away.
    play({"away 200", "wait 20"});
    EXPECT_FALSE(isShown("A coin!"));
    play({"tapon Continue", "wait 1", "see A coin!"});
}

TEST_F(Tutorials, aReviewIsAskedForAtAQuietMomentAndNotTwice) {
    // Asks, looks whether the question is shown and clears it, so that every call starts from an
    // empty screen.
    const auto ask = [this] {
        world().retController->try2Ask4Review();
        const bool isAsked = isShown("Do you like the game?");
        Messages::clear();
        return isAsked;
    };
    // The clock is moved in milliseconds while the controller is given seconds; both must move, as
    // both are used to judge the pause.
    const auto comeBackAfter = [](double days) {
        Clock::advance(days * 86'400'000);
        world().retController->calcStateInMoment(Clock::seconds());
    };
    play({"wait 9"});
    EXPECT_FALSE(ask());  // the first tutorial is on
    play({"veteran"});
    EXPECT_TRUE(ask());
    // .9 of a day after the question is too early, and .2 more makes 1.1 days, which is enough.
    comeBackAfter(.9);
    EXPECT_FALSE(ask());
    comeBackAfter(.2);
    EXPECT_TRUE(ask());
    // A review that was given ends the matter, so not even a pause of more than a day brings the
    // question back.
    world().retController->fixReviewGiven();
    comeBackAfter(1.1);
    EXPECT_FALSE(ask());
}

TEST_F(Tutorials, questionsComeUnaskedOnlyAfterDaysAndOneAtATime) {
    // Counted from the tap on Continue, nothing is asked after 100 seconds; at 180 the first
    // question is there.
    play({"veteran", "away 1000000", "wait 30", "tapon Continue", "wait 100"});
    EXPECT_FALSE(isShown("Do you like the game?"));
    play({"wait 80", "see Do you like the game?", "key back", "wait 2"});
    // Closing one question does not bring the next. That takes another absence and another three
    // minutes of play.
    EXPECT_FALSE(isShown("Call for ideas!"));
    play({"away 50000", "wait 10", "tapon Continue", "wait 181", "see Call for ideas!", "key back"});
    play({"away 50000", "wait 10", "tapon Continue", "wait 181", "see Word from the workshop", "key back", "wait 2"});
    EXPECT_FALSE(isShown("Word from the workshop"));
}

TEST_F(Tutorials, aQuestionThatFallsDueBehindThatOfARestartFollowsIt) {
    play({"veteran", "away 1000000", "wait 30", "tapon Continue", "wait 100"});
    world().ask2Restart();
    // The review falls due while the player is still being asked about the restart. It must not be
    // lost, but come once the new run has been going for three minutes.
    play({"wait 80", "tapon Restart!", "veteran", "wait 181", "see Do you like the game?"});
}

// Has no SetUp of its own, because the test has to choose the edition before the game starts.
class RivetmarkLessons : public PlayedGame {};

TEST_F(RivetmarkLessons, takeNothingOutOfTheHandThatCarriesIt) {
    play({"edition 1", "start", "world 1", "veteran", "money 1e6", "wait 2"});
    world().tutController->createOpenShopTutorial("PURC_COALMINE");
    world().tutController->createComicsPage(29);
    play({"buy PURC_COALMINE", "wait .5"});
    // Read once, before the finger goes down. The handle moves along with the finger, so all later
    // places are reckoned from this first one.
    const Point handle = world().visualization->findInterfaceButtonOfSubCode("groupDrag")->getMCWorldCoords();
    const auto moveTo = [&](double aside) {
        play({"finger move" + words(puppet.toPixels(handle + Point{aside, 0})), "wait .1"});
    };
    play({"finger down" + words(puppet.toPixels(handle))});
    moveTo(20);
    moveTo(60);
    // Long enough for the waiting page to push forward. If it took over, the kit would slip out of
    // the player's hand.
    play({"wait 15"});  // the page leaves the lesson alone
    moveTo(100);
    // The finger has not been lifted, so the drag must still be going on after the last move.
    EXPECT_TRUE(TouchController::controller->isDraggingButton());
}
