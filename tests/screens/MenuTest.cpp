// The menu under a finger, on a screen whose pixels are the game's units.
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "globals/GameLanguage.h"
#include "gui/text/FontsController.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/MachineSpecialOffersController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/menu/kitwide/ClassWideUpgrades.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/ConstLibrary.h"
#include "managers/AdvertService.h"
#include "managers/Assets.h"
#include "managers/PlayersAccount.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"
#include "service/texts.h"
#include "stage/Cinema.h"

namespace {
// Both tabs are given in pixels of a screen 960 wide, as enter() sets it. A test that changes the
// width can't use them.
constexpr const char* SHOP_TAB = "tap 110 30";
constexpr const char* MENU_TAB = "tap 920 30";

/// The workshop's shop, and nothing that earns by itself.
class MenuWorld : public World {
public:
    // The 4 is the id under which enter() registers this class, and the rectangle is as large as
    // the screen set there.
    MenuWorld() : World(4) { maxShownRect = {0, 0, 960, 1600}; }
    void createInitialObjects() override {
        // The engine has to be created first, because the tests take it as objects[0].
        factory->create<ClassicOldStyleEngine>({480, 1400});
        Purchaser::purchaser->makePurchaseAndFinalize(Purchaser::findIdOfStringCode("PURC_CLAS_COG21"), {480, 800});
        World::createInitialObjects();
    }
};

/// Its one kit costs a hundred coins a level.
class KitsWorld : public MenuWorld, public ClassWideUpgrades {
public:
    int level = 0;
    // Built from level at each call, so a panel that asks again after a purchase gets the new
    // level.
    std::vector<ClassWideUpgrade> getListOfUpgrades2Show() override {
        return {
            {Purchaser::findIdOfStringCode("PURC_ENGINE1"), level, "money", 100, objects[0]->getUpgradedParams()[0]}};
    }
    // Takes the hundred coins without looking at the balance, so the caller has to make sure that
    // there is enough. The index is ignored because there is only one kit.
    void upgradeKit(int) override {
        fixMoneyEarnings(-100);
        ++level;
    }
};

class Menu : public PlayedGame {
protected:
    // Puts Kind in the place of world 4. The registration has to come before the commands, since
    // "world 4" creates the world from it, and it still serves when a test quits and starts again.
    template <class Kind = MenuWorld>
    void enter() {
        ConstLibrary::registerWorldClass(4, []() -> Ref<World> { return make<Kind>(); });
        play({"screen 960 1600", "start", "world 4", "wait .1"});
    }

    static MenuController& menu() { return *MenuController::menu; }
    static GameState::Code state() { return MenuCommandsPerformer::self->stateCode(); }
    static PurchaseParam& entry(std::string_view code) { return *world().shop->getPurchaseParamOfCode(code); }
    // Kits move with the row, so a place taken before a scroll or a change of rows is out of date
    // afterwards.
    static Point placeOf(std::string_view code) { return menu().shop->getGlobalButtonCoords(code); }
    // Skips the earning that would unlock the kits, so that a test sets the balance by itself.
    static void unlockAll() {
        for (PurchaseParam* one : world().shop->purchaseParams) world().shop->trigUnlockPurchase(one->codeInPurchaser);
    }
};
}  // namespace

TEST_F(Menu, theBalanceRestsForHalfASecondAndIncomeIgnoresSpending) {
    enter();
    play({"wait 1"});
    // Ten times 101 make 1010. The first payment shows at once as 101, which stays for .4 seconds;
    // after .6 the half second is over and 1.01K appears.
    for (int coin = 0; coin < 10; ++coin) world().fixMoneyEarnings(101);
    play({"see 101", "wait .4", "see 101", "wait .2", "see 1.01K"});

    // 10.05 coins every tenth of a second are 100.5 a second. If the 3 coins spent each time
    // counted too, only 70.5 would be shown.
    for (int coin = 0; coin < 21; ++coin) {
        play({"wait .1"});
        world().fixMoneyEarnings(10.05);
        world().fixMoneyEarnings(-3);
    }
    play({"wait .6", "see (+100/s)"});
}

