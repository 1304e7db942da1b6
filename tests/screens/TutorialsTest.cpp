// The workshop as a newcomer meets it, on a small phone.
#include <gtest/gtest.h>

#include "Main.h"
#include "PlayedGame.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/controllers/tutorials/advice.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/descendants/machines/city/TaxCollector.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMachineBooster.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/menu/SliderShopButton.h"
#include "ingame/newcore/gui/tutsprites/TutHand.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "platform/Clock.h"

class ClassicBalloonPump;
class ClassicHammer;
class ClassicInterestGenerator;

namespace {
class Tutorials : public PlayedGame {
protected:
    void SetUp() override { play({"screen 720 1280", "start", "wait .5", "tapon Accept & Start!", "tapon Start"}); }

    static TutorSpritesController& tutor() { return *world().tutController; }
    static ClassicCog& lastCog() { return *world().factory->findAll<ClassicCog>().back(); }

    static const TutHand* findHand(const Sprite& within) {
        if (const auto* hand = as<const TutHand>(&within)) return hand;
        for (const Ref<DisplayObject>& child : within.children())
            if (const auto* sprite = as<const Sprite>(child.get()))
                if (const TutHand* hand = findHand(*sprite)) return hand;
        return nullptr;
    }

    /// All is known but what these flags stand for.
    void forget(std::initializer_list<int> flags) {
        play({"veteran"});
        for (const int flag : flags) world().trigCont->setParamOfId(flag, 0);
        world().trigCont->clearAll();
        world().createTriggers4World();
    }
};
}  // namespace

TEST_F(Tutorials, leadANewcomerToAnEngineWithinTenMinutes) {
    const double start = Clock::seconds();
    play({"follow 3 Spin the cog", "follow 20 A coin!", "follow 40 You can upgrade the machine",
          "follow 60 Room to grow", "follow 10 Twice as fast", "follow 40 Tap a rolling coin: it pays more",
          "follow 15"});
    EXPECT_EQ(world().factory->find<ClassicMoneyMachine>()->upgradeLevel, 1);
    EXPECT_GT(world().coinsStatsController->getEarningValOfType(Earning::COINS_CASHED_BY_TAPS), 0);
    EXPECT_LT(Clock::seconds() - start, 180);

    play({"follow 80 Sleeping money", "follow 120 Open the shop", "follow 10 Large wheel to small: twice as fast.",
          "follow 10 Tap twice to keep it", "follow 60 Buy it"});
    const ClassicCog& bought = lastCog();
    ASSERT_EQ(world().calcObjectsOfType<ClassicCog>(), 5);
    EXPECT_NEAR(std::abs(world().factory->findAll<ClassicCog>()[1]->coefFromSystem / bought.coefFromSystem), 8, .01);

    play({"follow 5 Put it on the outermost cog. It spins even while you're away.", "follow 10 Tap twice to keep it",
          "follow 70 This one sells it", "follow 8"});
    EXPECT_EQ(world().calcObjectsOfType<ClassicOldStyleEngine>(), 1);
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    const double money = world().money;
    play({"wait 20"});
    EXPECT_GT(world().money, money);
    EXPECT_LT(Clock::seconds() - start, 600);
}

