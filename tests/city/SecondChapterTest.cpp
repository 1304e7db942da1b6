// The city under a player's fingers.
#include <gtest/gtest.h>

#include "ingame/newcore/controllers/bonuses/MachineSpecialOffersController.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"
#include "ingame/newcore/descendants/machines/city/powerBuildings.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "screens/PlayedGame.h"

namespace {
// Added to a house's position, this gives the point to which a storey is carried.
constexpr Point ROOF{0, -142};

// Each test starts in world 7 on a fresh screen of 360 by 640, and the tests act through scripted
// commands, reading the world directly only to aim or to check.
class SecondChapter : public PlayedGame {
protected:
    void SetUp() override { play({"screen 360 640", "start", "world 7", "wait 2"}); }

    // Leaves two basic houses standing and plenty of money, so later purchases in a test cannot
    // fail for lack of it.
    void buildTwoHouses() {
        play({"veteran", "follow 6", "money 1e12", "wait 1", "slot PURC_UNFOLDBUILD_HOUSE",
              "slot PURC_UNFOLDBUILD_HOUSE", "wait 1"});
    }
};
}  // namespace

TEST_F(SecondChapter, theLessonsLeadFromTheSunToTheFirstStorey) {
    // The game is quit and started again in the middle of the lessons, and the hint about the
    // money box has to come back after it. The last steps then give money and follow the hints on
    // to the purchases checked below.
    play({"see Spin the sun: its light builds the houses", "follow 30 New world!", "follow 3", "press purchFromPlan 2",
          "follow 90 Tap the money box to transfer the money to the bank", "quit", "start", "world 7",
          "follow 10 Tap the money box to transfer the money to the bank",
          "follow 90 Don't forget to tap the money box to transfer the money to the bank", "follow 12", "money 60",
          "follow 20"});
    EXPECT_GT(world().factory->find<UnfoldingBasicHouse>()->upgradeLevel, 0);
    EXPECT_TRUE(world().factory->find<UnfoldingExpansionMoneyHouse>());
}

TEST_F(SecondChapter, signsStandWhereTheLanguageHasThem) {
    buildTwoHouses();
    MenuController::menu->runCommand("lang_fr");
    MenuController::menu->showNewUpgradePanel4Machine(*world().factory->find<UnfoldingBasicHouse>());
    // French puts a no-break space before the colon and the percent sign, so the expected text
    // must hold that character and not a plain space.
    play({"wait .5", "see Valeur des pièces, $\u00A0: 1"});
    play({"key back", "slot PURC_UNFOLDBUILD_HOUSE", "look 480 850 .3", "wait .5", "see 0.0\u00A0%"});
    // The language changes while the sign is in view, and the sign must follow without being
    // opened again. Turkish writes the percent sign before the number.
    MenuController::menu->runCommand("lang_tr");
    play({"wait .1", "see %0.0"});
}

TEST_F(SecondChapter, aStoreyIsCarriedToAnotherRoofAndSold) {
    buildTwoHouses();
    const std::vector houses = world().factory->findAll<UnfoldingBasicHouse>();
    play({"buy PURC_UNFOLDEXP_MONEY", "carry" + words(houses[0]->position() + ROOF), "press groupApprove 2", "wait 1"});
    const Ref<Dwelling> storey = world().factory->find<UnfoldingExpansionMoneyHouse>();
    ASSERT_TRUE(storey);
    play(
        {"pick" + words(storey->position() + Point{0, -150}), "carry" + words(houses[1]->position() + ROOF), "wait 1"});
    // Both ends of the move matter: the storey now rests on the second house, and its link to the
    // first is gone. A link left behind would tie it to two houses.
    EXPECT_EQ(storey->findMostBottomBuilding(), houses[1]);
    EXPECT_FALSE(storey->findConnectionWithMachine(houses[0]));
    play({"pick" + words(storey->position() + Point{0, -150}), "press sell 2", "wait 1"});
    // The sold storey is still read here, so the check is for its being queued for removal, not
    // for its absence.
    EXPECT_TRUE(storey->isQueued4Removal);
}

