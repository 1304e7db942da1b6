// What floats over machines: their buttons, the markers of planned ones, the labels of wheels.
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "gui/text/DrawnText.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyBox.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/RpmInformer.h"
#include "ingame/newcore/gui/SomethingNewInformer.h"

namespace {
// Each test puts machines down, sets the money with have(), lets time pass with play() and then
// looks at the buttons, either by sub code on one machine or by type among the children of the top
// layer.
class OverMachines : public testing::Test, protected ProvingWorld {
protected:
    // The corners reach from -3000 to 3000 on both axes, so the view can be led to x = 2000 but
    // not to 3100, which the marker test relies on.
    OverMachines() { world->setMaxShownRect({-3000, -3000, 3000, 3000}); }

    Machine* engine(Point at = {480, 800}) { return put<ClassicOldStyleEngine>({at.x, at.y}); }
    // With the upgrade window off and the button point reset, the offers gather around the
    // machine's own position, so tests can work out their places from `at`.
    Machine* plainEngine(Point at = {480, 800}) {  // without an upgrade window
        Machine* machine = engine(at);
        machine->isNewUpgradeSystem = false;
        machine->point4MomentaryButtons = {};
        return machine;
    }
    // The result is null when the machine has no such button, and several tests use it as a plain
    // yes or no.
    InterfaceButton* button(const Machine* machine, std::string_view subCode) const {
        return world->momentaryButtonsController->findButtonOnMachine(machine, subCode);
    }
    // Looks at direct children of the top layer only and returns plain pointers that own nothing.
    // Call it again after play() or a sale instead of keeping an old result.
    template <class T>
    std::vector<T*> shown() const {
        std::vector<T*> found;
        for (const Ref<DisplayObject>& child : view->getTopLayer()->children())
            if (T* one = as<T>(child)) found.push_back(one);
        return found;
    }
};
}  // namespace

TEST_F(OverMachines, theLevelAppearsAtATenthOfItsPriceAndLightsUpAtAllOfIt) {
    const Machine* machine = engine();
    const double price = machine->getNextUpgradePrice();
    // The order matters. At .09 of the price nothing may show, at .11 the button is faint, at the
    // full price it is bright. The last step takes the money away again, and a button that has
    // already appeared must fade back to .5 instead of vanishing.
    const struct { double share, alpha; } STEPS[] = {{.09, 0}, {.11, .5}, {1, .8}, {0, .5}};
    for (const auto& [share, alpha] : STEPS) {
        have(price * share);
        play(1.1);
        const InterfaceButton* level = button(machine, "newUpgradePanel");
        // A missing button counts as alpha 0, so the first step accepts both no button and an
        // invisible one.
        EXPECT_EQ(alpha, level ? level->alpha() : 0) << share;
    }
    have(price);
    // The money still covers the price here, so the mode alone must clear the button. Switching
    // back to 1 has to restore it at once, since no time is played before the check.
    world->setUpgradeButtonMode(0);
    play(1.1);
    EXPECT_TRUE(shown<SomethingNewInformer>().empty());
    world->setUpgradeButtonMode(1);
    EXPECT_TRUE(button(machine, "newUpgradePanel"));
}

TEST_F(OverMachines, noButtonCoversAnother) {
    // Two crowds, three engines within 25 units and two only 10 apart, so without corrections
    // their buttons would lie on one another.
    for (const double x : {-10, -20, 5, 480, 490}) engine({x, 800});
    have(1e9);
    play(1.1);
    const std::vector<SomethingNewInformer*> all = shown<SomethingNewInformer>();
    ASSERT_EQ(5u, all.size());
    for (const SomethingNewInformer* one : all)
        for (const SomethingNewInformer* other : all) {
            const Point apart = one->position() - other->position();
            // Buttons are compared as squares: it is enough to be apart on one axis. The factor
            // 1.8 instead of 2 tolerates a slight overlap at the rims.
            EXPECT_TRUE(one == other || std::max(std::abs(apart.x), std::abs(apart.y)) > 1.8 * InterfaceButton::RADIUS);
        }
}

