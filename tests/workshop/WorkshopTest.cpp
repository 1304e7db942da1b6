/*
 * Takes a newly begun workshop through purchases, sales, moves, restarts and reloads, then checks
 * what stands, what is linked and what the shop offers. The fixture makes the world, replaces the
 * account and begins the game before a test body runs. From there a test either buys through the
 * planned slots with money handed out for the purpose, or places machines and items at chosen
 * spots directly. What comes with time is checked after play, and load takes the numbers that save
 * has just returned.
 */
#include <gtest/gtest.h>

#include "ingame/Gift.h"
#include "ingame/ProvingWorld.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "ingame/spoiledSaves.h"
#include "managers/PlayersAccount.h"
#include "service/plane.h"

class ClassicVaporCollector;

namespace {
/// Flies in flocks: birds of one flock have the same state.
struct Bird : Machine {
    // Gluing merges machines into one, and a bird offers itself for that from birth.
    Bird() { isGlued = true; }
    bool canGlueMachine(const Machine* other) const override { return other->currentStateId == currentStateId; }
};
const Registered<Bird> bird(Unlisted{"Bird"});

// Slots are found by walking world->objects, so results come in the order in which the world holds
// them, and tests rely on that order.
class Workshop : public testing::Test, protected ProvingWorld {
protected:
    Workshop() : ProvingWorld(make<WorkshopWorld>()) {
        // The account is static and outlives a test. It is replaced before begin, so that the new
        // game does not start with what an earlier test left there.
        PlayersAccount::account = make<PlayersAccount>();
        begin();
    }

    // Without a code it returns every planned slot. The pointers are borrowed from the world, so
    // look slots up again after buying or removing one.
    std::vector<PlannedMachineSlot*> slots(std::string_view code = {}) const {
        std::vector<PlannedMachineSlot*> found;
        for (Machine* machine : world->objects)
            if (auto* slot = as<PlannedMachineSlot>(machine);
                slot && (code.empty() || slot->plannedPurchaseId == kit(code)))
                found.push_back(slot);
        return found;
    }
    // Slots are looked up afresh for every code, so a code given twice buys two slots, one after
    // the other. ASSERT_TRUE needs a function that returns void, and its failure leaves this
    // helper, not the calling test.
    void buySlots(std::initializer_list<std::string_view> codes) {
        for (std::string_view code : codes) {
            // Twice the price is more than enough. If no slot has the code, at(0) throws here,
            // before the unchecked [0] below is reached.
            world->fixMoneyEarnings(2 * slots(code).at(0)->getPrice());
            ASSERT_TRUE(slots(code)[0]->purchase()) << code;
        }
    }
    void remove(BasicGameObject* object) { world->sellDraggedObjects({object}); }

    // Looks at the direct children of the bottom layer and no deeper, so a drawing nested in
    // another one is not found.
    template <class T>
    std::vector<T*> drawings() const {
        std::vector<T*> found;
        for (const Ref<DisplayObject>& child : view->getBottomLayer()->children())
            if (T* drawing = as<T>(child)) found.push_back(drawing);
        return found;
    }
};
}  // namespace

TEST_F(Workshop, beginsOnOneScreenWithFourSlotsThatWaitForNothing) {
    EXPECT_EQ((Rect{0, 0, 960, 1600}), world->maxShownRect);
    EXPECT_EQ(2, world->calcObjectsOfType<ClassicCog>());
    EXPECT_EQ(10u, slots().size());
    std::vector<int> open;
    for (const PlannedMachineSlot* slot : slots())
        if (slot->canBUncovered()) open.push_back(slot->plannedPurchaseId);
    // The comparison includes the order, which is that of the slots in world->objects.
    EXPECT_EQ((std::vector{kit("PURC_CLAS_COG21"), kit("PURC_CLAS_INTEREST"), kit("PURC_CLAS_BOOST"),
                           kit("PURC_CLAS_VAPOR")}),
              open);
}