TEST_F(Menu, anIncomeThatHasStoppedIsNoLongerShown) {
    enter();
    // 4020 coins every 40 seconds are 100.5 a second, even though they come in rare lumps.
    for (int coin = 0; coin < 3; ++coin) {
        play({"wait 40 .8"});
        world().fixMoneyEarnings(4020);
    }
    // Seventy seconds after the last payment the income still stands; after 130 it has to be zero.
    play({"wait 70 .7", "see (+100/s)", "wait 60 .6", "see (+0/s)"});
}

TEST_F(Menu, aKitIsApprovedOnlyWithMoneyAndTheNextOneTakesOneTap) {
    enter();
    play({SHOP_TAB, "see Shop (earn more to unlock)"});
    unlockAll();
    const double price = entry("PURC_CLAS_COG21").getMachineCurrentPrice();
    // One coin short of the price: the kit can be chosen, but approving it must leave the state as
    // it was.
    play({"money " + std::to_string(price - 1), "wait .1"});
    EXPECT_FALSE(isShown("Shop (earn more to unlock)"));
    tap(placeOf("PURC_CLAS_COG21"));
    tap(menu().shop->getApproveButtonCoords());
    play({"wait .3", "see not enough money", "wait 2"});
    EXPECT_EQ(GameState::Normal, state());

    play({"money 1000"});
    // The kit is still chosen from the refused attempt, so approving is enough. The back key then
    // gives up the placing.
    tap(menu().shop->getApproveButtonCoords());
    play({"see Place the purchase", "key back"});
    EXPECT_EQ(GameState::Normal, state());
    // This kit has been approved once, so a single tap takes it in hand and no approve box opens.
    tap(placeOf("PURC_CLAS_COG21"));
    EXPECT_EQ(GameState::DragPurchase, state());
    EXPECT_FALSE(menu().shop->isButtonSelected());
}

TEST_F(Menu, whatClosesUnderTheFingerHearsNoTap) {
    enter();
    unlockAll();
    play({"money 1000", SHOP_TAB});
    const Point kit = placeOf("PURC_CLAS_COG21");
    tap(kit);
    tap(menu().shop->getApproveButtonCoords());
    // The first back key gives up the placing, the second closes the shop while the finger is
    // down. The release then falls on a place where the kit no longer is.
    play({"key back", "finger down" + words(kit), "key back", "finger up" + words(kit)});
    EXPECT_EQ(GameState::Normal, state());  // a tap on the kit that was bought last takes another one

    play({MENU_TAB});
    // The place is taken while the menu is open, since the back key closes it before the finger is
    // lifted. A tap that got through would open the list with Deutsch in it.
    const Point globe = menu().findButton("languages")->getMCWorldCoords();
    play({"finger down" + words(globe), "key back", "finger up" + words(globe)});
    EXPECT_FALSE(isShown("Deutsch"));
}

TEST_F(Menu, aThumbThatRestsOnACardMakesNeitherItsButtonsNorTheWorldDeaf) {
    enter();
    // The first pick opens the engine's card, and finger 1 then stays on it to the end of the
    // test. The second pick must still reach the cog, and the cancel button must still work.
    play({"pick 480 1400", "finger down 20 120 1", "pick 480 800"});
    EXPECT_NE(world().objects[0], menu().mchPanel->currentMachine());
    play({"press stateCancel"});
    EXPECT_FALSE(menu().mchPanel->visible());
}

TEST_F(Menu, aThumbThatRestsBesideTheKitsMakesNeitherThemNorTheTabDeaf) {
    enter();
    unlockAll();
    // Finger 1 is never lifted, so the taps below come while another touch is held.
    play({"money 1000", SHOP_TAB, "wait .1", "finger down 940 100 1"});
    tap(placeOf("PURC_CLAS_COG21"));
    EXPECT_TRUE(menu().shop->isButtonSelected());
    play({SHOP_TAB});
    EXPECT_FALSE(menu().isPanelWithSliderShopVisible());
}