TEST_F(Tutorials, ofTheBoosterAndTheMineCanBeFinishedAndAreNotToldAgain) {
    forget({5, 6, 7, 17, 18});
    play({"money 1e7", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_BOOST", "follow 3 The booster",
          "follow 3 Tap the booster to charge it", "follow 8"});
    const ClassicMachineBooster& booster = *world().factory->find<ClassicMachineBooster>();
    EXPECT_GT(booster.getOutputCoefFromParams(), 1.05);
    play({"slot PURC_CLAS_MINE", "follow 3 A mine!", "follow 6 Tap the mine to mine for ore",
          "follow 8 Drag the ore to the booster"});
    const double before = booster.getOutputCoefFromParams();
    play({"follow .5"});
    EXPECT_GT(booster.getOutputCoefFromParams(), before + .1);
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    play({"quit", "start", "world 4", "wait 3"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, introduceTheLaterMachines) {
    forget({8, 11, 14, 15, 16, 20, 21});
    world().factory->find<ClassicTrackUpgrader>()->upgrade(1);
    play({"follow 3 A better roller!", "money 1e5", "slot PURC_CLAS_VAPOR", "follow 3 Waste not", "slot PURC_CLAS_PUMP",
          "follow 3 An idea!", "follow 3 Balloons!", "money 1e9", "slot PURC_CLAS_INTEREST", "follow 4 A portal?",
          "slot PURC_CLAS_PORTAL"});
    world().factory->find<ClassicPortal>()->isClosed = false;
    world().narrativium4NextRun = 1001;
    play({"follow 4 Press and hold to open the Portal entrance button", "follow 2"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    world().doRestart();
    play({"wait 1.5", "follow 15 Time to use narrativium!"});
}

TEST_F(Tutorials, cogsThatGainNothingAreNoticed) {
    forget({22});
    play({"money 1e4"});
    for (Point at = lastCog().position(); world().calcObjectsOfType<ClassicCog>() < 5;) {
        at = at + Point{0, 210};
        play({"wait 1.1", "look" + words(at), "buy PURC_CLAS_COG21", "carry" + words(at), "press groupApprove 2"});
    }
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    play({"away 90", "wait 30", "see Your cogs meet rim to rim. That gains nothing.", "follow 8 This one moves it"});
}

TEST_F(Tutorials, aCogThatIsDroppedBesideItsPlaceStillGearsUpTheRow) {
    play({"veteran", "money 1e4", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_COG21", "wait 1.1"});
    const ClassicCog& last = lastCog();
    const Point rimToRim = last.position() + Point{0, 210};
    play({"look" + words(last.position() + Point{0, 500}) + " 1"});  // there is room for it, but not for the best place
    tutor().createOpenShopTutorial("PURC_CLAS_COG21", &last);
    play({"follow 20 Drag it here", "carry" + words(rimToRim), "carry" + words(rimToRim), "wait 1",
          "see Tap twice to keep it", "follow 2"});
    ASSERT_NE(&lastCog(), &last);
    EXPECT_NEAR(std::abs(last.coefFromSystem / lastCog().coefFromSystem), 2, .01);
}

TEST_F(Tutorials, leadAnyCogToTheLastOneAndAnEngineOnlyWhileNoneIsThere) {
    play({"veteran", "money 1e9", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_COG21", "wait 1.1"});
    const ClassicCog& last = lastCog();
    WorldTools::buy("PURC_CLAS_ENGINE", last.position() + Point{0, 150});
    tutor().createOpenShopTutorial("PURC_CLAS_COG21", &last);
    play({"wait 5", "buy PURC_CLAS_COG31", "follow 20 Open the shop"});
    EXPECT_GT(std::abs(last.coefFromSystem / lastCog().coefFromSystem), 2);
    tutor().clearAll();

    ClassicOldStyleEngine& engine = *world().factory->find<ClassicOldStyleEngine>();
    for (const char* kit : {"PURC_CLAS_COG21", "PURC_CLAS_ENGINE"}) {
        const ClassicCog& goal = lastCog();
        ASSERT_TRUE(Triggers::tryToLead(engine, goal, "Press and hold"));
        play({"wait 1", "see Press and hold", std::string("buy ") + kit});
        const auto seat = game().theOnlyDraggedGroup->suggestSeat(&goal);
        play({"carry" + words(seat->place), "press groupApprove 2", "wait 1"});
        EXPECT_FALSE(isShown("Press and hold")) << kit;
        tutor().clearAll();
    }
}

TEST_F(Tutorials, aKitIsWithheldOnceItIsRefusedOrFindsNoPlaceUntilItIsBought) {
    play({"veteran", "money 1e4", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_COG21", "wait 1.1"});
    const Point place = lastCog().position() + Point{0, 210};
    play({"look" + words(place) + " .5"});
    const PurchaseParam& kit = *world().shop->getPurchaseParamOfCode("PURC_CLAS_COG21");
    tutor().createOpenShopTutorial(kit.textCodeInPurchaser);
    play({"wait .5", "key back"});
    EXPECT_TRUE(std::isfinite(kit.refusedAt));
    for (const char* end : {"press groupApprove 2", "press groupRollBack 2"}) {
        world().maxShownRect = {};  // the butler knows none
        tutor().createOpenShopTutorial(kit.textCodeInPurchaser);
        const bool isBought = end == std::string("press groupApprove 2");
        play({"buy PURC_CLAS_COG21", "wait .5", "carry" + words(isBought ? place : place + Point{500, 0}), "wait .5",
              end, "wait .5"});
        EXPECT_EQ(std::isfinite(kit.refusedAt), !isBought) << end;
    }
}

TEST_F(Tutorials, whereEnginesHemInTheLastCogTheNextOneGearsUpTheRowElsewhere) {
    play({"veteran", "money 1e6", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_COG21", "wait 1.1"});
    const ClassicCog& last = lastCog();
    const auto place = [&](const char* kit, Point at) {
        play({"look" + words(at), std::string("buy ") + kit, "carry" + words(at), "press groupApprove 2"});
    };
    place("PURC_CLAS_COG21", last.position() + Point{212, 0});  // rim to rim
    const ClassicCog& beside = lastCog();
    for (const Point side : {Point{0, 150}, Point{-110, 100}, Point{110, -100}})
        place("PURC_CLAS_ENGINE", last.position() + side);
    play({"buy PURC_CLAS_COG21"});
    const auto seat = game().theOnlyDraggedGroup->suggestSeat(&last);
    ASSERT_TRUE(seat);
    EXPECT_EQ(seat->on, &beside);
    EXPECT_NEAR(seat->gear, 2, .01);
}

TEST_F(Tutorials, theHandStaysOnItsPlaceAndShowsTheWayBack) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    ClassicCog& cog = lastCog();
    tutor().createWheelTutorial(cog);
    for (const char* change : {"wait .5", "drag 100 300 200 400", "pinch 360 300 200 300", "screen 720 600"}) {
        play({change, "wait .1"});
        EXPECT_EQ(tutor().getCue()->gesture, Cue::TURN) << change;
        EXPECT_NEAR(tutor().getCue()->at.x, cog.toStage({}).x, .01) << change;
        EXPECT_NEAR(tutor().getCue()->at.y, cog.toStage({}).y, .01) << change;
    }
    play({"look 5000 5000", "wait .1"});
    EXPECT_EQ(tutor().getCue()->gesture, Cue::TAP);
    play({"follow 12"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, anArrowLeadsFromWhereAKitIsDraggedOutOfTheShop) {
    play({"veteran", "wait 8", "money 1e5"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    world().shop->trigUnlockPurchase(Purchaser::findIdOfStringCode("PURC_CLAS_COG21"), 0);
    play({"look" + words(lastCog().position() + Point{1500, 0}), "wait 1"});
    tutor().createOpenShopTutorial("PURC_CLAS_COG21");
    tap(MenuController::menu->getShopTabCoords() * .75);  // pixels
    play({"wait 1"});
    const Point kit = MenuController::menu->shop->getGlobalButtonCoords("PURC_CLAS_COG21") * .75;
    play({"drag" + words(kit) + words(kit + Point{0, 500}) + " .3"});
    ASSERT_TRUE(game().theOnlyDraggedGroup);
    const Point before = world().visualization->screenRectInWorld.center();
    play({"wait 1"});
    EXPECT_EQ(before, world().visualization->screenRectInWorld.center());
    EXPECT_EQ(tutor().getCue()->gesture, Cue::TAP);
}

TEST_F(Tutorials, theHandNeverPointsIntoTheOpenShop) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    tap(MenuController::menu->getShopTabCoords() * .75);  // pixels
    tutor().createWheelTutorial(lastCog());
    play({"wait 2", "look" + words(lastCog().position() + Point{0, 750}), "wait 1"});
    EXPECT_GT(lastCog().toStage({}).y, 100);
    EXPECT_LT(lastCog().toStage({}).y, MenuController::menu->findRoomFor(0));
    EXPECT_EQ(tutor().getCue()->gesture, Cue::TAP);
    EXPECT_GT(tutor().getCue()->at.y, MenuController::menu->findRoomFor(0));
}

TEST_F(Tutorials, theHandPointsAtOneKitAloneAndHidesNeitherItsPriceNorTheMoney) {
    play({"veteran", "money 1e5"});
    for (const PurchaseParam* kit : world().shop->purchaseParams)
        world().shop->trigUnlockPurchase(kit->codeInPurchaser);
    tap(MenuController::menu->getShopTabCoords() * .75);  // pixels
    tutor().createOpenShopTutorial("PURC_CLAS_ENGINE");
    SliderShop& shop = *MenuController::menu->shop;
    for (const char* screen : {"screen 720 1280", "screen 720 400"}) {
        play({screen, "wait .5", "see Choose this one"});
        const Point finger = tutor().getCue()->at;
        for (const double aside : {-30, 30}) {
            const auto* kit = as<SliderShopButton>(shop.hitTest(shop.fromStage(finger + Point{aside, 0})));
            ASSERT_TRUE(kit) << screen;
            EXPECT_EQ(kit->attachedRealPurchase->textCodeInPurchaser, "PURC_CLAS_ENGINE") << screen;
        }
        const TutHand* hand = findHand(*NewGameScreen::screen);
        ASSERT_TRUE(hand) << screen;
        constexpr double END_OF_PRICE = 38;
        EXPECT_GT(finger.y, shop.getGlobalButtonCoords("PURC_CLAS_ENGINE").y + END_OF_PRICE) << screen;
        EXPECT_GT(TutHand::getReach(hand->lean, TutHand::LENGTH).y, 100) << "or it hides what is above the finger";
    }
}

TEST_F(Tutorials, theHandLeavesTheHintOfItsButtonToBeRead) {
    const std::string hint = "Tap again to confirm";
    play({"screen 540 1200", "world 8", "follow 900 " + hint, "wait .5", "see " + hint});
    const TutHand* hand = findHand(*NewGameScreen::screen);
    ASSERT_TRUE(hand);
    const Point wrist = tutor().getCue()->at + TutHand::getReach(hand->lean, TutHand::LENGTH);
    for (const Rect& shown : ButtonHintTab::findShownIn(NewGameScreen::screen)) EXPECT_FALSE(shown.contains(wrist));
}

TEST_F(Tutorials, leadBackToTheRollerEvenWhileNoCoinRolls) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Mover& roller = *world().factory->find<ClassicMoneyTrack>();
    tutor().createCoinTapTutorialOnTrack(roller);
    play({"look 5000 5000", "wait .1", "follow 2"});
    EXPECT_TRUE(world().visualization->screenRectWoMenuInWorld.contains(roller.position()));
    play({"wait 2", "see Spin the cog"});
}

TEST_F(Tutorials, comeOneAtATimeAndCanAlwaysBeLeft) {
    play({"veteran"});
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    const std::function<void()> starters[] = {
        [&] { tutor().createObjectTapTutorial(machine, {}); }, [&] { tutor().createObjectLongTapTutorial(machine); },
        [&] { tutor().createSwipeTutorial(machine); },         [&] { tutor().createTapCoinTutorial(machine); },
        [&] { tutor().createFullCogsTutorial4Deepwick(); },    [&] { tutor().createFullPinsTutorial4Factory(); },
        [&] { tutor().createFullFingerDragTutorial(); }};
    tutor().createComicsPage(11);
    for (const auto& start : starters) {
        start();
        play({"wait .2"});
        EXPECT_FALSE(isShown("New world!"));
        play({"key back", "wait .2", "see New world!"});
    }
    play({"wait 15"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, areNotLostWithTheFullScreen) {
    Stage& stage = *Main::self->stage;
    stage.setFullScreen(true);
    play({"wait 2", "see Spin the cog", "key escape", "wait .2", "see Spin the cog"});
    EXPECT_FALSE(stage.isFullScreen());
    play({"key escape", "wait .2"});
    EXPECT_FALSE(isShown("Spin the cog"));
}

TEST_F(Tutorials, makeWayWhenNobodyFollowsThemButForTheFirstOne) {
    constexpr int COIN_TAP = 12;
    play({"follow 3 Spin the cog", "wait 120", "see Spin the cog"});
    play({"follow 300 Tap a rolling coin: it pays more", "wait 70"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
    EXPECT_TRUE(tutor().findUnfinished().contains(COIN_TAP)) << "it comes back with the save";
}

TEST_F(Tutorials, endWhenTheyCannotBeFinishedAnyMore) {
    play({"veteran", "money 5"});
    tutor().createNewUpgradeTutorial(*world().factory->find<ClassicMoneyMachine>(), "You can upgrade the machine");
    play({"wait .5", "see You can upgrade the machine", "money 0", "wait .1"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    play({"money 20", "slot PURC_CLAS_COG21"});
    tutor().createWheelTutorial(lastCog());
    lastCog().prepare4Removal();
    play({"wait .1"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());

    tutor().createObjectTapTutorial(*world().factory->find<ClassicMoneyMachine>(), {}, [] { return false; });
    play({"follow 10"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, leadToNoMoreLevelsOnceHeHasBoughtOneAndClosedTheWindow) {
    play({"veteran", "money 1e4"});
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    tutor().createNewUpgradeTutorial(machine, "You can upgrade the machine", 5);
    play({"follow 5 \"Buy a level\""});
    machine.upgrade(1);
    play({"wait .1", "see Buy a level"});
    MenuController::menu->closeBigPanels();
    play({"wait 1"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, leadToALevelAlsoWhereThePlayerHasHiddenTheBadges) {
    play({"veteran", "money 5", "press upgradex1"});
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    tutor().createNewUpgradeTutorial(machine, "You can upgrade the machine");
    play({"follow 10"});
    EXPECT_GT(machine.upgradeLevel, 0);
}

TEST_F(Tutorials, leadToTheLevelsOfAWagonWhenOnlyTheWagonIsInSight) {
    play({"veteran", "money 1e8", "slot PURC_CLAS_COG21", "wait 1.1", "slot PURC_CLAS_BOOST", "slot PURC_CLAS_MINE"});
    ClassicMine& mine = *world().factory->find<ClassicMine>();
    mine.upgrade(1);
    Machine& wagon = *world().factory->find<ClassicWagon>();
    tutor().createNewUpgradeTutorial(wagon, "You can upgrade the machine");
    const double halfAScreen = world().visualization->screenRectInWorld.width() / 2;
    play({"wait 2", "look" + words(mine.position() + Point{halfAScreen + 75, 0}), "wait 1", "follow 15"});
    EXPECT_GT(wagon.upgradeLevel, 0);
}

TEST_F(Tutorials, leadToASlotThatHasJustLeftTheScreen) {
    play({"veteran", "money 1000", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    const Ref<PlannedMachineSlot> slot = Triggers::findSlotsForSale(world()).front();
    const Rect& screen = world().visualization->screenRectInWorld;
    for (const double inside : {5, -5})
        play({"look" + words(screen.center() + Point{0, slot->y() + inside - screen.bottom}), "wait 2"});
    Triggers::teachSlot(world())();
    play({"follow 10"});
    EXPECT_TRUE(slot->isQueued4Removal);
}

TEST_F(Tutorials, leadToASlotThatHasNotNoticedTheMoneyYet) {
    play({"veteran", "wait 8"});
    const Ref<PlannedMachineSlot> slot = world().factory->find<PlannedMachineSlot>();
    play({"money " + std::to_string(slot->getPrice())});
    Triggers::teachBuying (*slot)();
    play({"follow 10"});
    EXPECT_TRUE(slot->isQueued4Removal);
}

TEST_F(Tutorials, theSaverIsShownFirstWhatEarnsWithoutHisTaps) {
    forget({Triggers::SHOWN_OFFERS});
    Machine& roller = *world().factory->find<ClassicTrackUpgrader>();
    play({"money 1000", "follow 60 Sleeping money", "follow 200"});
    EXPECT_EQ(roller.upgradeLevel, 0) << "it raises the coins that are tapped";
}

TEST_F(Tutorials, theSaverIsShownHowToEarnMoreAndThePortalOnceHeHardlyFeelsItsPrice) {
    forget({Triggers::SHOWN_OFFERS});
    for (int slots = 0; slots < 2; ++slots) play({"money 1000", "slot PURC_CLAS_COG21", "wait 1.1"});
    const int cogs = world().calcObjectsOfType<ClassicCog>();
    play({"money 1000", "follow 200"});
    EXPECT_GT(world().calcObjectsOfType<ClassicCog>(), cogs);

    for (const ObjectClass* next : {classOf<ClassicInterestGenerator>(), classOf<ClassicPortal>()}) {
        world().trigCont->setParamOfId(Triggers::SHOWN_OFFERS, 0);
        play({"money 5.1e8", "follow 90"});
        EXPECT_EQ(world().calcObjectsOfType(next), 1) << next->name;
    }
}

TEST_F(Tutorials, theSaverGetsBiggerWagonsWhileOreLiesInHeapsAndNoHammer) {
    forget({Triggers::SHOWN_OFFERS});
    play({"money 1e8", "slot PURC_CLAS_BOOST", "slot PURC_CLAS_MINE"});
    ClassicMine& mine = *world().factory->find<ClassicMine>();
    mine.upgrade(1);
    mine.oreOutside = 1e6;
    const ClassicWagon& wagon = *world().factory->find<ClassicWagon>();
    for (int offers = 0; offers < 12 && wagon.upgradeLevel == 0; ++offers) {
        world().trigCont->setParamOfId(Triggers::SHOWN_OFFERS, 0);
        play({"money 2e7", "follow 60"});
    }
    EXPECT_GT(wagon.upgradeLevel, 0);
    EXPECT_EQ(world().calcObjectsOfType<ClassicHammer>(), 0);
}

TEST_F(Tutorials, theRichAreLedToAGeneratorThatARowOfCogsTurns) {
    forget({Triggers::SHOWN_OFFERS});
    play({"money 1e8", "slot PURC_CLAS_COG21", "slot PURC_CLAS_BOOST", "slot PURC_CLAS_MINE", "wait 1.1"});
    WorldTools::buy("PURC_CLAS_HAM", world().factory->find<ClassicMine>()->position() + Point{72, -131});
    const auto findPower = [] {
        const auto* generator = world().factory->find<ElectricFieldGenerator4Hammers>();
        return generator ? generator->convertBonusStored2Coef() : 0;
    };
    for (int offers = 0; offers < 20 && findPower() < 2; ++offers) {
        world().factory->find<ClassicMine>()->oreOutside = 1e6;  // more than its wagons carry
        world().trigCont->setParamOfId(Triggers::SHOWN_OFFERS, 0);
        play({"money 5e9", "follow 60"});
    }
    EXPECT_GT(findPower(), 2);
}

TEST_F(Tutorials, theFirstGiftIsPointedOutAndLaterOnesWhenThereAreSeveral) {
    forget({27});
    const Point at = world().visualization->screenRectInWorld.center();
    const auto give = [at](int gifts) {
        for (int i = 0; i < gifts; ++i)
            world().factory->create<SingleBonusMachine>({at.x, at.y, REW_MORE_MONEY, at.x, at.y});
    };
    give(1);
    play({"follow 20 Tap the gift to open it", "follow 10"});
    EXPECT_EQ(world().calcObjectsOfType<SingleBonusMachine>(), 0);
    give(2);
    play({"follow 60"});
    EXPECT_EQ(world().calcObjectsOfType<SingleBonusMachine>(), 2);
    give(1);
    play({"follow 20 Tap the gift to open it"});
    world().sellDraggedObjects({world().factory->findAll<SingleBonusMachine>().back()});
    play({"wait 1"});
    EXPECT_FALSE(isShown("Tap the gift to open it")) << "he has opened another one";
}

TEST_F(Tutorials, whoeverBuysALevelByHimselfIsNotLedToMoreForAWhile) {
    forget({Triggers::SHOWN_OFFERS});
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    play({"money 1000"});
    world().receiveReward({REW_MACHINE_UPGRADE, 0, 1, 1, &machine});
    play({"follow 120"});
    EXPECT_EQ(machine.upgradeLevel, 1);
    world().trigCont->setParamOfId(Triggers::LEVELS_AGAIN_AT, 0);
    play({"money 1000", "follow 300"});
    EXPECT_GT(machine.upgradeLevel, 1);
}

TEST_F(Tutorials, whoeverBuysLevelsByHimselfStillHearsOfThoseThatHeHasOverlooked) {
    forget({Triggers::SHOWN_OFFERS});
    const Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    world().trigCont->setParamOfId(Triggers::LEVELS_AGAIN_AT, 1e9);
    play({"money 1e4", "follow 300"});
    EXPECT_GT(machine.upgradeLevel, 0);
}

TEST_F(Tutorials, pagesMakeWayForTheKitAndToastsForThePages) {
    play({"veteran", "wait 8", "money 1000", "buy PURC_CLAS_COG21", "carry 480 1400"});
    tutor().createFullCogsTutorial(TutorSpritesController::FIRST_COG);
    play({"wait 15"});
    const double next = tutor().getCue()->at.y;
    EXPECT_LT(next, ConstLibrary::gameHeight() / 2);
    for (int moment = 0; moment < 8; ++moment) {
        play({"wait .5"});
        EXPECT_NEAR(next, tutor().getCue()->at.y, .01) << "wherever the hand in its picture is";
    }
    EXPECT_FALSE(isShown("It works!"));
    play({"key back", "wait 1", "see It works!"});
}

TEST_F(Tutorials, theCardLeavesTheMachineThatItSpeaksOfFree) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    tutor().createComicsPage(0, &machine);
    for (const char* screen : {"screen 720 1280", "screen 720 400"})
        for (const Point aside : {Point{0, -350}, Point{-500, -350}, Point{500, 350}}) {
            play({screen, "look" + words(machine.position() + aside), "wait .5", "see A coin!"});
            const Rect seen = world().visualization->matrixTo(nullptr)(machine.getIntersectingRect());
            EXPECT_FALSE(tutor().needs(seen)) << screen << words(aside);
        }
}

TEST_F(Tutorials, theCardStandsWhereThereAreNoMachines) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    const Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    for (const double down : {-600, 0, 700}) {
        play({"look" + words(machine.position() + Point{0, -down}), "wait 5"});
        tutor().createComicsPage(0);
        play({"wait 1", "see A coin!"});
        const Rect face = world().visualization->matrixTo(nullptr)(machine.eftRect + machine.position());
        EXPECT_FALSE(tutor().needs(face)) << down;
        play({"key back"});
    }
}

TEST_F(Tutorials, theCardMayHideManyLevelsButNotTheOneToBeTapped) {
    play({"veteran", "money 1e9", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    Machine& machine = *world().factory->find<ClassicMoneyMachine>();
    for (const double x : {-300, -100, 100, 300})
        world().factory->create<ClassicOldStyleEngine>({machine.x() + x, machine.y() + 1000});
    tutor().createNewUpgradeTutorial(machine, "You can upgrade the machine");
    play({"look" + words(machine.position() + Point{0, 200}), "wait 2", "follow 10"});
    EXPECT_GT(machine.upgradeLevel, 0);
}

TEST_F(Tutorials, theCardLeavesWhatElseThePlayerCouldBuyFree) {
    play({"veteran", "money 1000", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    const Machine& slot = *Triggers::findSlotsForSale(world()).front();
    tutor().createNewUpgradeTutorial(*world().factory->find<ClassicMoneyMachine>(), "You can upgrade the machine");
    play({"look" + words(slot.position() + slot.point4MomentaryButtons - Point{0, 740}), "wait 2",
          "see You can upgrade the machine"});
    const InterfaceButton* buy = world().momentaryButtonsController->findButtonOnMachine(&slot, "purchFromPlan");
    EXPECT_FALSE(tutor().needs(buy->getMCWorldArea()));
}

TEST_F(Tutorials, pagesComeNeitherOverAWindowNorWhereAFingerPlays) {
    play({"veteran", "wait 8"});
    tutor().createComicsPage(0);
    play({"wait 1", "see A coin!", "press codeboost", "wait .1"});
    EXPECT_FALSE(isShown("A coin!"));
    play({"key back", "wait 1", "see A coin!", "key back"});

    InterfaceButton* const button = world().visualization->add(make<InterfaceButton>(0, "handlerInside"));
    for (const Point finger : {Point{500, 1600}, Point{500, 300}, Point{480, 1580}}) {
        if (finger.x == 480) button->moveTo(world().visualization->fromStage(finger));
        tap(finger * .75);  // pixels
        tutor().createComicsPage(0);
        play({"wait 1", "see A coin!"});
        EXPECT_FALSE(tutor().needs(Rect::at(finger.x, finger.y, 1, 1))) << finger.y;
        play({"key back"});
    }
}

TEST_F(Tutorials, theViewStaysWhileThePlayerIsAtWork) {
    play({"veteran"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    play({"look 600 900", "wait 5", "finger down 360 640", "finger move 380 640"});
    const Point view = world().visualization->position();
    Triggers::trigAct_HighlightMachineWithScreenCentering(lastCog());
    play({"wait 1"});
    EXPECT_EQ(view, world().visualization->position());
    play({"finger up 380 640", "wait 5"});
    tutor().createComicsPage(0);
    play({"wait 1", "tapon OK"});  // to go on playing
    Triggers::trigAct_HighlightMachineWithScreenCentering(lastCog());
    play({"wait 5"});
    EXPECT_EQ(view, world().visualization->position());
    Triggers::trigAct_HighlightMachineWithScreenCentering(lastCog());
    play({"wait 1"});
    EXPECT_FALSE(view == world().visualization->position());
}

TEST_F(Tutorials, theWayOfAMachineIsShownOnceTheHandsAreOffTheViewAndNoLongerThanTheLesson) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    play({"look 600 900", "wait 5", "tap 360 640", "wait .2"});
    const Point view = world().visualization->position(), goal = lastCog().position() + Point{900, 300};
    const double zoom = world().visualization->zoom();
    tutor().createMoveTutorial(lastCog(), "Press and hold", [=] { return std::optional(goal); });
    play({"wait 1"});
    EXPECT_EQ(view, world().visualization->position());
    play({"wait 5"});
    EXPECT_FALSE(view == world().visualization->position());
    EXPECT_LT(world().visualization->zoom(), zoom);
    play({"key back", "wait .1"});
    EXPECT_DOUBLE_EQ(world().visualization->zoom(), zoom);
}

TEST_F(Tutorials, theViewStaysUnderAFingerWhenALessonEnds) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    const VisibleWorld& view = *world().visualization;
    const Point goal = lastCog().position() + Point{900, 300};
    tutor().createMoveTutorial(lastCog(), "Press and hold", [=] { return std::optional(goal); });
    play({"wait 5", "finger down 100 1200", "finger move 140 1200", "wait .1"});
    const double zoom = view.zoom();
    EXPECT_LT(zoom, 1);
    play({"key back", "wait .1"});
    EXPECT_DOUBLE_EQ(view.zoom(), zoom);
}

TEST_F(Tutorials, aDragIsShownWholeAsSoonAsTheHandsAreOffTheView) {
    play({"veteran", "wait 8"});
    Triggers::trigAct_SetWorkingZoneSize(world())();
    play({"look 600 900", "wait 5", "finger down 360 640", "finger move 380 640"});
    const VisibleWorld& view = *world().visualization;
    const Point before = view.position(), pile = lastCog().position(), goal = pile + Point{200, 500};
    tutor().createDragTutorial(lastCog(), "Drag the ore to the booster", [=] {
        return TutorSpritesController::Way{pile, goal};
    });
    play({"wait 1"});
    EXPECT_EQ(before, view.position());
    play({"finger up 380 640", "wait 6"});
    EXPECT_TRUE(view.screenRectWoMenuInWorld.contains(pile) && view.screenRectWoMenuInWorld.contains(goal));
}

TEST_F(Tutorials, theCardAboutFramesLeavesTheNextOneFree) {
    forget({23});
    play({"screen 720 600", "wait 8", "money 1000", "wait 2", "see Room to grow"});
    for (int left = 2; left > 0; --left) {
        EXPECT_FALSE(tutor().needs(Triggers::findSlotsForSale(world()).front()->boundsIn(nullptr))) << left;
        play({"press purchFromPlan 2", "wait 1.5", "see Room to grow"});
    }
    play({"world 7", "wait 8", "follow 60 Room to grow", "wait 1"});
    ASSERT_FALSE(Triggers::findSlotsForSale(world()).empty());
    for (const PlannedMachineSlot* house : Triggers::findSlotsForSale(world()))
        EXPECT_FALSE(tutor().needs(house->boundsIn(nullptr)));
}

TEST_F(Tutorials, theCogIsSpunUntilACoinHasCome) {
    play({"follow 3 Spin the cog"});
    for (ClassicCog* cog : world().factory->findAll<ClassicCog>()) cog->totalPhiGeneratedByLifetime = 12 * PI;
    play({"wait 2", "see Spin the cog", "quit", "start", "world 4", "wait 5", "see Spin the cog", "follow 20 A coin!"});
}

TEST_F(Tutorials, underWayWhenTheGameIsLeftComeAgainUntilThePlayerClosesThem) {
    forget({0, 23});
    const auto comeBack = [this] { play({"quit", "start", "world 4", "wait 5"}); };
    play({"money 20", "wait 2", "see You can upgrade the machine"});
    comeBack();
    play({"see You can upgrade the machine", "key back", "wait 2", "see Room to grow", "key back", "wait .2"});
    comeBack();
    play({"see Room to grow", "key back", "wait .2", "see Tap twice to buy it", "key back", "wait .2"});
    comeBack();
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, theWelcomeToTheIslandsLeavesTheCogUnderTheFinger) {
    play({"world 8", "wait 4", "see Swipe to spin it"});
    const Point view = world().visualization->position();
    play({"follow 60 Islands in the sky!", "wait 2"});
    EXPECT_EQ(view, world().visualization->position());
}

TEST_F(Tutorials, theEnginesPagesEndWithItsPlacement) {
    play({"veteran", "money 100", "buy PURC_CLAS_ENGINE"});
    tutor().createFullPinsTutorial();
    play({"wait .5", "see Next", "press groupRollBack 2", "wait .2"});
    EXPECT_FALSE(tutor().hasActiveTutSprite());
}

TEST_F(Tutorials, waitBehindTheWelcome) {
    play({"veteran"});
    tutor().createComicsPage(0);
    play({"away 200", "wait 20"});
    EXPECT_FALSE(isShown("A coin!"));
    play({"tapon Continue", "wait 1", "see A coin!"});
}

TEST_F(Tutorials, aReviewIsAskedForAtAQuietMomentAndNotTwice) {
    const auto ask = [this] {
        world().retController->try2Ask4Review();
        const bool isAsked = isShown("Do you like the game?");
        Messages::clear();
        return isAsked;
    };
    const auto comeBackAfter = [](double days) {
        Clock::advance(days * 86'400'000);
        world().retController->calcStateInMoment(Clock::seconds());
    };
    play({"wait 9"});
    EXPECT_FALSE(ask());  // the first tutorial is on
    play({"veteran"});
    EXPECT_TRUE(ask());
    comeBackAfter(.9);
    EXPECT_FALSE(ask());
    comeBackAfter(.2);
    EXPECT_TRUE(ask());
    world().retController->fixReviewGiven();
    comeBackAfter(1.1);
    EXPECT_FALSE(ask());
}

TEST_F(Tutorials, theFirstPumpIsEnjoyedBeforeAReviewIsAskedFor) {
    forget({9});
    play({"money 1e5", "slot PURC_CLAS_VAPOR", "wait 2", "slot PURC_CLAS_PUMP"});
    world().factory->findObjectOfType(classOf<ClassicBalloonPump>())->totalPhiGeneratedByLifetime = 50;
    for (int tap = 0; tap < 8; ++tap) play({"wait 2", "tap 60 1100"});
    MenuController& menu = *MenuController::menu;
    const Point shop = menu.getShopTabCoords() * .75;  // pixels
    tap(shop);
    play({"wait 17"});
    EXPECT_TRUE(menu.hasTabOpen());
    EXPECT_FALSE(isShown("Do you like the game?"));
    tap(shop);
    play({"wait 17", "see Do you like the game?", "wait 60"});
    EXPECT_FALSE(isShown("Do you like the game?")) << "nothing else could be said as long as it stayed";
}

TEST_F(Tutorials, questionsComeUnaskedOnlyAfterDaysAndOneAtATime) {
    play({"veteran", "away 1000000", "wait 30", "tapon Continue", "wait 100"});
    EXPECT_FALSE(isShown("Do you like the game?"));
    play({"wait 80", "see Do you like the game?", "key back", "wait 2"});
    EXPECT_FALSE(isShown("Call for ideas!"));
    play({"away 50000", "wait 10", "tapon Continue", "wait 181", "see Call for ideas!", "key back"});
    play({"away 50000", "wait 10", "tapon Continue", "wait 181", "see Word from the workshop", "key back", "wait 2"});
    EXPECT_FALSE(isShown("Word from the workshop"));
}

class RivetmarkLessons : public PlayedGame {};

TEST_F(RivetmarkLessons, anEngineThatStandsStillDoesNotWaitBehindAnOffer) {
    constexpr const char *OFFER = "You can upgrade the machine", *WINDING = "Tap the engine to wind it up";
    play({"edition 1", "screen 480 270", "start", "world 1", "follow 60"});
    WindupClockworkEngine& engine = *world().factory->find<WindupClockworkEngine>();
    world().tutController->clearAll();
    world().tutController->createNewUpgradeTutorial(*world().factory->find<ProducerOfCoin>(), OFFER, 5);
    play({"money 1000", "wait 1", std::string("see ") + OFFER});
    engine.currentWindUpTime = 1;
    play({"wait 15", std::string("see ") + WINDING});
    engine.currentWindUpTime = 1;  // he gave it one tap
    play({"wait 15", "key back", "wait 1", std::string("see ") + OFFER});
    engine.currentWindUpTime = 1;
    play({"wait 15", std::string("see ") + WINDING, std::string("follow 10 ") + OFFER});
    EXPECT_GT(engine.currentWindUpTime, 10);
}

TEST_F(RivetmarkLessons, takeNothingOutOfTheHandThatCarriesIt) {
    play({"edition 1", "start", "world 1", "veteran", "money 1e6", "wait 2"});
    world().tutController->createOpenShopTutorial("PURC_COALMINE");
    world().tutController->createComicsPage(29);
    play({"buy PURC_COALMINE", "wait .5"});
    const Point handle = world().visualization->findInterfaceButtonOfSubCode("groupDrag")->getMCWorldCoords();
    const auto moveTo = [&](double aside) {
        play({"finger move" + words(puppet.toPixels(handle + Point{aside, 0})), "wait .1"});
    };
    play({"finger down" + words(puppet.toPixels(handle))});
    moveTo(20);
    moveTo(60);
    ASSERT_TRUE(world().tutController->handleBack()) << "the page hides the lesson";
    play({"wait .1"});
    moveTo(100);
    EXPECT_TRUE(TouchController::controller->isDraggingButton());
}

/// Worlds, and for how many days the butler's advice is enough there.
class FollowedAdvice : public PlayedGame, public testing::WithParamInterface<std::pair<int, int>> {
protected:
    void begin() {
        const int number = GetParam().first;
        const int game = ConstLibrary::findWorldsPropsObjectByWorldId(number)->idOfGameDefaultWorld;
        play({"edition " + std::to_string(game), "screen 270 480", "start", "world " + std::to_string(number)});
    }

    /// Of the world's own time, which gifts put forward.
    double earnInFiveMinutes() {
        constexpr double FIVE_MINUTES = 300;
        const double& earned = world().coinsStatsController->totalEarningsThisRound;
        const double before = earned, start = world().getCorrespondingIngameTime();
        play({"follow 300"});
        return (earned - before) * FIVE_MINUTES / (world().getCorrespondingIngameTime() - start);
    }
};

TEST_P(FollowedAdvice, earnsMoreFromDayToDay) {
    begin();
    const double& earned = world().coinsStatsController->totalEarningsThisRound;
    double first = 0, yesterday = 0, before = 0;
    for (int day = 1; day <= GetParam().second; ++day) {
        if (day > 1) play({"away 28800", "wait 6", "tapon Continue"});
        earnInFiveMinutes();
        const double now = earnInFiveMinutes(), today = earned - std::exchange(before, earned);
        for (int left = 60; left > 0 && MenuCommandsPerformer::self->stateCode() != GameState::Normal; --left)
            play({"follow 1"});
        EXPECT_GT(now, 1.1 * first) << "day " << day;
        EXPECT_GT(today, 1.1 * yesterday) << "day " << day << " with its night";
        EXPECT_EQ(MenuCommandsPerformer::self->stateCode(), GameState::Normal) << "nothing is left in the hand";
        yesterday = today;
        if (day == 1) first = now;
    }
}

INSTANTIATE_TEST_SUITE_P(, FollowedAdvice,
                         testing::Values(std::pair(1, 2), std::pair(2, 3), std::pair(4, 3), std::pair(7, 2),
                                         std::pair(8, 2), std::pair(31, 2)));

/// Worlds, and how many per cent of its first income it brings there.
class FollowedAdviceForHalfAnHour : public FollowedAdvice {};

TEST_P(FollowedAdviceForHalfAnHour, earnsFarMoreInTheEnd) {
    begin();
    earnInFiveMinutes();
    const double early = earnInFiveMinutes();
    play({"follow 900"});
    EXPECT_GT(earnInFiveMinutes(), .01 * GetParam().second * early);
}

INSTANTIATE_TEST_SUITE_P(, FollowedAdviceForHalfAnHour,
                         testing::Values(std::pair(7, 150), std::pair(8, 2000), std::pair(31, 300)));

TEST_F(PlayedGame, whoeverLeavesTheEngineWhereItIsIsNotLedToItAgainAfterALoad) {
    const std::string lesson = "Hold the engine, and move it to the last cog";
    play({"edition 4", "screen 270 480", "start", "world 31", "follow 900 " + lesson, "see " + lesson});
    world().tutController->clearAll();
    world().trigCont->clearAll();
    world().createTriggers4World();
    play({"wait 6"});
    EXPECT_FALSE(isShown(lesson));
}

TEST_F(PlayedGame, whoeverTapsNoCoinsIsRemindedOfThem) {
    play({"start", "world 31", "follow 300"});
    const auto countTapped = [&] { return Triggers::earned(world(), Earning::COINS_CASHED_BY_TAPS); };
    const double before = countTapped();
    play({"follow 600"});
    EXPECT_GT(countTapped(), before);
}

TEST_F(PlayedGame, onAWideScreenTheCardLeavesTheSafeAndFramesForSaleFree) {
    constexpr struct {
        const char *edition, *world, *lesson;
    } CASES[] = {{"edition 1", "world 1", "follow 120 It works!"}, {"edition 4", "world 7", "follow 120 New world!"}};
    for (const auto& [edition, place, lesson] : CASES) {
        play({"screen 960 540", edition, "start", place, lesson, "wait 1"});
        for (const Machine* machine : world().objects) {
            const auto* const planned = as<const PlannedMachineSlot>(machine);
            if (!planned && !is<const ReceiverOfCoins>(machine)) continue;
            const Rect seen = planned ? planned->getFrame() : machine->getIntersectingRect();
            EXPECT_FALSE(world().tutController->needs(world().visualization->matrixTo(nullptr)(seen))) << lesson;
        }
        play({"quit"});
    }
}

TEST_F(PlayedGame, tiredVolcanoesCostNoBubblesWhileTheButlerIsFollowed) {
    std::vector<double> bubbles;
    play({"edition 2", "screen 270 480", "seed 3", "start", "world 2"});
    for (const char* step : {"follow 600", "follow 600", "follow 1200", "follow 600"}) {
        play({step});
        bubbles.push_back(Triggers::earned(world(), Earning::AIR_FROM_VOLCANO));
    }
    EXPECT_GT(bubbles[3] - bubbles[2], bubbles[1] - bubbles[0]);
}

TEST_F(PlayedGame, whoeverEarnsLessOnceANightsOreIsUsedUpHearsWhy) {
    play({"start", "world 4", "veteran", "money 1e8", "slot PURC_CLAS_BOOST", "slot PURC_CLAS_MINE"});
    const auto findSecondOfNews = [this](double coins) {
        for (int second = 0; second < 100; ++second) {
            if (puppet.perform("see The piled-up ore is used up. More is on its way.").empty()) return second;
            world().fixMoneyEarnings(coins);
            play({"wait 1"});
        }
        return 100;
    };
    ClassicMine& mine = *world().factory->find<ClassicMine>();
    mine.upgrade(1);  // its first wagon
    mine.oreOutside = 1e6;
    EXPECT_EQ(findSecondOfNews(1000), 100);
    EXPECT_EQ(findSecondOfNews(100), 100) << "he may have sold something";
    mine.oreOutside = 0;
    EXPECT_LT(findSecondOfNews(50), 100);
}

TEST_F(PlayedGame, whoeverEarnsLessOnceTheFirstKnockerHasEmptiedTheBoxesHearsWhy) {
    const std::string news = "The money boxes are empty. Now you get what the houses make.";
    play({"edition 4", "screen 270 480", "start", "world 7", "follow 1800 " + news});
    EXPECT_EQ(world().calcObjectsOfType<MoneyChestKnocker>(), 1);
}

TEST_F(PlayedGame, whileMoneyPilesUpInTheCityAKnockerIsAdvised) {
    play({"edition 4", "screen 270 480", "start", "world 7", "follow 600"});
    ASSERT_EQ(world().calcObjectsOfType<MoneyChestKnocker>(), 0);
    world().factory->find<UnfoldingMoneyBox>()->moneyInside = 1e6;
    play({"money 6000", "follow 30"});
    EXPECT_GT(world().money, 6000) << "saved for it";
    play({"money 10000", "follow 100"});
    EXPECT_EQ(world().calcObjectsOfType<MoneyChestKnocker>(), 1);
    world().factory->find<UnfoldingMoneyBox>()->moneyInside += 1e6;  // what was in them before is no news
    play({"follow 60 The money boxes fill faster than they are emptied. Only more knocking brings more money."});
    play({"money 82000", "follow 230", "money 4e5", "follow 230", "money 4e5", "follow 230"});
    const std::vector knockers = world().factory->findAll<MoneyChestKnocker>();
    EXPECT_EQ(knockers.size(), 2) << "a third costs more than levels that do as much";
    EXPECT_TRUE(std::ranges::any_of(knockers, [](const Machine* one) { return one->upgradeLevel > 0; }));
    world().factory->find<UnfoldingMoneyBox>()->moneyInside = 1e8;
    play({"money 5.5e6", "follow 230"});
    EXPECT_EQ(world().calcObjectsOfType<TaxCollector>(), 1) << "it needs neither boxes nor knockers";
}

TEST_F(PlayedGame, inTheCityWhatStandsStillIsToldUntilThePlayerLeavesItThere) {
    play({"edition 4", "screen 270 480", "start", "world 7", "follow 15", "wait 30", "see Spin the cog", "key back",
          "wait 60"});
    EXPECT_FALSE(isShown("Spin the cog"));
    play({"follow 200", "wait 1"});
    constexpr int TOLD_ORBIT = 7;
    world().trigCont->setParamOfId(TOLD_ORBIT, 1);
    UnfoldingMoneyBox& box = *world().factory->find<UnfoldingMoneyBox>();
    box.moneyInside = 1e4;
    const std::string reminder = "Don't forget to tap the money box to transfer the money to the bank";
    play({"money 10", "wait 40", "see " + reminder, "key back", "wait 60"});
    EXPECT_FALSE(isShown(reminder));
}

TEST_F(PlayedGame, theKnockersGeneratorIsTaughtFromItsWheelToItsButton) {
    const std::string launch = "Provides boost to the money chest knockers";
    play({"edition 4", "screen 270 480", "start", "world 7", "follow 600"});
    world().factory->create<MoneyChestKnocker>({300, 1280});
    play({"money 2e6", "slot PURC_KNOCKERBOOSTER", "follow 20 Spin the cog", "follow 20 " + launch, "follow 3"});
    EXPECT_FALSE(isShown(launch));
}
