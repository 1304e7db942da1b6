// What a finger can do to a machine, done to one machine from every row of every shop.
#include <numeric>

#include "EveryWorld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/NewMachineUpgradePanel.h"
#include "ingame/newcore/messages/Messages.h"
#include "service/plane.h"
#include "stage/Player.h"

namespace {
// The tools of a test that has nothing but a finger: they find a spot where a machine can be
// touched, bring it into view, hold it, and then drag, upgrade or sell it through the buttons.
// Most of them look for places or buttons anew after each wait, because machines fly, the view
// moves and buttons hop, so a point found earlier may mean something else by now.
class EveryMachine : public EveryWorld {
protected:
    static MenuCommandsPerformer& commands() { return *MenuCommandsPerformer::self; }
    static VisibleWorld& view() { return *world().visualization; }
    // The average may fall into a gap where the machine is covered, so the nearest real place is
    // taken: of 0, 15 and 90 on a line the average is 35 and the answer 15. The list must not be
    // empty, which callers check first.
    static Point findMiddlemost(const std::vector<Point>& places) {
        const Point middle = std::reduce(places.begin(), places.end()) * (1. / double(places.size()));
        return std::ranges::min(places, {}, [=](Point at) { return Routines::getDistBetweenPoints(at, middle); });
    }

    /// Where a long tap means this machine, and none that lies over it.
    static std::vector<Point> findPlacesToHold(Machine& machine) {
        const Rect area = machine.getBoundsOfBiggestPart().joined(Rect{-450, -450, 450, 450} + machine.position());
        std::vector<Point> places;
        for (double x = area.left; x <= area.right; x += 15)
            for (double y = area.top; y <= area.bottom; y += 15)
                if (machine.isPointInLongTapReactingRect({x, y}) && world().getShownZone().contains(Point{x, y}) &&
                    world().findMachineAtLongTapAtCoords({x, y}) == &machine)
                    places.push_back({x, y});
        return places;
    }

    /// The machine of this kit that lies most in the open; of equals the newest, which bears the least.
    static Machine* findOne(int kit) {
        Machine* found = nullptr;
        size_t most = 0;
        for (Machine* machine : world().objects) {
            if (machine->purchaseCode == 0 || Purchaser::getKitOfPurchase(machine->purchaseCode) != kit ||
                machine != machine->getMainMachineInPurchase() || machine->isQueued4Removal)
                continue;
            if (const size_t open = findPlacesToHold(*machine).size(); open >= most) {
                most = open;
                found = machine;
            }
        }
        return found;
    }

    /// What the player of the stage leaves out, for its price or its lock, goes wherever it fits.
    void buyTheRest(Player& player) {
        // The planned slots of all rows are tried first, so a machine placed freely in the second
        // round cannot take a slot from one that has yet to come. A slot that fails is passed over
        // and the row comes up again.
        for (const bool isPlanned : {true, false})
            for (const Ref<PurchaseParam>& row : world().shop->purchaseParams) {
                if (row->isUpgradePurchase || findOne(row->codeInPurchaser)) continue;
                // Unlocked and paid for just before the attempt, so neither lock nor price can be
                // what stops it.
                world().shop->trigUnlockPurchase(row->codeInPurchaser, 0);
                world().fixMoneyEarnings(row->getMachineCurrentPrice());
                if (isPlanned)
                    puppet.perform("slot " + std::string(row->textCodeInPurchaser));
                else
                    player.place(row->textCodeInPurchaser, [](const Player::Spot& spot) { return spot.links; });
            }
    }