TEST_F(Menu, theApproveBoxStaysOnALowScreen) {
    enter();
    unlockAll();
    play({"screen 960 960", "money 1000", SHOP_TAB});
    // Six rows make the shop tall on a screen only 960 high. The new number is set behind the
    // menu's back, so react2Resize has to lay it out again.
    world().viewSettings.numShopRows = 6;
    menu().react2Resize();
    tap(placeOf("PURC_CLAS_COG21"));
    // The approve box shows only for a chosen kit; without one the bounds below would prove
    // nothing.
    ASSERT_TRUE(menu().shop->isButtonSelected());
    for (const RewardType bonus : {REW_TAP_BOOST, REW_TIME_QUICKER}) {
        world().receiveReward({bonus, 3, 300});  // its gauge pushes the shop down
        play({"wait 1.2"});
        EXPECT_LE(menu().shop->boundsIn(nullptr).bottom, 960);
    }
}

TEST_F(Menu, theRowFollowsTheFingerGlidesToItsEndAndFoldsIntoMoreRows) {
    enter();
    unlockAll();
    // The kit starts at x = 60. A slow drag by 29 moves the row along, 60 - 29 = 31, but still
    // counts as a tap and chooses a kit.
    play({"money 1e30", SHOP_TAB, "drag 560 126 531 126 .5"});
    EXPECT_NEAR(60 - 29, placeOf("PURC_CLAS_COG21").x, .5);
    EXPECT_TRUE(menu().shop->isButtonSelected());
    // The row kept its place, so this drag ends at 31 - 31 = 0. Two pixels more than before make
    // it a scroll, and the release chooses nothing.
    play({"press shopHide", "drag 560 126 529 126 .5", "wait .6"});
    EXPECT_NEAR(0, placeOf("PURC_CLAS_COG21").x, .5);
    EXPECT_FALSE(menu().shop->isButtonSelected());
    play({"drag 560 126 560 900 .5"});
    EXPECT_TRUE(menu().shop->isButtonSelected()) << "only sideways movement scrolls";
    play({"press shopHide"});

    // The whole flick of 45 comes in one step of .034 seconds. The row runs on after the release
    // and stops at 60 - 3 * 100 = -240.
    play({"finger down 500 126", "wait .034 .034", "finger move 455 126", "finger up 455 126", "wait .6"});
    EXPECT_EQ(-240, placeOf("PURC_CLAS_COG21").x) << "a slow phone tells of a flick in one movement";
    // Flicked back, the row glides to its start at 60 and goes no further.
    play({"drag 300 126 340 126 .04", "wait .6"});
    EXPECT_EQ(60, placeOf("PURC_CLAS_COG21").x);
    play({"wheel 110 126 -1"});  // between two kits
    EXPECT_EQ(-40, placeOf("PURC_CLAS_COG21").x);
    play({"tap 936 150"});
    EXPECT_EQ(2, world().viewSettings.numShopRows);
    // With two rows the second kit stands below the first, not beside it.
    EXPECT_EQ(placeOf("PURC_CLAS_COG21") + Point(0, 100), placeOf("PURC_CLAS_COG31"));
    // The wish for 99 rows is kept as it is, and getNumRows cuts it to what fits. It outlasts the
    // quit below, where a notch of 100 costs one row.
    world().viewSettings.numShopRows = 99;
    EXPECT_EQ(12, menu().shop->getNumRows());
    play({"quit", "screen 960 1600 100", "start", "world 4", "wait 1"});
    EXPECT_EQ(11, menu().shop->getNumRows()) << "under a notch, the box that approves a kit stands lower";
}

TEST_F(Menu, aKitCanBeChosenAsSoonAsAFlickedRowSeemsToStandStill) {
    enter();
    unlockAll();
    // The wheel first takes the row away from its start, so that the flick to the right has
    // somewhere to glide.
    play({"money 1e30", SHOP_TAB, "wheel 110 126 -1", "drag 300 126 340 126 .04", "wait .75 .05"});  // a slow phone
    tap(placeOf("PURC_CLAS_COG31"));
    EXPECT_TRUE(menu().shop->isButtonSelected());
}

TEST_F(Menu, noButtonOfTheWorldHidesBehindItsBands) {
    enter();
    // The cog stands near the top of the world, so that buttons round it could come under the open
    // menu.
    Machine* const cog =
        Purchaser::purchaser->makePurchaseAndFinalize(entry("PURC_CLAS_COG21").codeInPurchaser, {480, 200});
    MenuCommandsPerformer::self->select(cog);
    play({MENU_TAB});
    const double bottom = menu().findButton("restart")->boundsIn(nullptr).bottom;
    // Without this the loop below would pass when no button is shown at all.
    ASSERT_FALSE(world().visualization->getVisButtonsVec().empty());
    for (const InterfaceButton* button : world().visualization->getVisButtonsVec())
        EXPECT_GT(button->getMCWorldCoords().y - InterfaceButton::RADIUS, bottom) << button->subTxtCode;
}