TEST_F(OverMachines, aMachineThatWaitsForItsSetupAsksForNothingElse) {
    Machine* machine = engine();
    machine->hasSomething2DefineBeforeItCanWork = true;
    play(1.1);
    EXPECT_TRUE(button(machine, "quickSelect"));
    // The upgrade button is hidden but must still exist, as it is dereferenced here, while
    // quickSelect is really gone once the setup is done.
    EXPECT_FALSE(button(machine, "newUpgradePanel")->visible());
    machine->hasSomething2DefineBeforeItCanWork = false;
    play(1.1);
    EXPECT_FALSE(button(machine, "quickSelect"));
    EXPECT_TRUE(button(machine, "newUpgradePanel")->visible());
}

TEST_F(OverMachines, offersStandInARingAndGoWhenTheyAreTaken) {
    const Ref<Machine> machine = plainEngine();
    machine->isBoostable = true;
    have(machine->getNextUpgradePrice());
    play(1.1);
    // Two offers stand 35 to either side of the machine at x = 480, hence 445 and 515. When one is
    // taken, the other moves to the middle, (480, 800).
    EXPECT_NEAR(445, button(machine, "upgrade")->getMCWorldCoords().x, 1e-6);
    EXPECT_NEAR(515, button(machine, "boost")->getMCWorldCoords().x, 1e-6);
    EXPECT_FALSE(button(machine, "boostWithAds"));

    // Touching the button buys the level, removes the offer and rearranges the rest immediately,
    // without any play() in between.
    commands.react2MomentaryButtonTouch(button(machine, "upgrade"));
    EXPECT_EQ(1, machine->upgradeLevel);
    EXPECT_FALSE(button(machine, "upgrade"));
    EXPECT_EQ((Point{480, 800}), button(machine, "boost")->getMCWorldCoords());

    // A selected machine shows no floating offers; they return after the state goes back to
    // Normal.
    commands.select(machine);
    play(1.1);
    EXPECT_TRUE(shown<SomethingNewInformer>().empty());
    commands.try2ChangeState(GameState::Normal);
    play(1.1);
    EXPECT_TRUE(button(machine, "boost"));
    world->sellDraggedObjects({machine});
    play(1. / 60);
    EXPECT_TRUE(shown<SomethingNewInformer>().empty());
}

TEST_F(OverMachines, aBoostIsOfferedToOneMachineOnceInFiveMinutes) {
    for (double x : {200, 480, 760}) plainEngine({x, 800})->isBoostable = true;
    // Matches a machine if at least one of the bits in `action` is set, so two flags joined with |
    // ask for either.
    const auto offered = [&](uint32_t action) {
        std::vector<Machine*> all;
        for (Machine* machine : world->objects)
            if (machine->getPossibleActionFlagsNow() & action) all.push_back(machine);
        return all;
    };
    have(1e9);
    play(1.1);
    EXPECT_EQ(0u, offered(BOOST_WITH_ADS | UPGRADE_WITH_ADS).size());
    ASSERT_EQ(1u, offered(BOOST).size());
    commands.react2MomentaryButtonTouch(button(offered(BOOST)[0], "boost"));
    EXPECT_EQ(0u, offered(BOOST).size());
    // 290 seconds stay inside the five minutes and 15 more pass them. Then again just one of the
    // three machines may get the offer.
    play(290, .5);
    EXPECT_EQ(0u, offered(BOOST).size());
    play(15, .5);
    EXPECT_EQ(1u, offered(BOOST).size());
}

TEST_F(OverMachines, onlyThoseNearTheScreenGetButtons) {
    plainEngine({480, -150});
    plainEngine({1200, 800});
    const Machine* below = plainEngine({480, 1750});
    // Money for every upgrade, so that position alone decides who gets a button.
    have(1e9);
    play(1.1);
    const std::vector<SomethingNewInformer*> all = shown<SomethingNewInformer>();
    ASSERT_EQ(1u, all.size());
    EXPECT_EQ(below, all[0]->associatedMachine);
}

TEST_F(OverMachines, aLevelStandsAtItsPlaceAlsoBeyondTheEdge) {
    // 900 + 100 puts the button at x = 1000. It must stay there and not be pulled back inside,
    // unlike the slot markers, which stop at the edge.
    engine({900, 800})->point4MomentaryButtons = {100, 0};
    have(1e9);
    play(1.1);
    ASSERT_EQ(1u, shown<SomethingNewInformer>().size());
    EXPECT_EQ((Point{1000, 800}), shown<SomethingNewInformer>()[0]->position());
}