    void growAllRows() {
        grow();
        // The same number serves as length and as step, so the player's waits pass in a single
        // step.
        Player player(world(), [this](double seconds) { play({"wait" + words({seconds, seconds})}); });
        player.stayAway(86'400);  // for what has to be dug or discovered
        buyTheRest(player);       // while there is room
        play({"money 1e11", "spend", "wait 5 .25"});
        // Visits again only those rows that still have no machine, as findOne passes over the
        // others.
        buyTheRest(player);
    }

    // Leaves any earlier selection first, then moves the view and gives it time to arrive, and
    // clears away at last what could have turned up meanwhile.
    void comeTo(Point place) {
        commands().cancelCurrentGameState();
        play({"look" + words(place) + " .8", "wait 1.5 .3"});
        world().bonusSpritesController->resetAll();  // a visitor would catch the finger
        Messages::clear();
    }

    // Takes a point of the world, but tests on the screen: the point itself and four more, 12 to
    // each side, must be free of buttons and the point must lie clear of the menu.
    static bool isOutOfReach(Point at) {
        const auto isButton = [=](Point slip) {  // they hop, and make way for each other
            return as<const InterfaceButton>(NewGameScreen::screen->hitTest(view().wrl2Screen(at) + slip)) != nullptr;
        };
        const Point slips[] = {{}, {-12, 0}, {12, 0}, {0, -12}, {0, 12}};
        return !view().screenRectWoMenuInWorld.contains(at) || std::ranges::any_of(slips, isButton);
    }

    /// Holds it as near to its middle as the buttons allow. A machine that flies may have to come into the open first;
    /// then the finger rests where it will be in half a second, unless it turns aside.
    void select(Machine& machine) {
        const auto findItself = [&machine] { return machine.position() + machine.eftRect.center(); };
        for (int patience = 20; patience > 0 && commands().selectedMachine() != &machine; --patience) {
            play({"wait .3 .3"});
            std::vector<Point> places = findPlacesToHold(machine);
            // Nothing to hold just now; the wait at the head of the loop gives it another chance,
            // up to twenty times.
            if (places.empty()) continue;
            comeTo(findMiddlemost(places));
            const Point before = findItself();
            play({"wait .5"});
            // How far it moved in half a second is how far ahead the finger aims: if it went 40 to
            // the right, the finger goes down 40 to the right of the place found now. For a
            // machine at rest this is zero.
            const Point way = findItself() - before;
            places = findPlacesToHold(machine);
            std::erase_if(places, isOutOfReach);
            if (places.empty()) continue;
            puppet.perform("pick" + words(findMiddlemost(places) + way));
            play({"wait .6 .3"});
        }
        // A failure here leaves only this method, the calling test goes on with its next step.
        ASSERT_EQ(&machine, commands().selectedMachine())
            << "no finger can hold it: its buttons may lie on it (unModifiedPoint4MomentaryButtons)";
    }

    void moveAwayAndBack(Machine& machine, const InterfaceButton& handle) {
        const Point home = machine.position();
        const auto isLinked = [&] {
            return !machine.incomingConnections().empty() || !machine.outgoingConnections().empty();
        };
        const bool wasLinked = isLinked();
        const Point grip = handle.getMCWorldCoords();
        // Sideways into the roomier half, so that the finger stays on the screen, and upwards: 180
        // and 100 together make a way of about 206.
        const Point away = grip + Point{grip.x > view().screenSize().x / 2 ? -180. : 180., -100};
        play({"finger down" + words(puppet.toPixels(grip)), "finger move" + words(puppet.toPixels(away))});
        EXPECT_GT(Routines::getDistBetweenPoints(home, machine.position()), 200);
        play({"finger up" + words(puppet.toPixels(away)), "wait .1"});
        // Back to where it stood, give or take 30. The machine must have links again if it had
        // some before; which ones they are is not compared.
        play({"carry" + words(home)});
        EXPECT_EQ(GameState::MachineWithButtons, commands().stateCode()) << "it hangs";
        EXPECT_LT(Routines::getDistBetweenPoints(home, machine.position()), 30);
        EXPECT_EQ(wasLinked, isLinked());
    }

    void tapLevel(const Machine& machine, int times) {
        comeTo(machine.position() + machine.point4MomentaryButtons);
        // Held by reference so it outlives the waits, and asked for its position before each tap,
        // since it may move in between.
        const Ref<InterfaceButton> button =
            world().momentaryButtonsController->findButtonOnMachine(&machine, "newUpgradePanel");
        ASSERT_TRUE(button);
        for (; times > 0; --times) {
            tap(puppet.toPixels(button->getMCWorldCoords()));
            play({"wait .6 .3"});
        }
    }

    void upgrade(Machine& machine) {
        const int level = machine.upgradeLevel;
        // With the new system one tap on the level opens a window, whose first button upgrades and
        // which must be closed again, or it would lie over the next machine. Otherwise the machine
        // has to be selected to show its button.
        if (machine.isNewUpgradeSystem) {
            tapLevel(machine, 1);
            const NewMachineUpgradePanel& window = *MenuController::menu->mchUpgrPanel;
            ASSERT_EQ(&machine, window.associatedMachine());
            tap(puppet.toPixels(window.getFirstUpgradeButtonOnMenuScreenCoords()));
            play({"key back"});
        } else {
            select(machine);
            play({"press upgrade 2"});
        }
        EXPECT_GT(machine.upgradeLevel, level);
    }

    // Counts equal codes separately, so losing one of two machines from the same purchase is
    // noticed. Those with code 0 were not bought and are left out.
    static std::multiset<uint32_t> listPurchases() {
        std::multiset<uint32_t> codes;
        for (const Machine* machine : world().objects)
            if (machine->purchaseCode != 0) codes.insert(machine->purchaseCode);
        return codes;
    }
};
}  // namespace

TEST_P(EveryMachine, isSelectedMovedUpgradedAndSoldByAFinger) {
    growAllRows();
    // References keep a sold machine alive, so that its removal flag can still be read after the
    // sale.
    std::vector<Ref<Machine>> selectable;
    int covered = 0, moved = 0, upgraded = 0, sold = 0;
    for (const Ref<PurchaseParam>& row : world().shop->purchaseParams) {
        SCOPED_TRACE(row->textCodeInPurchaser);
        const Ref<Machine> machine = findOne(row->codeInPurchaser);
        if (!machine) continue;
        // Can be held in principle, but lies under others everywhere. It is counted and stays out
        // of the sale.
        if (machine->canReact2LongTap() && findPlacesToHold(*machine).empty()) {
            ++covered;
        } else if (machine->canReact2LongTap()) {
            select(*selectable.emplace_back(machine));
            if (const InterfaceButton* handle = view().findInterfaceButtonOfSubCode("dragEntireObjectGroup")) {
                moveAwayAndBack(*machine, *handle);
                ++moved;
            }
        } else {
            selectable.push_back(machine);
        }
        if (const double price = machine->getNextUpgradePrice();
            price > 0 && !machine->hasSomething2DefineBeforeItCanWork) {
            // Twice the price, so that lack of money cannot be why an upgrade fails.
            world().fixMoneyEarnings(2 * price);
            if (machine->isNewUpgradeSystem || machine->getPossibleActionFlagsNow(true) & UPGRADE) {
                upgrade(*machine);
                ++upgraded;
            }
        }
    }
    // Sold in the reverse order of the shop. A sale may take other machines along, so each is
    // checked again before its turn.
    std::ranges::reverse(selectable);
    for (const Ref<Machine>& machine : selectable) {
        if (machine->isQueued4Removal || !machine->isSellable()) continue;
        SCOPED_TRACE(machine->myClass->name);
        // One that cannot be held is selected by a second tap on its level.
        machine->canReact2LongTap() ? select(*machine) : tapLevel(*machine, 2);
        play({"press sell 2"});
        EXPECT_TRUE(machine->isQueued4Removal);
        ++sold;
    }
    EXPECT_LE(covered, 1);  // the player of the stage does not mind building in front of a door
    EXPECT_GT(std::min(moved, sold), 0);
    // Upgrades must have happened exactly when the shop has a row for them, so a world where they
    // silently stop working is noticed, too.
    EXPECT_EQ(upgraded > 0, std::ranges::any_of(world().shop->purchaseParams,
                                                [](const Ref<PurchaseParam>& row) { return row->isUpgradePurchase; }));
    // Lets go of the sold machines before the world runs on and is quit.
    selectable.clear();

    // A sale only queues the machine for removal, so time has to pass before the rest is listed.
    play({"wait 10 .25"});
    const std::multiset<uint32_t> left = listPurchases();
    play({"quit", "start", "world " + std::to_string(GetParam()), "wait 5 .25"});
    EXPECT_FALSE(world().loadController->hasFailed());
    // All that was left must be there again, equal codes as often as before; additional machines
    // are allowed. The sets are sorted, as this comparison needs.
    EXPECT_TRUE(std::ranges::includes(listPurchases(), left));
}

// Makes one test for each built world, named after its parameter, which therefore has to print as
// a valid and unique test name.
INSTANTIATE_TEST_SUITE_P(, EveryMachine, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