TEST_F(Menu, togglesRunWhatTheyShowedAndRiskyButtonsWaitForASecondTap) {
    enter();
    // A button is found by the code it shows at the moment, and pressing a toggle changes that
    // code. That is why other names are looked for after the restart below.
    play({"press upgradex1", "press oneFingerDrag", MENU_TAB, "press soundOff"});
    EXPECT_EQ(0, world().upgradeButtonsMode);
    EXPECT_FALSE(world().viewSettings.is1FingerDrag);
    EXPECT_TRUE(PlayersAccount::account->isMute());

    // The first press only arms the credits button, and a press on another button disarms it.
    play({"press credits", "press zoomPlus"});
    EXPECT_FALSE(menu().findButton("credits")->isWaiting4Confirmation());
    // Closing the menu disarms it too. Had it stayed armed, the last press would have run it
    // instead of asking again.
    play({"press credits", "key back", MENU_TAB, "press credits"});
    EXPECT_TRUE(menu().findButton("credits")->isWaiting4Confirmation());

    // A new start must bring back all three settings, each button now showing the other code.
    play({"wait 15", "quit", "start", "world 4", "wait 1"});
    for (const char* shown : {"upgradexmaxoff", "twoFingersDrag", "soundOn"})
        EXPECT_TRUE(menu().findButton(shown)) << shown;
}

TEST_F(Menu, eachColumnOfTheUpgradeWindowBuysWhatItShows) {
    enter();
    Machine& engine = *world().objects[0];
    // Both prices are asked at level 0, because they change as soon as a level is bought.
    const double sevenLevels = engine.getNextUpgradePrice(7), first = engine.getNextUpgradePrice();
    world().fixMoneyEarnings(sevenLevels + 1);
    EXPECT_FALSE(menu().hasNewUpgradeScreenOpen());
    menu().showNewUpgradePanel4Machine(engine);
    EXPECT_TRUE(menu().hasBigScreenOpen() && menu().hasNewUpgradeScreenOpen());
    // The window ends above the top of its machine; the 1 allows for rounding.
    EXPECT_LT(menu().mchUpgrPanel->boundsIn(nullptr).bottom, engine.toStage({0, engine.eftRect.top}).y + 1);

    play({"tapon $" + Routines::showNumberInAAFormat(sevenLevels)});
    EXPECT_EQ(7, engine.upgradeLevel);
    EXPECT_EQ(1, world().money);
    play({"see Engine: Level 7"});
    // One coin is left, so a tap on the first column must buy nothing.
    tap(menu().mchUpgrPanel->getFirstUpgradeButtonOnMenuScreenCoords());
    EXPECT_EQ(7, engine.upgradeLevel);

    world().fixMoneyEarnings(first * 128);
    play({"wait 1.1"});
    tap(menu().mchUpgrPanel->getFirstUpgradeButtonOnMenuScreenCoords());
    EXPECT_EQ(8, engine.upgradeLevel);
    // The window alone made the engine glow, so closing it ends the glow.
    play({"key back"});
    EXPECT_FALSE(menu().hasBigScreenOpen());
    EXPECT_FALSE(engine.glow());
}

TEST_F(Menu, theUpgradeWindowOffersNoLevelsForWhatTheOthersHaveJustSpent) {
    enter();
    Machine& engine = *world().objects[0];
    for (double x : {100, 300}) world().factory->create<ClassicOldStyleEngine>({x, 1400});
    // Enough for seven levels on each of the three engines. The window opens while the money is
    // still there, and the upgrade then spends it behind the window's back.
    world().fixMoneyEarnings(3 * engine.getNextUpgradePrice(7));
    menu().showNewUpgradePanel4Machine(engine);
    world().upgradeAllMachinesLikeThis(engine, 1);
    EXPECT_EQ(7, engine.upgradeLevel);
    const auto speedAfter = [&engine](int levels) {
        const double speed = engine.getUpgradedParams()[0]->getViewedValue4Level(engine.upgradeLevel + levels);
        return Routines::showNumberInAAFormat(speed);
    };
    // With the money gone the columns must offer 1, 5 and 10 levels, counted from level 7. A
    // window that was not brought up to date would still count from 0.
    for (int levels : {1, 5, 10}) play({"see " + speedAfter(0) + " -> " + speedAfter(levels)});
}

