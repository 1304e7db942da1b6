// The workshop: a long train behind the money machine, then ore, and all that speeds it on its way. He never
// restarts: that would only cost him the narrativium that opens the other worlds.
#include "stage/Wishes.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/descendants/machines/workshop/Booster4ClassicPump.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicBalloon.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicMoneyMachine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortal.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicPortalAmplifier.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicTrackUpgrader.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/descendants/machines/workshop/ElectricFieldGenerator4Hammers.h"
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"
#include "ingame/newcore/descendants/machines/workshop/WagonsAccelerator.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"

namespace {
// Decides what is worth buying in a workshop world and which machines get a train of engines. The
// findUseOf methods grade slots, levels and kits, wishForMore() turns free pins and empty places
// into wishes with exact positions, and planTrains() lists what the engines are to drive. Ore
// links them: findJams() compares the ore lying outside each mine with what its wagons carry, and
// findUseOfOre() lowers the worth of more ore while a jam lies in the way. The class adds no state
// of its own, so each answer is worked out afresh from the machines that stand there now.
class WorkshopWishes : public Wishes {
public:
    using Wishes::Wishes;

    void work() override {
        // The reward is built from the gift itself, so it has to be received before the gift is
        // sold. One gift is handled in a call.
        if (const Ref<SingleBonusMachine> gift = factory.find<SingleBonusMachine>()) {
            world.receiveReward(gift->buildAssociatedReward());
            world.sellDraggedObjects({gift});
        }
        // The wheel is spun by hand only until there is an engine of this type to do it.
        if (!factory.find<ClassicOldStyleEngine>()) player.spin(findWheel());
    }

    // At most one thing is tapped in a call, and the order of the checks is the priority: a coin
    // on a money track, a balloon on its way home, a closed portal, and last the mine.
    void tapWhatPays() override {
        for (ItemTransported* coin : world.items)
            if (!coin->isPooled() && is<ClassicMoneyTrack>(coin->getMoverObject())) return Player::tap(coin);
        // A balloon must carry more than a thousandth of the money at hand. With 50,000 in the
        // purse, one that carries 50 is passed over.
        for (ClassicBalloon* balloon : factory.findAll<ClassicBalloon>())
            if (balloon->phase() == ClassicBalloon::HOMEWARD && balloon->draggedCoinVal > world.money / 1000)
                return Player::tap(balloon);
        if (auto* portal = factory.find<ClassicPortal>(); portal && portal->isClosed) return Player::tap(portal);
        if (ClassicMine* mine = factory.find<ClassicMine>()) Player::tap(mine);
    }

private:
    using Generator = ElectricFieldGenerator4Hammers;

    /// The mines whose wagons do not keep up.
    std::vector<ClassicMine*> findJams() const {
        // The loads of all wagons are summed under the mine they start from. A mine without wagons
        // is given 0 when it is looked up below, so the smallest amount of ore outside makes it a
        // jam.
        std::map<const ClassicMine*, double> loads;
        for (const ClassicWagon* wagon : factory.findAll<ClassicWagon>())
            loads[wagon->getObFrom()] += wagon->getOutputCoefFromParams();
        std::vector mines = factory.findAll<ClassicMine>();
        // Three full loads may wait before it counts as a jam. With wagons of 10 and 20 the mine
        // stays in the list once more than 90 lies outside. The order of the mines is kept, which
        // the choice of a wagon in findUseOfLevel() builds on.
        std::erase_if(mines, [&](const ClassicMine* mine) { return mine->oreOutside <= 3 * loads[mine]; });
        return mines;
    }
    bool isOrePiledUp(const ClassicMine* mine) const { return std::ranges::count(findJams(), mine) > 0; }

    /// More ore is of use only while the wagons between this mine and the booster keep up.
    double findUseOfOre(const ClassicMine* mine = nullptr) const {
        // A jam counts if it is at this mine or further to the right, so with one at x = 500 a
        // mine at 300 gets LITTLE and one at 800 gets GOOD. Without a mine, a jam anywhere counts.
        for (const ClassicMine* jam : findJams())
            if (!mine || jam->x() >= mine->x()) return LITTLE;
        return GOOD;
    }

    // The two cogs of a generator turn together only when they belong to one mechanical system.
    // Both are read by index, so the generator must have at least two.
    static bool isBridged(const Generator* generator) {
        const std::vector own = findOwnCogs(generator);
        return own[0]->parentMechSystem == own[1]->parentMechSystem;
    }

    double findUseOfSlot(std::string_view kit, const PlannedMachineSlot& slot) const override {
        // This check comes before the kit is looked at, so a slot whose class is the slot class
        // itself is VITAL whatever the kit.
        if (slot.myClass == classOf<PlannedMachineSlot>()) return VITAL;
        return kit == "PURC_CLAS_MINE" ? findUseOfOre() : SOME;
    }

    double findUseOfLevel(const Machine& machine) const override {
        if (is<const ClassicMoneyMachine>(&machine)) return VITAL;
        if (is<const ClassicTrackUpgrader>(&machine)) return GOOD;
        // The first level of a mine goes before its ore is weighed at all. Later levels are worth
        // half of what more ore is worth, but no less than SOME when this very mine has a pile,
        // because the added wagons help to clear it.
        if (const auto* mine = as<const ClassicMine>(&machine))  // its levels bring wagons too
            return mine->upgradeLevel == 0 ? VITAL : std::max(findUseOfOre(mine) / 2, isOrePiledUp(mine) ? SOME : 0);
        // Only the wagons of the first jammed mine are VITAL, so the money goes to one jam at a
        // time. Other wagons stay far down the list.
        if (const auto* wagon = as<const ClassicWagon>(&machine)) {
            const std::vector jams = findJams();
            return !jams.empty() && jams[0] == wagon->getObFrom() ? VITAL : LITTLE / 10;
        }
        // The condition joins both tests before the choice is made: a cog engine drops to LITTLE
        // only once there is a mine, and SOME holds for whatever else gets here.
        return is<const CogEngine>(&machine) && factory.find<ClassicMine>() ? LITTLE : SOME;
    }

