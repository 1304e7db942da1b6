// Trains of cogs, and their engines.
#include "Wishes.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/shared/CogEngine.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "service/plane.h"

class RotatingTentacle;

using Routines::getDistBetweenPoints;
using Routines::rotatePointByAngle;

constexpr double TEETH = 10;  // between the rings of two cogs that mesh

// ---- what stands ---------------------------------------------------------------------------------------------------

std::vector<Cogwheel*> Wishes::findOwnCogs(const Machine* machine) {
    // Machines bought together share a purchase code, and 0 stands for none, so it matches
    // nothing. The cogs come in the order of the world's objects, and callers take the last as the
    // outer end.
    std::vector<Cogwheel*> cogs;
    for (Machine* other : machine->world().objects)
        if (other->purchaseCode == machine->purchaseCode && machine->purchaseCode != 0)
            if (auto* cog = as<Cogwheel>(other); cog && cog->findMeshingPin()) cogs.push_back(cog);
    return cogs;
}

std::vector<Train> Wishes::planTrains() const {
    std::vector<Train> all;
    for (Machine* machine : world.objects) {
        // A kit may consist of several machines; only its main one gets a train, or the same cogs
        // would be planned for repeatedly. Cogs and machines that turn by themselves need no
        // drive.
        if (is<Cogwheel>(machine) || machine->ownOmega != 0 || machine->getMainMachineInPurchase() != machine) continue;
        const std::vector<Cogwheel*> own = findOwnCogs(machine);
        if (own.empty()) continue;
        const Point way = own.back()->position() - machine->position();
        // As y grows downwards, a cog at (0, -50) from the machine gives 0, straight up, and one
        // at (50, 0) gives half of PI, to the right. The first train found is VITAL, the later
        // ones SOME.
        all.push_back({machine, std::atan2(way.x, -way.y), all.empty() ? VITAL : SOME});
    }
    return all;
}

std::vector<Train> Wishes::findTrains() const {
    std::vector<Train> all = planTrains();
    std::erase_if(all, [](const Train& train) { return !train.driven && !train.first; });  // its machine is not there
    const std::vector<Cogwheel*> cogs = findKindOf<Cogwheel>();
    // Trains of neighbours may have grown together, so the newest cog need not be the slowest.
    const auto rank = [](const Cogwheel* cog) {
        // More rings win first, and among equals the slower cog: two rings at 8 beat one ring at
        // 1, but lose to two rings at 2.
        return std::pair(cog->radiuses.size(), -std::abs(cog->coefFromSystem));
    };
    for (Train& train : all) {
        // Needs at least one meshing cog in the machine's kit. planTrains sees to that here; a
        // world that plans its own trains must do so too, or name the first cog.
        if (!train.first) train.first = findOwnCogs(train.driven).back();
        train.last = train.first;
        for (Cogwheel* cog : cogs) {
            // Cogs that belong to no system all hold null there, so null is ruled out before
            // comparing; otherwise loose cogs would count as one train.
            if (cog != train.first &&
                (!cog->parentMechSystem || cog->parentMechSystem != train.first->parentMechSystem))
                continue;
            if (cog->ownOmega != 0) train.engines.push_back(cog);
            // A cog that turns by itself is an engine and can't be the end of the train, even if
            // it has a pin to mesh with.
            if (cog->findMeshingPin() && cog->ownOmega == 0 && rank(cog) > rank(train.last)) train.last = cog;
            for (const Connection* link : cog->incomingConnections())
                if (auto* source = as<Machine>(link->obFrom); source && source->ownOmega != 0 && !is<Cogwheel>(source))
                    // An engine with a cog of its own stays where it is, and so does an octopus.
                    if (source->purchaseCode != cog->purchaseCode && link->myClass != classOf<RotatingTentacle>())
                        train.engines.push_back(source);
        }
    }
    return all;
}

// ---- what the shop has for them ------------------------------------------------------------------------------------

std::string_view Wishes::chooseEngine() const {
    for (const Ref<PurchaseParam>& entry : world.shop->purchaseParams)
        if (!entry->isUpgradePurchase && entry->textCodeInPurchaser.find("ENG") != std::string_view::npos)
            return entry->textCodeInPurchaser;
    return {};
}

double Wishes::getRadiusOfGear(std::string_view kit) {
    constexpr size_t RINGS = 3, LARGEST = 4;  // among a cog's arguments
    const Kit& cog = Purchaser::getKit(Purchaser::findIdOfStringCode(kit));
    const bool isCog = cog.parts.size() == 1 && (cog.holds(classOf<Cogwheel>()) || cog.holds(classOf<ClassicCog>()));
    // The arguments are read only once the kit is known to be a single cog. A cog with one ring
    // passes the speed on without a gear, so it counts as 0 like anything else.
    return isCog && cog.parts[0].arguments[RINGS] > 1 ? cog.parts[0].arguments[LARGEST] : 0;
}