TEST_F(Menu, theUpgradeWindowLeavesItsMachineInSightOnALowScreen) {
    enter();
    Machine& engine = *world().factory->create<ClassicOldStyleEngine>({200, 900});
    // The view is set before the window opens, since the window is placed by where the machine
    // stands on the screen.
    play({"screen 960 960", "look 480 780 1"});
    menu().showNewUpgradePanel4Machine(engine);
    EXPECT_LT(menu().mchUpgrPanel->boundsIn(nullptr).bottom, engine.toStage({0, engine.eftRect.top}).y + 1);
}

TEST_F(Menu, theUpgradeWindowLeavesTheHandleOfASelectedMachineFree) {
    enter();
    play({"quit", "screen 1920 1080", "start", "world 4", "wait .1"});
    Machine& engine = *world().factory->create<ClassicOldStyleEngine>({480, 800});
    // Each view puts the machine at another height, so the window is tried with more and with less
    // room round it.
    for (const char* view : {"look 480 600 1", "look 480 700 1", "look 480 800 1", "look 480 900 1"}) {
        play({view});
        menu().showNewUpgradePanel4Machine(engine);
        // The first call opens the window; the second, for the same machine, also selects it,
        // which brings up the handle.
        menu().showNewUpgradePanel4Machine(engine);
        const InterfaceButton* handle = world().visualization->findInterfaceButtonOfSubCode("dragEntireObjectGroup");
        EXPECT_FALSE(menu().mchUpgrPanel->boundsIn(nullptr).contains(handle->getMCWorldCoords())) << view;
        // The window and the selection are ended separately, so that the next view starts with
        // neither.
        menu().closeBigPanels();
        play({"press stateCancel"});
    }
}

TEST_F(Menu, aMachineGlowsWhileItIsSelectedOrItsWindowIsOpen) {
    enter();
    Machine& engine = *world().objects[0];
    menu().showNewUpgradePanel4Machine(engine);
    menu().showNewUpgradePanel4Machine(engine);
    // Ends the selection but not the window, which now has to keep the glow by itself. Below it is
    // the other way round: the window closes first and the selection keeps the glow.
    play({"press stateCancel"});
    EXPECT_TRUE(menu().hasNewUpgradeScreenOpen() && engine.glow());
    game().select(&engine);
    menu().closeBigPanels();
    EXPECT_TRUE(engine.glow());
    play({"press stateCancel"});
    EXPECT_FALSE(engine.glow());
}

TEST_F(Menu, thePanelOffersLevelsOnlyWhileTheMoneyCoversTheWorldsStep) {
    enter();
    Machine& engine = *world().objects[0];
    // The old system upgrades by a button on the machine's panel instead of the window.
    engine.isNewUpgradeSystem = false;
    // Mode 2 buys ten levels at a time, so the price of ten decides whether the button is offered.
    world().upgradeButtonsMode = 2;
    const double tenLevels = engine.getNextUpgradePrice(10);
    // One coin short, so the press has to fail. The coin added below makes the sum exact, and the
    // purchase leaves 0.
    world().fixMoneyEarnings(tenLevels - 1);
    MenuCommandsPerformer::self->select(&engine);
    EXPECT_NE("", puppet.perform("press upgrade"));

    world().fixMoneyEarnings(1);
    // The first press only tells what will be bought; the second one buys it.
    play({"wait 1.1", "press upgrade", "see Upgrade to level 10", "press upgrade"});
    EXPECT_EQ(10, engine.upgradeLevel);
    EXPECT_EQ(0, world().money);

    play({"key C", SHOP_TAB, "key V"});
    EXPECT_FALSE(menu().isPanelWithSliderShopVisible());
    play({SHOP_TAB});
    EXPECT_TRUE(menu().isPanelWithSliderShopVisible());
    EXPECT_EQ(GameState::Normal, state());
}

