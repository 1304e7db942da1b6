// The assembly line: a room for each money machine, trapdoors and doors towards the safe, and stompers on the way.
#include "stage/wishes/coal.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/descendants/connectors/ChainConnector.h"
#include "ingame/newcore/descendants/machines/assembly/BalloonPumper.h"
#include "ingame/newcore/descendants/machines/assembly/CoinRaiser.h"
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"
#include "ingame/newcore/descendants/machines/assembly/Portal.h"
#include "ingame/newcore/descendants/machines/assembly/ProducerOfCoin.h"
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"
#include "ingame/newcore/descendants/machines/assembly/ScoutBalloon.h"
#include "ingame/newcore/descendants/machines/assembly/buildings.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "platform/Clock.h"

namespace {
// Buildings are wished for at fixed distances from rooms that stand already, while the machines
// inside them and the towers go through judgeSpot. The trains keep the plan of the base class,
// with other directions and uses.
class MillWishes : public CoalWishes {
public:
    using CoalWishes::CoalWishes;

    void work() override {
        // The chains come first, so that Wishes::work, which reads the trains from the world
        // again, already finds the motors linked before it decides whether to spin.
        chainMotors();
        for (HoleInFloor* trapdoor : factory.findAll<HoleInFloor>())
            if (trapdoor->isClosed) Player::tap(trapdoor);  // a finger that missed a gremlin has shut it
        Wishes::work();
    }

    void tapWhatPays() override {
        // One tap a call, so the order is a ranking: an engine that has run down, then a balloon
        // worth catching, then a raiser or the portal.
        for (const Train& train : findTrains())
            for (Machine* engine : train.engines)
                if (engine->getOmegaCoefFromParams() == 0) return Player::tap(engine);
        for (ScoutBalloon* balloon : factory.findAll<ScoutBalloon>())
            if (balloon->isHomeward && balloon->draggedCoinVal > world.money / 1000 &&
                world.maxShownRect.contains(balloon->position()))
                return Player::tap(balloon);
        Machine* tapped = factory.find<Portal>();
        // Seven times in ten a raiser picked at random, otherwise the portal. The index stays
        // within the list only as long as the random number is below 1: .5 of three raisers gives
        // index 1.
        if (const std::vector raisers = findKindOf<CoinRaiser>(); !raisers.empty() && Chance::next() < .7)
            tapped = raisers[size_t(Chance::next() * double(raisers.size()))];
        if (tapped) Player::tap(tapped);
    }

    /// Any balloon that he sees coming home, once he knows what it is good for.
    Machine* findFullChest() const override {
        // Nothing has been earned from balloons until tapWhatPays has caught the first one, so
        // till then none is reported. From then on the load doesn't matter, but the balloon must
        // be on the part of the screen beside the menu.
        if (world.coinsStatsController->getEarningValOfType(Earning::TAPS_ON_BALLOONS) == 0) return nullptr;
        for (ScoutBalloon* balloon : factory.findAll<ScoutBalloon>())
            if (balloon->isHomeward && world.visualization->screenRectWoMenuInWorld.contains(balloon->position()))
                return balloon;
        return nullptr;
    }

private:
    // One room to the right and one storey up. As y grows downwards, the way down is -STOREY.y,
    // which is 372.
    static constexpr Point STOREY{830, -372};

    // Places are measured from here, so a room must stand before this is called.
    Point getFoot() const { return factory.find<BuildingRoom>()->position(); }

    template <class T>
    bool holds(const Machine* storey) const {
        return storey->findConnectedObjectOfType<T>(false, true);
    }

    // ---- what goes wherever there is room

    double findUseOfLevel(const Machine& machine) const override {
        return is<const ProducerOfCoin>(&machine) || is<const BalloonPumper>(&machine) ? VITAL
               : is<const CoinRaiser>(&machine) || is<const ReceiverOfCoins>(&machine)
                   ? GOOD
                   : CoalWishes::findUseOfLevel(machine);
    }

    double findUseOfKit(std::string_view kit) const override {
        static constexpr std::pair<std::string_view, double> USES[] = {{"PURC_STOMPER", GOOD},
                                                                       {"PURC_GLASS", GOOD},
                                                                       {"PURC_BALLOONPUMP", VITAL},
                                                                       {"PURC_ELECTRICGEN", VITAL},
                                                                       {"PURC_PORTAL", GOOD}};
        // One teleporter is enough, and at most three towers are wanted.
        if (kit == "PURC_TELEPORT") return factory.find<CoinTeleporter>() ? NONE : SOME;
        if (kit == "PURC_TOWER") return world.calcObjectsOfType<BuildingTower>() < 3 ? VITAL : NONE;
        const auto known = std::ranges::find(USES, kit, [](const auto& use) { return use.first; });
        // Rooms, cellars, trapdoors and the like are not in the table and get NONE, so that
        // wishForKits leaves them alone; wishForMore asks for them with a place.
        return known == std::end(USES) ? NONE : known->second;
    }

    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override {
        const Point fromFoot = spot.at - getFoot();
        // More than one storey below the foot.
        const bool isBelowSafe = fromFoot.y > -STOREY.y;
        // The depth itself is the score, so the portal goes as far down as it can.
        if (kit == "PURC_PORTAL") return isBelowSafe ? fromFoot.y : Player::NEVER;
        // Towers keep at least 1494 to the right of the foot and rise no more than 100 above it,
        // which leaves room for the side room and the balconies.
        if (kit == "PURC_TOWER" && (fromFoot.y < -100 || fromFoot.x < 1.8 * STOREY.x)) return Player::NEVER;
        if (kit == "PURC_STOMPER" || kit == "PURC_GLASS" || kit == "PURC_TELEPORT") {
            const Machine* const storey = spot.on ? spot.on->hostMachine() : nullptr;
            // The receiver is looked up only for spots below the foot; for those it has to exist.
            const bool isBehindSafe = fromFoot.y > 0 && spot.at.x < factory.find<ReceiverOfCoins>()->x();
            // The spot must hang on a storey, within 320 of its middle. A room without a money
            // machine is refused as well, since no coins start there; balconies and other storeys
            // are spared that test.
            if (!storey || std::abs(spot.at.x - storey->x()) > 320 || isBelowSafe || isBehindSafe ||
                (is<const BuildingRoom>(storey) && !holds<ProducerOfCoin>(storey)))
                return Player::NEVER;
        }
        // What has passed is judged as in any world: inside the shown zone, many links, near home.
        return Wishes::judgeSpot(kit, spot);
    }

