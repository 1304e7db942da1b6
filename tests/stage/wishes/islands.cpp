// The floating islands: engines in a row behind the bank, planes for more islands, and ways that bring all goods home.
#include "stage/Wishes.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/islands/GoodsProducer4Island.h"
#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/IslandBank.h"
#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"
#include "ingame/newcore/descendants/machines/islands/OrnivanPlaneFactory.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "service/plane.h"

namespace {
class IslandsWishes : public Wishes {
public:
    using Wishes::Wishes;

    Machine* findWheel() const override { return factory.find<SideCW>(); }
    void tapWhatPays() override {}

    /// Spins the bank and the first runway in turn, for as long as a finger counts beside the engines.
    void work() override {
        if (world.calcObjectsOfType<IslandEngine>() > 4) return;
        const Machine* runway = factory.find<OrnivanPlaneFactory>();
        player.spin(runway && ++numSpins_ % 2 ? findOwnCogs(runway)[0] : findWheel());
    }

private:
    using Way = GoodsTransferrerBetweenIslands;

    const FloatingIsland* home() const { return factory.find<FloatingIsland>(); }
    double getDistanceHome(const ProcessorOfItems* island) const {
        return Routines::getDistBetweenPoints(island->position(), home()->position());
    }

    /// The free pin that is nearest to home, on an island that is nearer to home than that of `base`.
    const ConnectorPin* findEnd(const Way& way, const ConnectorPin& base) const {
        const ConnectorPin* best = nullptr;
        for (const FloatingIsland* island : factory.findAll<FloatingIsland>())
            for (const Ref<ConnectorPin>& pin : island->connectionPins())
                if (pin->available4Connections && pin->isCompatibleWith(*way.getPin(Way::FAR_PIN)) &&
                    getDistanceHome(island) < getDistanceHome(best ? best->host : base.host) &&
                    (island == home() || !isOnTop(*pin)) && way.canSpan(base, *pin))
                    best = pin;
        return best;
    }

    static bool isOnTop(const ConnectorPin& pin) { return pin.rel().y <= -135; }
    static double countWaysFrom(const ProcessorOfItems* island) {
        return double(std::ranges::count_if(island->outgoingConnections(),
                                            [](const Connection* link) { return is<Way>(link->obTo); }));
    }

    /// Two trades need the same ground. The last place there is kept for the one that he does not have yet.
    bool isKeptForOther(const ConnectorPin& place, const GoodsProducer4Island& trade) const {
        int numFree = 0;
        for (const FloatingIsland* island : factory.findAll<FloatingIsland>())
            for (const Ref<ConnectorPin>& pin : island->connectionPins())
                numFree += pin->available4Connections && pin->connectionType == place.connectionType;
        return numFree == 1 && std::ranges::none_of(findKindOf<GoodsProducer4Island>(), [&](const auto* one) {
                   return one->goodsTypeId == trade.goodsTypeId && one->myClass != trade.myClass;
               });
    }

    std::vector<Train> planTrains() const override { return {}; }  // engines are their own cogs here

    double findUseOfKit(std::string_view kit) const override {
        return kit == "PURC_ISLENGINE" || kit == "PURC_PLANEFACTORY" ? VITAL : GOOD;
    }
    double findUseOfLevel(const Machine& machine) const override {
        return is<const IslandBank>(&machine) ? VITAL : is<const OrnivanPlaneFactory>(&machine) ? GOOD : SOME;
    }

    /// Best on the pinion of the newest engine, which then turns 3 times as fast; else under something new to drive.
    double judgeSeatOfEngine(const Player::Spot& spot) const {
        const ConnectorPin& pin = *spot.on;
        if (pin.connectionType == CONN_ISLENGINEPOINT) return is<SideCW>(pin.host) ? 1 : -getDistanceHome(pin.host);
        if (is<ClassicCog>(pin.host) && pin.connectionType == CONN_COGSTOOTHCONNECTION) return 0;
        const bool isPinion = is<IslandEngine>(pin.host) && pin.pinType == TYPE_ACCEPTOR && pin.outCoef == 15;
        if (!isPinion || pin.host != factory.findAll<IslandEngine>().back() || spot.links > 3) return Player::NEVER;
        return 1000 + getDistanceHome(pin.host) + Routines::getDistBetweenPoints(spot.at, pin.host->position()) -
               std::abs(spot.at.y - home()->y() - 30);
    }

    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override {
        if (kit == "PURC_ISLENGINE") return judgeSeatOfEngine(spot);
        const Machine* held = MenuCommandsPerformer::self->theOnlyDraggedGroup->mainMachine;
        const FloatingIsland* island = as<FloatingIsland>(spot.on->host);
        if (!island) return Player::NEVER;
        const double nearness = -getDistanceHome(island) / 1000;
        if (const auto* trade = as<const GoodsProducer4Island>(held))
            return isKeptForOther(*spot.on, *trade) ? Player::NEVER : island == home() ? -10 : spot.links + nearness;
        if (isOnTop(*spot.on) && island != home()) return Player::NEVER;  // kept for the trades
        if (const Way* way = as<const Way>(held))
            return findEnd(*way, *spot.on) ? nearness - 10 * countWaysFrom(island) : Player::NEVER;

        // Runways and towers leave room for the ways.
        int numFree = 0;
        for (int point = 0; point < FloatingIsland::NUM_RIM_POINTS; ++point)
            numFree += island->getPin(point)->available4Connections && !isOnTop(*island->getPin(point));
        return numFree > (island == home() ? 6 : 4) ? nearness + spot.links : Player::NEVER;
    }

    void setUp(Machine& machine) override {
        Way* way = as<Way>(&machine);
        const ConnectorPin* end = way ? findEnd(*way, *way->incomingConnections()[0]->obFromPin()) : nullptr;
        if (!end) return;
        Player::dragPin(*way->getPin(Way::FAR_PIN), end->outer());
        way->approveBridgeConnection();
    }

    int numSpins_ = 0;
};

const RegisteredWishes<IslandsWishes> islandsWishes(8);
}  // namespace