TEST_F(Menu, aVideoHalvesAPriceOrTriplesABoost) {
    Cinema cinema;
    enter();
    Machine& engine = *world().objects[0];
    engine.isNewUpgradeSystem = false;
    // Only the engine may be boosted, so that the offer can't fall on another machine.
    for (Machine* machine : world().objects) machine->isBoostable = machine == &engine;
    const double price = engine.getNextUpgradePrice();
    // Exactly one level's price, which leaves half of it when the video has halved the cost.
    world().fixMoneyEarnings(price);
    world().machSpecController->clear();
    play({"wait 1.1", "press boost", "see Boost for " + Routines::convertSeconds2TimeString(60), "press boost"});
    EXPECT_NEAR(60, engine.boostTimeLeft, 1);

    engine.boostTimeLeft = 0;
    world().machSpecController->clear();
    play({"wait 1.1"});
    MenuCommandsPerformer::self->select(&engine);
    // Presses twice, to ask and to confirm, then plays the end of the video by hand. The callback
    // is taken out of cinema.end before it runs, so a later call can't mistake it for a new video.
    const auto watch = [&](const std::string& button) {
        play({"press " + button + " 2", "wait .1"});
        ASSERT_TRUE(cinema.end) << button;
        std::exchange(cinema.end, nullptr)(AdvertService::Outcome::Granted);
        play({"wait .1"});
    };
    watch("boostWithAds");
    // Three times the 60 seconds that the boost without a video gave.
    EXPECT_NEAR(180, engine.boostTimeLeft, 1);
    watch("upgradeWithAds");
    EXPECT_EQ(1, engine.upgradeLevel);
    EXPECT_EQ(price / 2, world().money);
}

TEST_F(Menu, aMachineThatWaitsForItsSetupIsSelectedByItsButton) {
    enter();
    Machine& engine = *world().objects[0];
    engine.hasSomething2DefineBeforeItCanWork = true;
    play({"wait 1.1", "press quickSelect", "see Finalize machine setup", "press quickSelect"});
    EXPECT_EQ(&engine, menu().mchPanel->currentMachine());
}

TEST_F(Menu, aMachineThatIsSoldInTheAirLeavesItsNeighbourFree) {
    enter();
    play({"money 1000", "buy PURC_CLAS_COG21", "carry 480 640", "press groupApprove 2"});
    const int links = world().connections.size();
    // If the two cogs were not linked, the checks for zero links below would say nothing.
    ASSERT_GT(links, 0);
    // The Ref keeps the machine alive after the sale, so that its removal flag can still be read.
    const Ref<Machine> second = world().objects[world().objects.size() - 1];
    MenuCommandsPerformer::self->select(second);
    // Lifted and carried far from its neighbour, the cog is sold before it is put down anywhere.
    MenuCommandsPerformer::self->pickUp(second)->setMainMachine2Coords({200, 500});
    play({"press sell 2"});
    EXPECT_TRUE(second->isQueued4Removal);
    EXPECT_EQ(GameState::Normal, state());
    EXPECT_EQ(0, world().connections.size());

    // A new cog in the same place must link as the first did, which fails if the neighbour still
    // counts itself as taken.
    play({"buy PURC_CLAS_COG21", "carry 480 640", "press groupApprove 2"});
    EXPECT_EQ(links, world().connections.size());
}

TEST_F(Menu, aSaleReturnsNineTenthsWithTheLevelsAndMakesTheKitCheaperAgain) {
    enter();
    const PurchaseParam& kit = entry("PURC_CLAS_ENGINE");
    // Asked before the purchase, because each engine bought makes the next one dearer.
    const double price = kit.getMachineCurrentPrice();
    // The price goes for the kit and the other 60 coins for the upgrade by the reward. The balance
    // is then zero, so the money at the end is the refund alone.
    world().fixMoneyEarnings(price + 60);
    Machine* const engine =
        Purchaser::purchaser->makePurchaseAndFinalize(kit.codeInPurchaser, {200, 1200}, {.mustPay = true});
    menu().showNewUpgradePanel4Machine(*engine);
    menu().showNewUpgradePanel4Machine(*engine);
    ASSERT_EQ(engine, menu().mchPanel->currentMachine());
    world().receiveReward({REW_MACHINE_UPGRADE, 0, 60, 1, engine});

    const int machines = world().objects.size();
    // The first press only shows the offer, so the number of machines stays the same until the
    // second.
    play({"press sell", "see Sell this machine", "see For " + Routines::showNumberInAAFormat(.9 * (price + 60))});
    EXPECT_EQ(machines, world().objects.size());
    play({"press sell"});
    EXPECT_EQ(machines - 1, world().objects.size());
    EXPECT_DOUBLE_EQ(.9 * (price + 60), world().money);
    EXPECT_EQ(price, kit.getMachineCurrentPrice());
    EXPECT_FALSE(menu().hasBigScreenOpen() || menu().mchPanel->visible());
}