    void setUp(Machine& placed) override {
        CoalWishes::setUp(placed);
        // Coins come out 200 to the right of the foot and 120 below it.
        if (auto* teleporter = as<CoinTeleporter>(&placed)) teleporter->setOutCoords(getFoot() + Point{200, 120});
        if (auto* door = as<DoorBetweenRooms>(&placed)) Player::tap(door);  // so that it leads towards the first room
    }

    // ---- the building: a stack of rooms with their balconies on the right, one room beside it, and cellars below

    void wishForMore() override {
        CoalWishes::wishForMore();
        constexpr size_t SIDE_ROOM = 3;
        // The rules below go by index and so count on the rooms coming in the order in which they
        // were built.
        const std::vector rooms = factory.findAll<BuildingRoom>();
        const std::vector cellars = factory.findAll<BuildingCellar>();
        if (rooms.empty() || cellars.empty()) return;  // in the scrapyard
        const auto wishAt = [this](std::string_view kit, double use, const Machine* storey, Point way) {
            wishForKit(kit, use, storey, Player::Places{storey->position() + way});
        };
        // The first three rooms form the stack, the fourth goes beside the lowest, and later ones
        // go on top again: the topmost is found by its y, so the side room does not disturb the
        // stack.
        if (rooms.size() == SIDE_ROOM)
            wishAt("PURC_ROOM", GOOD, rooms[0], {STOREY.x, 0});
        else
            wishAt("PURC_ROOM", GOOD, std::ranges::min(rooms, {}, &Machine::y), {0, STOREY.y});
        // The next cellar must have its middle inside the world: with the last at 372 and the
        // bottom at 800 one more fits at 744, but none at 1116.
        if (cellars.back()->y() - STOREY.y < world.maxShownRect.bottom)
            wishAt("PURC_CELLAR", SOME, cellars.back(), {0, -STOREY.y});

        // The room at index 0 gets nothing here. The others get their trapdoor first, and only
        // then the money machine and the balcony, so that coins have a way down before any are
        // made.
        for (size_t i = 1; i < rooms.size(); ++i) {
            if (i == SIDE_ROOM) {
                // Half a room to the left is the wall shared with the first room, 415 from both
                // middles.
                if (!factory.find<DoorBetweenRooms>()) wishAt("PURC_DOOR", VITAL, rooms[i], {-STOREY.x / 2, -30});
            } else if (!holds<HoleInFloor>(rooms[i])) {
                // Odd rooms have the hole on the left, even ones on the right, each 330 from the
                // middle.
                wishAt("PURC_HOLE", VITAL, rooms[i], {i % 2 ? -330. : 330., -30});
            } else {
                if (!holds<ProducerOfCoin>(rooms[i])) wishAt("PURCH_MONEYPRODUCER", VITAL, rooms[i], {-200, -30});
                if (!holds<BuildingBalcony>(rooms[i])) wishAt("PURC_BALCONY", GOOD, rooms[i], {STOREY.x / 2, -30});
            }
        }
    }

    // ---- trains

    std::string_view chooseEngine() const override { return "PURC_WINDUPENG"; }

    std::vector<Train> planTrains() const override {
        std::vector<Train> all = Wishes::planTrains();
        for (Train& train : all) {
            // The trains are changed in place, so the first one is known by its address.
            const bool isOnTheRight = &train == &all[0] || is<BalloonPumper>(train.driven);
            train.use = isOnTheRight ? VITAL : GOOD;
            train.heading = isOnTheRight ? PI / 2 : -PI / 2;
        }
        return all;
    }

    /// Motors that need no winding have a cog of their own. The first is chained to the end of the first train, etc.
    void chainMotors() {
        const std::vector<Train> trains = findTrains();
        size_t next = 0;
        for (const Machine* motor : findKindOf<Machine>()) {
            // Machines without a purchase code would yield no cogs of their own, and each train
            // receives its motor by its place in the list.
            if (motor->ownOmega == 0 || motor->purchaseCode == 0 || next == trains.size()) continue;
            for (Cogwheel* cog : findOwnCogs(motor)) leadChain(cog, trains[next++].last);
        }
    }

    void leadChain(Cogwheel* from, const Cogwheel* to) {
        Connection* const old = from->findOutgoingConnectionOfType<ChainConnector>();
        // Called every second, so a chain that already leads to the right cog must be left as it
        // is. The end of a train changes whenever it grows, and then the old chain is removed
        // before the new one is made.
        if (old && old->obTo == to) return;
        if (old) old->prepare4Removal();
        world.factory->link<ChainConnector>(from, to);
        world.react2NewLayout({from});
    }
};

const RegisteredWishes<MillWishes> millWishes(1);
}  // namespace