TEST_F(OverMachines, crowdedButtonsMakeRoomUpwardsFirst) {
    std::vector<Ref<SomethingNewInformer>> crowd;
    // The informers are made by hand and handed straight to the controller, so only its arithmetic
    // is tested. Earlier entries keep their place: 490 stays, 500 goes up by 70, and 510 finds the
    // upper place taken and goes right. The one at -50 has no neighbour and stays.
    for (double x : {490, 500, 510, -50}) crowd.push_back(make<SomethingNewInformer>(*engine({x, 800})));
    VisButtonsLocController({960, 1600}).updateInformersCoords2AvoidOverlapping(crowd);
    const Point OFFSETS[] = {{0, 0}, {0, -70}, {70, 0}, {0, 0}};
    for (size_t i = 0; i < crowd.size(); ++i) EXPECT_EQ(OFFSETS[i], crowd[i]->antiStackCorrection) << i;
}

TEST_F(OverMachines, aMarkerLeadsToASlotThatWasNotSeenLately) {
    for (const double x : {2000, 3100})  // the view never gets to the second
        put<PlannedMachineSlot>({x, 500, -100, -100, 200, 200, Purchaser::findIdOfStringCode("PURC_CLAS_COG31")});
    play(2.2);
    EXPECT_TRUE(shown<InterfaceButton>().empty());
    have(1e6);
    play(2.2);
    ASSERT_EQ(1u, shown<InterfaceButton>().size());
    // The slot at x = 2000 is off to the right, so its marker sits one radius inside the right
    // edge, at the slot's own height.
    EXPECT_EQ((Point{960 - InterfaceButton::RADIUS, 500}), shown<InterfaceButton>()[0]->position());

    shown<InterfaceButton>()[0]->runAttachedHandler();
    play(2.2);
    EXPECT_EQ((Point{2000, 500}), view->screenRectInWorld.center());
    // Back at the start the slot is out of view again, but it has just been seen, so no marker may
    // appear until the 1800 seconds below have passed.
    view->setNewCoords({});
    play(2.2);
    EXPECT_TRUE(shown<InterfaceButton>().empty());
    play(1800, .9);
    EXPECT_EQ(1u, shown<InterfaceButton>().size());
}

TEST_F(OverMachines, labelsTellTheTurnsOfWheelsAndTheirDirection) {
    put<ClassicMoneyBox>({600, 300});
    const Ref<Cogwheel> wheel = put<Cogwheel>({300, 300, 1, 1, 60});
    // PI radians a second is half a turn a second, which makes 30 turns a minute; the minus sign
    // must show as a mirrored first child.
    wheel->ownOmega = -PI;
    begin();
    play(1.1);
    EXPECT_TRUE(shown<RpmInformer>().empty());

    world->viewSettings.areSpeedLabelsShown = true;
    play(2.2);
    ASSERT_EQ(1u, shown<RpmInformer>().size());
    // This reference is used until the wheel is sold, so the label must be hidden and shown again,
    // not replaced, while the wheel is away.
    const RpmInformer& label = *shown<RpmInformer>()[0];
    EXPECT_EQ(wheel->position(), label.position());
    EXPECT_EQ(-1, label.child(0)->scaleX());
    EXPECT_NEAR(30, std::stod(as<DrawnText>(label.child(1))->getCurrentText()), .11);

    wheel->changePos({30'000, 300});
    // The speed doubles while the label is hidden. One frame after the return, the figure must
    // already have left the old 30; it need not have reached 60.
    wheel->ownOmega = -2 * PI;
    play(1.1);
    EXPECT_FALSE(label.visible());
    wheel->changePos({300, 300});
    play(1. / 60);
    EXPECT_TRUE(label.visible());
    EXPECT_GT(std::stod(as<DrawnText>(label.child(1))->getCurrentText()), 31) << "it came back with its old figure";

    world->sellDraggedObjects({wheel});
    play(1. / 60);
    EXPECT_TRUE(shown<RpmInformer>().empty());
}