TEST_F(Menu, aBonusIsPausedByATapAndMakesRoomWhileItLasts) {
    enter();
    play({SHOP_TAB});
    const char* const gauge = "tap 916 316";
    // An empty code names no kit; its place serves only to tell how far the shop moves.
    const double shopAt = placeOf("").y;
    world().receiveReward({REW_TAP_BOOST, 3, 3});
    // The boost has 3 seconds, and the waits add up to 5.1. It is still there because the tap
    // paused it, and while paused it multiplies nothing.
    play({"wait 1.1", gauge, "wait 4", "see x3"});
    EXPECT_EQ(1, world().getTapCoef());
    EXPECT_EQ(shopAt + 35, placeOf("").y);
    menu().showNewUpgradePanel4Machine(*world().objects[0]);
    // The window stays 30 clear of the gauge's centre, so the gauge can still be tapped.
    EXPECT_LT(menu().mchUpgrPanel->boundsIn(nullptr).right, 916 - 30);
    // The second tap lets the boost run on, and 3.1 seconds are more than it had left. The shop
    // then moves back up by the 35.
    play({SHOP_TAB, gauge, "wait 3.1"});
    EXPECT_FALSE(isShown("x3"));
    EXPECT_EQ(shopAt, placeOf("").y);
}

TEST_F(Menu, theProgressOfMissedTimeLiesOverNothingThatIsOpen) {
    enter();
    // Waits a moment before looking, so that the screen can follow the last change. The night has
    // to be long enough to be still in calculation at the last look.
    const auto isProgressShown = [this] {
        play({"wait .1"});
        return isShown("Calculating offline progress...");
    };
    play({"away 28800"});
    EXPECT_TRUE(isProgressShown());
    game().select(world().objects[0]);
    EXPECT_FALSE(isProgressShown()) << "over a card";
    game().try2ChangeState(GameState::Normal);
    EXPECT_TRUE(isProgressShown());
    menu().showNewUpgradePanel4Machine(*world().objects[0]);
    EXPECT_FALSE(isProgressShown()) << "over a window";
}

TEST_F(Menu, aLeapInTimeMakesNoBonusLonger) {
    enter();
    world().receiveReward({REW_TAP_BOOST, 3, 60});
    play({"wait 2"});
    // Only the three seconds waited may count against the sixty, which leaves 0:57 whatever the
    // leap does to the world.
    world().receiveReward({REW_TIME_FORWARD, 1200});
    play({"wait .3", "tap 916 316", "wait .7", "see 0:57", "wait 60"});
    EXPECT_EQ(1, world().getTapCoef());
}

TEST_F(Menu, nothingOfARunStaysOpenInTheNext) {
    enter();
    unlockAll();
    play({"money 1000", SHOP_TAB});
    tap(placeOf("PURC_CLAS_COG21"));
    menu().showNewUpgradePanel4Machine(*world().objects[0]);
    world().doRestart();
    EXPECT_FALSE(menu().hasBigScreenOpen() || menu().shop->isButtonSelected());
    // Lets the new run go on for a while, since a panel that still held a machine of the old run
    // might show it only then.
    play({"wait 1.1"});
}

TEST_F(Menu, aWorldThatUpgradesKitByKitHasItsOwnPanel) {
    enter<KitsWorld>();
    EXPECT_FALSE(menu().findButton("informersOnOff")->visible());
    // 150 coins pay for one level and leave 50. The second tap finds the button but too little
    // money, so the balance stays.
    play({"money 150", "press upgradePanel", "see Engine: Level 0", "tapon $100", "see Engine: Level 1", "tapon $100"});
    EXPECT_EQ(50, world().money);
}