    double findUseOfKit(std::string_view) const override { return NONE; }  // each has its seat

    void wishForMore() override {
        static constexpr struct {
            ConnectionType pin;
            std::string_view kit;
            double use;  // 0: that of the ore
        } SEATS[] = {{CONN_CLAS_HAMMER_SLOT, "PURC_CLAS_HAM", 0},
                     {CONN_WAGONBOOSTERPOSITION, "PURC_CLAS_WAGACCELERATOR", GOOD},
                     {CONN_PUMPATTACHBOOSTER, "PURC_CLAS_PUMPBOOSTER", LITTLE},
                     {CONN_PORTALAMPLIFIER, "PURC_CLAS_PORTALAMPL", SOME},
                     {CONN_COALFUELBASE, "PURC_CLAS_FUELER", LITTLE}};
        // A pin is wished for while it is free and is not the basement side of its connection, and
        // the kit goes to the outer point of the pin. If the machine is no mine, the cast gives
        // null and findUseOfOre() then looks at jams everywhere.
        for (Machine* machine : world.objects)
            for (const auto& seat : SEATS)
                for (const Ref<ConnectorPin>& pin : machine->connectionPins())
                    if (pin->connectionType == seat.pin && pin->available4Connections && !pin->isBasementWhenConnected)
                        wishForKit(seat.kit, seat.use > 0 ? seat.use : findUseOfOre(as<ClassicMine>(machine)), machine,
                                   Player::Places{pin->outer()});

        // A generator over each mine, high and low in turn, so that their fields overlap. A large wheel just spans
        // the two cogs of a generator.
        const std::vector mines = factory.findAll<ClassicMine>();
        const std::vector generators = factory.findAll<Generator>();
        // The number of generators serves as the index of the next mine, so one generator is
        // wished for at a time. With two generators and three mines, next is 2, which is even, and
        // the third mine gets its generator 165 above it; an odd index means 425.
        if (const size_t next = generators.size(); next < mines.size()) {
            Player::Places above;
            // The places are straight above, then 50 and 100 to the left, then 50 to the right.
            for (double aside : {0, 50, 100, -50})
                above.push_back(mines[next]->position() - Point{aside, next % 2 ? 425. : 165.});
            wishForKit("PURC_CLAS_FIELF4HAMMER", findUseOfOre() * VITAL, mines[next], above);
        }
        // The wish for the large wheel ends by itself once both cogs are in one system.
        for (const Generator* generator : generators)
            if (!isBridged(generator))
                wishForKit("PURC_CLAS_COG11", VITAL, generator, Player::Places{generator->position() - Point{0, 319}});

        // The amplifiers between two portals mesh. With a large wheel over each portal, one train turns them all.
        for (const ClassicPortal* portal : factory.findAll<ClassicPortal>()) {
            // Only amplifiers more than 200 above the portal are gathered. The wheel is wished for
            // when there are exactly two and they still turn apart.
            std::vector<const Cogwheel*> upper;
            for (const Connection* link : portal->incomingConnections())
                if (auto* amplifier = as<ClassicPortalAmplifier>(link->obFrom);
                    amplifier && amplifier->y() < portal->y() - 200)
                    upper.push_back(findOwnCogs(amplifier)[0]);
            if (upper.size() == 2 && upper[0]->parentMechSystem != upper[1]->parentMechSystem)
                wishForKit("PURC_CLAS_COG11", SOME, portal, Player::Places{portal->position() - Point{0, 397}});
        }
    }

    std::vector<Train> planTrains() const override {
        // Once there is ore, it is the ore that makes the money. The first cogs are bought from slots.
        std::vector<Train> all{{.driven = factory.find<ClassicMoneyMachine>(),
                                .heading = .9 * PI,
                                .use = factory.find<ClassicWagon>() ? SOME : VITAL,
                                .numEngines = 2,
                                .mayGrow = world.calcObjectsOfType<ClassicCog>() >= 4}};
        // A generator gets no train before it is bridged, since an engine would reach only one of
        // its cogs.
        for (Generator* generator : factory.findAll<Generator>())
            if (isBridged(generator)) all.push_back({generator, 0, std::max(SOME, findUseOfOre())});
        for (Machine* accelerator : factory.findAll<WagonsAccelerator>())
            all.push_back({accelerator, PI, accelerator == factory.find<WagonsAccelerator>() ? NEW : GOOD});
        if (Machine* booster = factory.find<Booster4ClassicPump>()) all.push_back({booster, .55 * PI, LITTLE});
        if (Machine* amplifier = factory.find<ClassicPortalAmplifier>()) {
            // An engine on the amplifier's own cog would push the train aside, into the seats of the next portal.
            const Cogwheel* own = findOwnCogs(amplifier)[0];
            // A cog with more than one radius must be joined directly to the amplifier's own cog.
            // The answer is used as the number of engines: none before such a cog is there, one
            // afterwards.
            const bool isGeared = std::ranges::any_of(factory.findAll<ClassicCog>(), [=](const Cogwheel* cog) {
                return cog->radiuses.size() > 1 && own->findConnectionWithMachine(cog);
            });
            all.push_back({.driven = amplifier, .heading = PI, .use = GOOD, .numEngines = isGeared});
        }
        return all;
    }
};

const RegisteredWishes<WorkshopWishes> workshopWishes(4);
}  // namespace
