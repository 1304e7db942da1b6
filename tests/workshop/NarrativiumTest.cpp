/*
 * Checks the portal, which banks narrativium for the next run, and the machine that spends a stock
 * of it on charges. Each test builds its own ProvingWorld, mostly sets phase, points or stock
 * directly, and judges what a step or a call makes of them. Buttons, looked up in the view by
 * their subcode, tell what the player may do at that moment.
 */
#include <gtest/gtest.h>

#include "ingame/ProvingWorld.h"
#include "ingame/newcore/descendants/connectors/workshop/boosterLinks.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortalAmplifier.h"
#include "ingame/newcore/gui/InterfaceButton.h"

namespace {
bool offers(Machine* machine, std::string_view subCode) {
    machine->createOnscreenButtons4PossibleActions();
    return machine->world().visualization->findInterfaceButtonOfSubCode(subCode);
}
}  // namespace

TEST(Portal, banksWhileItIsClosedAndOpensAMinuteSoonerForEachTap) {
    ProvingWorld place;
    auto* portal = place.put<ClassicPortal>({480, 800});
    place.begin();
    place.play(10.5, .1);
    // Ten whole cycles of .02 fit into 10.5 seconds. Later 60 taps take off a minute each, more
    // than the 59:49 that remain.
    EXPECT_NEAR(.2, place.world->narrativium4NextRun, 1e-9);
    EXPECT_EQ("Closed. Will open in 59:49\nNarrativium generation rate: 1.2 NPM\nAlready produced: 0.2",
              portal->buildInfoTextString());

    place.commands.select(portal);
    for (int i = 0; i < 60; ++i) ProvingWorld::tap(portal);
    EXPECT_NEAR(.2, portal->narrProduced, 1e-9);
    EXPECT_FALSE(place.view->findInterfaceButtonOfSubCode("enterPortal"));
    // The button comes with the next step, not with the last tap.
    place.play(.1, .1);
    EXPECT_TRUE(place.view->findInterfaceButtonOfSubCode("enterPortal"));

    auto* link = place.link<PortalAmplificationConn>(place.put<ClassicPortalAmplifier>({571, 766}), portal, 1);
    link->addBonusPoints(50);
    ProvingWorld::tap(portal);
    EXPECT_NEAR(.2 + .05, place.world->narrativium4NextRun, 1e-9);
    EXPECT_DOUBLE_EQ(49.5, link->bonusStored);
}

TEST(Portal, valuesAllCyclesOfAStepWithThePointsThatWereThereBeforeIt) {
    ProvingWorld place;
    auto* portal = place.put<ClassicPortal>({480, 800});
    auto* link = place.link<PortalAmplificationConn>(place.put<ClassicPortalAmplifier>({571, 766}), portal, 1);
    place.begin();
    link->addBonusPoints(900);
    portal->gatheredPhiInCurrentState = 200;
    place.play(.1);
    // A cycle brings .02 * (1 + 10) at 900 points, so 200 cycles bring 44; the wear of all 200 is
    // taken only afterwards.
    EXPECT_DOUBLE_EQ(200 * .01 * 2 * (1 + 10), place.world->narrativium4NextRun);
    EXPECT_DOUBLE_EQ(900 * std::pow(.99, 200), link->bonusStored);
}

TEST(NarrativiumMachine, asksTwiceAsMuchEachTimeUntilItIsEmptyAndStandsStill) {
    ProvingWorld place;
    auto* machine = place.put<ClassicNarrMachine>({480, 800});
    machine->setNarr(5);
    EXPECT_DOUBLE_EQ(std::log(6), machine->getOmegaCoefFromParams());
    // A stock of 5 pays 1 and then 2; doubling would ask 4 next, but only 2 are left, so the price
    // stops there.
    for (double price : {1, 2, 2}) {
        EXPECT_TRUE(offers(machine, "narrSpend"));
        EXPECT_EQ(price, machine->calcNarrPrice4NextCharge());
        machine->payForCharge(price);
    }
    EXPECT_FALSE(offers(machine, "narrSpend"));
    machine->numLitLamps = 1;
    EXPECT_EQ(4, machine->calcPowerOfNextBoost());

    // The stock is already empty, so this payment must not push it below zero; the coefficient is
    // then log(1 + 0) = 0.
    machine->payForCharge(2);  // a price that was set before the player watched a video
    EXPECT_EQ(0, machine->getOmegaCoefFromParams());
}

TEST(NarrativiumMachine, isLuckyWhileItsLampsCountTheFirstDigit) {
    ProvingWorld place;
    auto* machine = place.put<ClassicNarrMachine>({480, 800});
    // The edges are the powers of ten, where 1000 counts as 1 and 999.9 as 9, and numbers below
    // one: .4 counts as 0, not as 4.
    const std::tuple<double, int, double> cases[] = {{3456, 3, 3}, {3456, 2, 1}, {1000, 1, 3}, {999.9, 9, 3},
                                                     {1e15, 1, 3}, {.4, 4, 1},   {.4, 0, 3}};
    for (const auto& [stored, lit, power] : cases) {
        machine->setNarr(stored);
        machine->numLitLamps = lit;
        EXPECT_EQ(power, machine->calcPowerOfNextBoost()) << stored << " with " << lit;
    }
}