TEST_F(Menu, everyKitHasAnIconOfItsOwn) {
    enter();
    const Textures& icons = Assets::NEX_PURCHASEICONS;
    // No icon may lie beyond the end of KITS, as the loop would never reach it.
    ASSERT_GE(KITS.size(), icons.size());
    // Works both ways: a kit with a name needs an icon more than 20 wide, and one without a name
    // must have none. The size is tested first, so no index runs past the icons.
    for (size_t kit = 0; kit < KITS.size(); ++kit)
        EXPECT_EQ(!KITS[kit].name.empty(), kit < icons.size() && icons[kit]->filled().width() > 20)
            << "KIT(" << kit << ", ...) of art/all/interface/ has to show " << KITS[kit].code;
}

TEST_F(Menu, aTutorialLeadsThroughTheUpgradesOfAKit) {
    enter<KitsWorld>();
    KitsWorld& kits = *as<KitsWorld>(NewGameScreen::screen->currentWorld);
    kits.tutController->createNewAllClassUpgradeTutorial(Purchaser::findIdOfStringCode("PURC_ENGINE1"), "Upgrades");
    // The money would pay for ten levels, so level 1 shows that the tutorial ends after a single
    // purchase.
    play({"money 1000", "follow 5"});
    EXPECT_EQ(kits.level, 1);
    EXPECT_FALSE(kits.tutController->hasActiveTutSprite());
}

TEST_F(Menu, aFingerThatStaysOnTheGlobeChoosesNoLanguage) {
    enter();
    play({MENU_TAB});
    const Point globe = menu().findButton("languages")->getMCWorldCoords();
    // The first tap opens the list, and the next ones fall on the same spot, some soon after and
    // some up to a second later. None of them may choose a language.
    for (const char* pause : {"wait .1", "wait .1", "wait .1", "wait .6", "wait 1"}) {
        tap(globe);
        play({pause});
    }
    EXPECT_EQ(PlayersAccount::account->getLangId(), 0);
    // Shows that the list is open and that a tap on a name does choose it.
    play({"tapon Deutsch"});
    EXPECT_NE(PlayersAccount::account->getLangId(), 0);
}

// A text that stayed behind in Chinese would lose its letters when Dutch is chosen.
TEST_F(Menu, everyLanguageIsSpokenAtOnceAndHasItsLetters) {
    enter();
    play({"pick 480 1400", MENU_TAB, "press languages"});
    for (int index = int(GameLanguage::gameLangsList.size()); index-- > 0;) {
        const std::string name(GameLanguage::gameLangsList[size_t(index)].name);
        play({"tapon " + name, "wait .1", "see Engine", "see Rotates connected cog"});
        EXPECT_EQ(index, PlayersAccount::account->getLangId()) << name;
        for (const auto& shown : puppet.shownTexts())
            for (std::string_view rest = shown.text; !rest.empty();) {
                // takeSymbol cuts one whole symbol off the front of rest, which is what moves the
                // loop on. Blanks and line breaks need no glyph.
                const std::string_view letter = Routines::takeSymbol(rest);
                EXPECT_TRUE(letter == " " || letter == "\n" || !FontsController::getGlyph(letter).isMissing)
                    << name << ": " << shown.text;
            }
    }
}

// The hand that holds the phone easily reaches the bar.
TEST_F(Menu, aThumbOnTheBarLeavesTheMachineInTheOtherHand) {
    enter();
    play({"pick 480 1400", "wait .5"});
    const VisibleWorld& view = *world().visualization;
    const Ref<Machine> engine = game().selectedMachine();
    const Point home = engine->position();
    // Taken before the drag, because the handle moves along with its machine.
    const Point handle = view.findInterfaceButtonOfSubCode("dragEntireObjectGroup")->getMCWorldCoords();
    play({"finger down" + words(handle), "finger move" + words(handle + Point{0, -200})});
    // Finger 1 taps the bar while finger 0 still holds the machine. If that tap ended the drag,
    // the engine would stop at 200 instead of 300.
    play({"finger down 500 30 1", "finger up 500 30 1", "finger move" + words(handle + Point{0, -300})});
    // The finger moves in screen pixels and the engine in units of the world, hence the zoom.
    EXPECT_NEAR(300, (home.y - engine->y()) * view.zoom(), 2);
}