TEST_F(SecondChapter, aPlanetCatchesUpWithASunThatFliesOnWhileItIsPlaced) {
    buildTwoHouses();
    const Machine* sun = world().factory->find<MechanicalSun>();
    // The coordinates in a script are worked out before its first command runs. This position is
    // therefore the sun's before the long wait, and the next script reads it anew.
    play(
        {"slot PURC_SUNPROPELLER", "wait 31 .5", "look" + words(sun->position()) + " .7", "buy PURC_PLANET", "wait 1"});
    // The wait between carrying and approving lets the sun move away from the drop point. The
    // planet must therefore end at the sun's present position, not at the one it was carried to.
    play({"carry" + words(sun->position()), "wait 3", "press groupApprove 2", "wait 4"});
    ASSERT_TRUE(world().factory->find<MechanicalPlanet>());
    EXPECT_EQ(world().factory->find<MechanicalPlanet>()->position(), sun->position());
    EXPECT_EQ(sun->getOmegaCoefFromParams(), 1);
}

TEST_F(SecondChapter, aFingerCatchesTheLevelThatGoesRoundWithAPlanet) {
    play({"veteran", "money 1e12"});
    const Machine& sun = *world().factory->find<MechanicalSun>();
    for (int planet = 0; planet < 2; ++planet)
        play({"buy PURC_PLANET", "carry" + words(sun.position()), "press groupApprove 2"});
    play({"look" + words(sun.position()) + " .7", "wait 4"});
    for (const MechanicalPlanet* planet : world().factory->findAll<MechanicalPlanet>()) {
        const auto* level = world().momentaryButtonsController->findButtonOnMachine(planet, "newUpgradePanel");
        // This wait has a script of its own because the button moves with its planet. In one
        // script with the tap, the coordinates would be taken before the wait and the finger would
        // land where the button used to be.
        play({"wait 1"});
        play({"tap" + words(puppet.toPixels(level->getMCWorldCoords())), "wait 1"});
        // With two planets circling, the panel must belong to the one whose button was tapped. The
        // back key then closes it before the next tap.
        EXPECT_EQ(MenuController::menu->mchUpgrPanel->associatedMachine(), planet);
        play({"key back"});
    }
}

TEST_F(SecondChapter, aVeteranTravelsOnAndLeavesByTheBackKey) {
    // Goes on to world 4, then presses back until the game screen is gone, however many presses
    // that takes. The refusal of a further command shows that the game has really ended.
    play({"veteran", "world 4", "veteran", "key back"});
    while (NewGameScreen::screen) play({"key back"});
    EXPECT_EQ(puppet.perform("wait 1"), "the game has not started");
}

// The city offers no boosts by itself.
TEST_F(SecondChapter, aBoostIsTakenOverAMachineOrFromItsPanelAndWearsOff) {
    buildTwoHouses();
    const Point roof = world().factory->find<UnfoldingBasicHouse>()->position() + ROOF;
    play({"buy PURC_UNFOLDEXP_WINDMILL", "carry" + words(roof), "press groupApprove 2"});
    Machine& mill = *world().factory->find<UnfoldingExpansionWindmill>();
    mill.isBoostable = true;
    for (bool isSelected : {false, true}) {
        // Clearing the offers makes the second round earn a new one instead of using what the
        // first left. The first round takes the boost over the unselected mill, the second from
        // the panel of the selected one.
        world().machSpecController->clear();
        if (isSelected) play({"pick" + words(roof + Point{0, -120})});
        play({"wait 1.5", "press boost 2", "wait .5"});
        // Accepts 58 to 60, which fits a boost of 60 less the short wait after the press. Waiting
        // another 60 therefore outlasts it.
        EXPECT_NEAR(mill.boostTimeLeft, 59, 1);
        EXPECT_TRUE(world().machinesEffectsController.isShown(mill, MachineEffect::Boosted));
        play({"wait 60 .9"});
        EXPECT_FALSE(world().machinesEffectsController.isShown(mill, MachineEffect::Boosted));
    }
}