// ---- building ------------------------------------------------------------------------------------------------------

/// On the last cog, and to one side, so that the way on stays free for the next.
static Player::Judge besideLastCog(const Train& train) {
    // The judge outlives the list of trains, so it keeps the cog and the heading themselves and no
    // reference to the train.
    return [last = train.last, heading = train.heading](const Player::Spot& spot) {
        if (!spot.on || spot.on->host != last) return Player::NEVER;
        const Point way = spot.at - last->position();
        // The remainder brings the difference into the range from -PI to PI, so that 170 and -170
        // degrees are 20 apart and not 340.
        const double turn = std::abs(std::remainder(std::atan2(way.x, -way.y) - heading, 2 * PI));
        // The best score is 0, straight on for a small cog with one ring, and 108 degrees to
        // either side for others. There, a spot straight on gets -.6 PI and one right behind -.4
        // PI.
        return -std::abs(turn - (last->radiuses[0] < 100 && last->radiuses.size() == 1 ? 0 : .6 * PI));
    };
}

void Wishes::wishForTrains(const std::vector<Train>& trains) {
    const std::string_view engine = chooseEngine();
    for (const Train& train : trains) {
        const bool lacksEngine = train.engines.empty() && train.numEngines > 0;
        // The first train gives away its last engine for nothing, but keeps at least one. It can't
        // be robbed for itself, as it lacks an engine only when it has none.
        if (lacksEngine && trains[0].engines.size() > 1) {
            Machine* spare = trains[0].engines.back();
            wish({engine, train.last, 0, VITAL, [=, this] { return player.move(spare, besideLastCog(train)); }});
        } else if (train.engines.size() < train.numEngines) {
            // The first engine of a VITAL train counts 9, each further one only .1.
            wishForKit(engine, lacksEngine ? train.use * VITAL : SOME, train.last, besideLastCog(train));
        }
        // Only the first train may grow before it has an engine, as it can be turned by hand
        // meanwhile.
        if (!train.mayGrow || (lacksEngine && &train != &trains[0])) continue;

        // Beyond its best speed a machine gains the same from each doubling.
        const double speed = std::abs(train.driven->newOmegaDamper.smoothedOmega4Inf);
        const OptimalOmegaChecker* best = train.driven->optimalOmegaChecker.get();
        // At its best speed the use is halved, at three times that it is a third, at seven times a
        // quarter. A machine without a best speed keeps the full use.
        const double use = train.use / (1 + (best ? std::log2(1 + speed / best->optimalOmega) : 0));
        for (const Ref<PurchaseParam>& entry : world.shop->purchaseParams)
            if (const std::string_view kit = entry->textCodeInPurchaser; getRadiusOfGear(kit) > 0 && isOffered(kit))
                wish({kit, train.last, getPrice(kit), use, [=, this] { return lengthen(train, kit); }});
    }
}

/// Where a wheel would touch the small ring of the last cog and no other cog, the straightest first.
Player::Places Wishes::findPlaces4Cog(const Train& train, double radius) const {
    const Point from = train.last->position();
    // With a small ring of 30 and a new wheel of 100 the centres lie 140 apart.
    const double distance = train.last->radiuses.back() + radius + TEETH;
    const std::vector cogs = world.findIntersectingMachines<Cogwheel>(Routines::addFrameAroundRect(Rect{} + from, 600));
    Player::Places all;
    // Goes round in steps of 11.25 degrees, trying both sides at each, from straight on to
    // straight back.
    for (int step = 0; step <= 16; ++step)
        for (int side : {1, -1}) {
            const Point at = from + rotatePointByAngle({0, -distance}, train.heading + side * step * PI / 16);
            const auto isNear = [&](const Cogwheel* cog) {
                const double room = is<const CogEngine>(cog) ? 12 : 25;
                // The last cog is left out, since the new wheel is meant to touch it. For a wheel
                // of 100 and a neighbour of 40 the centres must be at least 165 apart, or 152 if
                // the neighbour is an engine.
                return cog != train.last &&
                       getDistBetweenPoints(at, cog->position()) < radius + cog->radiuses[0] + room;
            };
            if (std::ranges::none_of(cogs, isNear)) all.push_back(at);
        }
    return all;
}

bool Wishes::lengthen(Train train, std::string_view kit) {
    train.last = as<Cogwheel>(player.place(kit, findPlaces4Cog(train, getRadiusOfGear(kit))));
    if (!train.last) return false;
    // The engines follow to the new end, which is why the train is a copy whose last cog may be
    // changed. When no wheel was placed they stay where they are.
    for (Machine* engine : train.engines) player.move(engine, besideLastCog(train));
    return true;
}