TEST_F(Workshop, opensWithItsThirdCogAndSellsCogsFromItsFourth) {
    buySlots({"PURC_CLAS_COG21"});
    play(1.1);
    // Ten screens are added on every side of the first one: -9600 is -10 * 960, -16'000 is -10 *
    // 1600, and 10 + 1 + 10 makes 21 screens each way.
    const Rect open = Rect::at(-9600, -16'000, 21 * 960, 21 * 1600);
    EXPECT_EQ(open, world->maxShownRect);
    EXPECT_FALSE(isInShop("PURC_CLAS_COG21"));

    buySlots({"PURC_CLAS_COG21"});
    play(1.1);
    EXPECT_TRUE(isInShop("PURC_CLAS_COG21"));
    EXPECT_FALSE(isInShop("PURC_CLAS_ENGINE"));
    const std::vector<ClassicCog*> cogs = factory->findAll<ClassicCog>();
    // Two missing systems would compare equal as well, so one has to exist before they are
    // compared.
    ASSERT_TRUE(cogs[1]->parentMechSystem);
    EXPECT_EQ(cogs[1]->parentMechSystem.get(), cogs[3]->parentMechSystem.get()) << "the planned cogs mesh";

    // The window gets another shape before the reload, so the area must come back as it was and
    // not be measured anew from the window.
    world->react2Resize({5000, 960});
    load(save());
    EXPECT_EQ(open, world->maxShownRect);
}

TEST_F(Workshop, sellsCogsAlsoToWhoeverHasSoldThePlannedOnes) {
    buySlots({"PURC_CLAS_COG21"});
    remove(factory->findAll<ClassicCog>().back());
    play(1.1);
    EXPECT_FALSE(isInShop("PURC_CLAS_COG21"));

    buySlots({"PURC_CLAS_COG21"});
    play(1.1);
    // Two cogs at the start, one bought and sold, one bought: three stand, yet the shop sells
    // cogs. What counts is that the planned ones were bought, not how many are left.
    EXPECT_EQ(3, world->calcObjectsOfType<ClassicCog>());
    EXPECT_TRUE(isInShop("PURC_CLAS_COG21"));
}

TEST_F(Workshop, fillsAFlatWindowWithoutGrowingAndFindsItsHomeThere) {
    // The window is 960 by 1600 here, so {480, 800} is its middle. After the resize to 5000 by 960
    // the middle is {2500, 480}, and the machine must be equally far from it.
    const Point fromMiddle = view->wrl2Screen(world->objects[0]->position()) - Point{480, 800};
    world->react2Resize({5000, 960});
    // Disturbs the zoom, so that the 1 expected after the load cannot be a leftover.
    view->changeScaleAround({}, 2);
    load(save());
    EXPECT_EQ(1, view->zoom());
    EXPECT_EQ(fromMiddle, view->wrl2Screen(world->objects[0]->position()) - (Point{2500, 480}));
    world->react2Resize({960, 1600});
    EXPECT_EQ((Rect{0, 0, 960, 1600}), world->getShownZone());
}

TEST_F(Workshop, makesRoomAroundMines) {
    world->setMaxShownRect({-5000, -5000, 5000, 5000});
    WorldTools::buy("PURC_CLAS_MINE", {4300, -4300});
    WorldTools::buy("PURC_CLAS_MINE", {4500, 4450});
    // The first mine is 700 from the top edge, which stays. The second is 500 from the right edge
    // and 550 from the bottom one, and both move out from 5000 to 5600.
    EXPECT_EQ((Rect{-5000, -5000, 5600, 5600}), world->maxShownRect);
}

// One engine is there before the collector and one comes after it, since the link has to be made
// from either side. The reload then must not add a second link.
TEST_F(Workshop, leadsTheSteamOfEveryEngineToTheCollectorOnce) {
    const Machine* early = WorldTools::buy("PURC_CLAS_ENGINE", {0, 2000});
    buySlots({"PURC_CLAS_VAPOR"});
    const Machine* late = WorldTools::buy("PURC_CLAS_ENGINE", {500, 2000});
    for (const Machine* engine : {early, late}) {
        ASSERT_EQ(1u, engine->outgoingConnections().size());
        EXPECT_EQ(classOf<ClassicVaporCollector>(), engine->outgoingConnections()[0]->obTo->myClass);
    }
    const int links = world->connections.size();
    load(save());
    EXPECT_EQ(links, world->connections.size());
}

TEST_F(Workshop, aMoneyMachineThatIsMovedKeepsOneWayForItsSteam) {
    buySlots({"PURC_CLAS_VAPOR"});
    const int links = world->connections.size();
    ASSERT_TRUE(commands.pickUp(world->objects[0]));
    commands.dropDraggedGroup();
    play(.1);
    EXPECT_EQ(links, world->connections.size());
}

TEST_F(Workshop, restartKeepsNarrativiumAndWhatThePlayerWasTold) {
    EXPECT_FALSE(world->getReward4Restart());
    const int machines = world->objects.size();
    const size_t shelves = drawings<WorkshopBasementVisual>().size();
    buySlots({"PURC_CLAS_INTEREST", "PURC_CLAS_PORTAL"});
    EXPECT_EQ(0u, world->buildRestartMessage().find("You have 1 Portals and they generated "));
    buySlots({"PURC_CLAS_PORTAL", "PURC_CLAS_PORTAL"});
    play(1.1);
    EXPECT_TRUE(isInShop("PURC_CLAS_PORTALAMPL"));
    world->narrativium4NextRun = 1500;
    world->trigCont->setParamOfId(10, 1);
    // The reward and the message are both worked out from narrativium4NextRun, so it is set first.
    // The text is compared up to "1.5", which leaves open what follows the number.
    EXPECT_EQ(18'000, world->getReward4Restart()->rewardVal1);
    EXPECT_EQ(0u, world->buildRestartMessage().find("You have 3 Portals and they generated 1.5"));

    world->doRestart();
    // The restart moves the amount into the machine of the new run and clears the counter, so the
    // same narrativium is not handed over twice.
    EXPECT_EQ(1500, factory->find<ClassicNarrMachine>()->narrativiumStored());
    EXPECT_EQ(0, world->narrativium4NextRun);
    EXPECT_EQ(1, world->trigCont->getParamOfId(10));
    // No planned cog has been bought in this test yet, so the wide area does not come from a third
    // cog here.
    EXPECT_EQ(21 * 960, world->maxShownRect.width());
    EXPECT_FALSE(isInShop("PURC_CLAS_PORTALAMPL"));

    buySlots({"PURC_CLAS_COG21", "PURC_CLAS_COG21"});
    const std::vector<ClassicCog*> cogs = factory->findAll<ClassicCog>();
    // Finds the cog of radius 60 through the projection. The result is dereferenced at once, so
    // there must be one.
    const ClassicCog* driven = *std::ranges::find(cogs, 60, [](const ClassicCog* cog) { return cog->getRadOfId(0); });
    for (const ClassicCog* cog : cogs) {
        EXPECT_EQ(driven->parentMechSystem, cog->parentMechSystem);
        const double bothRadii = driven->getRadOfId(0) + cog->getRadOfId(0);
        // Cogs may touch but not overlap: two of radius 60 need 120 between their centres. The
        // driven cog is left out, being at distance 0 from itself.
        EXPECT_FALSE(cog != driven &&
                     Routines::isDistBetweenPointsSmallerThan(driven->position(), cog->position(), bothRadii));
    }

    // The view is moved and scaled first, so that the second restart has to bring it home.
    view->setNewCoordsAndScale({3000, 3000}, .5);
    world->doRestart();
    EXPECT_EQ(machines, world->objects.size());
    EXPECT_EQ(shelves, drawings<WorkshopBasementVisual>().size());
    EXPECT_EQ((Rect{0, 0, 960, 1600}), view->screenRectInWorld);
}

TEST_F(Workshop, bracesEachCogAgainstTheNearestEarlierOnesThatStillStand) {
    for (ClassicCog* cog : factory->findAll<ClassicCog>()) remove(cog);
    EXPECT_TRUE(drawings<CogCenterScaffoldVisual>().empty());
    Machine* far = WorldTools::buy("PURC_CLAS_COG21", {5000, 4000});
    Machine* above = WorldTools::buy("PURC_CLAS_COG21", {4000, 3500});
    WorldTools::buy("PURC_CLAS_COG21", {4000, 4600});
    WorldTools::buy("PURC_CLAS_COG21", {4000, 4000});
    // Finds the scaffold by the exact place of the last cog and returns its beams in child order,
    // nearest cog first. 0 degrees points up, 90 right, 180 down and -90 left.
    const auto beamsOfLast = [this] {
        std::vector<long> degrees;
        for (const Sprite* scaffold : drawings<CogCenterScaffoldVisual>())
            if (scaffold->position() == Point{4000, 4000})
                for (const Ref<DisplayObject>& beam : scaffold->children())
                    degrees.push_back(std::lround(beam->rotation() * 180 / PI));
        return degrees;
    };
    // From {4000, 4000} it is 500 to the cog above, 600 to the one below and 1000 to the far one,
    // so the first two get the beams.
    EXPECT_EQ((std::vector{0L, 180L}), beamsOfLast());
    remove(above);
    // With the upper cog sold, the one below is nearest at 600, and the far one at 1000 takes the
    // second beam.
    EXPECT_EQ((std::vector{180L, 90L}), beamsOfLast());
    far->changePos({3700, 4000});
    world->onMachineSnapped2NewPosition(far);
    // The far cog now stands 300 to the left and comes first, before the one below at 600.
    EXPECT_EQ((std::vector{-90L, 180L}), beamsOfLast());
}

TEST_F(Workshop, givesOlderSavesTheSlotsThatCameLater) {
    // The places are noted before the slots are removed, as the restored ones must stand exactly
    // there.
    const Point beacon = slots("PURC_CLAS_BEACON")[0]->position(), stomper = slots("PURCH_CLAS_STAMP")[0]->position();
    for (bool isCollectorBought : {false, true}) {
        if (isCollectorBought) buySlots({"PURC_CLAS_VAPOR"});
        for (std::string_view code : {"PURC_CLAS_BEACON", "PURCH_CLAS_STAMP"}) remove(slots(code).at(0));
        // A save of 0.5.7 is new enough and gets nothing, while 0.5.6 gets both slots. The second
        // round removes what the first one restored.
        world->afterLoadFunctions("0.5.7");
        EXPECT_TRUE(slots("PURC_CLAS_BEACON").empty());
        world->afterLoadFunctions("0.5.6");
        EXPECT_EQ(beacon, slots("PURC_CLAS_BEACON").at(0)->position());
        EXPECT_EQ(isCollectorBought, slots("PURC_CLAS_BEACON")[0]->canBUncovered());
        EXPECT_EQ(stomper, slots("PURCH_CLAS_STAMP").at(0)->position());
        EXPECT_FALSE(slots("PURCH_CLAS_STAMP")[0]->canBUncovered());
    }
}

TEST_F(Workshop, paysOutAllButTenGiftsAfterALoad) {
    for (int i = 0; i < 13; ++i) put<SingleBonusMachine>({i, 0, REW_MORE_MONEY, i, 0});
    load(save());
    // Of thirteen gifts ten stay and three are paid out. The first, at x 0, is among those that
    // stay.
    EXPECT_EQ(10, world->calcObjectsOfType<SingleBonusMachine>());
    EXPECT_EQ(0, factory->find<SingleBonusMachine>()->x());
    EXPECT_GE(world->money, 300);
}

TEST_F(Workshop, takesGifts) {
    EXPECT_TRUE(world->processGiftObject({"", Gift::GIVE_STARTER_PACK}));
    EXPECT_TRUE(world->processGiftObject({"", Gift::COEF_MONEY, 3}));
    EXPECT_TRUE(world->processGiftObject({"", Gift::FREE_PURCHASE, 0, "PURC_CLAS_ENGINE"}));
    EXPECT_EQ(3000, world->money);
    EXPECT_EQ(3, row("PURC_CLAS_COG21").numFreeAvailable);
    EXPECT_EQ(2, row("PURC_CLAS_ENGINE").numFreeAvailable);
}

TEST_F(Workshop, gluesLikeMachinesWhereNobodySeesThem) {
    const std::pair<double, int> placesAndFlocks[] = {{500, 0}, {1050, 0}, {1100, 0}, {-200, 1}, {3000, 0}, {2000, 1}};
    for (const auto& [x, flock] : placesAndFlocks) put<Bird>({x, 500})->currentStateId = flock;
    world->glueMultipleObjects();
    std::vector<double> left;
    for (const Bird* one : factory->findAll<Bird>()) left.push_back(one->x());
    // The bird at 3000 joins its flock and the one at 2000 joins the one at -200. Those at 1050
    // and 1100 stay apart, though the screen ends at 960, so there is a margin around it.
    EXPECT_EQ((std::vector<double>{500, 1050, 1100, -200}), left);
}

TEST_F(Workshop, trimsThePoolOfCoinsAThousandAtATime) {
    std::vector<Coin*> coins;
    for (int i = 0; i < 2500; ++i) coins.push_back(put<Coin>({0, 0, 1, 1}));
    for (size_t i = 0; i < coins.size(); ++i)
        if (i != 1200) coins[i]->back2Pool();
    const Ref<Sprite> ofLastCoin = coins.back()->add(make<Sprite>());
    // Trimming goes from the end and stops at a coin in use. The first call leaves 1499, the
    // second gets as far as coin 1200, which keeps 1201 in the list, and the third can do no more.
    for (int left : {1499, 1201, 1201}) {
        world->glueMultipleObjects();
        EXPECT_EQ(left, world->items.size());
    }
    // The trimmed coin itself must not be touched any more, so its child, kept alive by this
    // reference, tells whether it is gone.
    EXPECT_FALSE(ofLastCoin->parent()) << "somebody still keeps it";
    // A new coin reuses a pooled one from before the coin in use.
    EXPECT_LT(put<Coin>({0, 0, 1, 1})->arId, 1200);
}

TEST_F(Workshop, withAllItsMachinesLoadsAsItWasSavedAndSurvivesAnyNumbers) {
    buySlots({"PURC_CLAS_COG21", "PURC_CLAS_INTEREST", "PURC_CLAS_BOOST", "PURC_CLAS_MINE", "PURC_CLAS_MINE",
              "PURC_CLAS_VAPOR", "PURC_CLAS_PUMP", "PURC_CLAS_PORTAL", "PURC_CLAS_BEACON", "PURCH_CLAS_STAMP"});
    play(20, .1);
    const std::vector<double> whole = save();
    const size_t shelves = drawings<WorkshopBasementVisual>().size();
    load(whole);
    // Compares how many numbers are saved, not their values.
    EXPECT_EQ(whole.size(), save().size());
    EXPECT_EQ(shelves, drawings<WorkshopBasementVisual>().size());
    expectToSurviveAnyNumbers(*this, 60, 12);
}
