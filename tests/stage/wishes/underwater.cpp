// The ocean: hammers on every volcano that reaches the base, scouts to find more of them, and whales once the base has
// climbed. The water over a volcano and under an attractor is kept clear.
#include "reef.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/FoundLootbox.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSubsFactory.h"
#include "ingame/newcore/descendants/machines/underwater/WaterPortal.h"
#include "ingame/newcore/descendants/machines/underwater/WhaleAttractor.h"

namespace {
// Adds hammers, scouts, whales and the choice of taps to the plumbing of ReefWishes. Hammers are
// rated by what the volcano under them yields, and findUseOfBlows feeds both that rating and the
// use of their levels. Big machines are kept out of each other's water by judgeSpot.
class SeaWishes : public ReefWishes {
public:
    using ReefWishes::ReefWishes;

    void tapWhatPays() override {
        // Every third tap goes to a bubble if there is one. The crab has taps 1, 31, 61 and the
        // chest 2, 32, 62, none of them a multiple of 3, so these turns never clash. Whatever
        // finds no target falls through to the volcano.
        if (++taps_ % 3 == 0)
            if (OxygenBubble* bubble = findRichestBubble()) return Player::tap(bubble);
        if (ScoutCrab* crab = factory.find<ScoutCrab>(); crab && taps_ % 30 == 1) return Player::tap(crab);
        if (FoundLootbox* chest = factory.find<FoundLootbox>(); chest && taps_ % 30 == 2) return Player::tap(chest);
        Player::tap(factory.find<OxygenVolcano>());
    }

    void work() override {}  // the hammers swing by themselves

private:
    int taps_ = 0;

    const Machine& base() const { return *factory.find<AirCollector>(); }

    OxygenBubble* findRichestBubble() const {
        OxygenBubble* best = nullptr;
        // Only bubbles below the base and less than 80 to its side are considered. Of equally rich
        // ones the first found stays.
        for (OxygenBubble* one : factory.findAll<OxygenBubble>())
            if (!one->isPooled() && std::abs(one->x() - base().x()) < 80 && one->y() > base().y() &&
                (!best || one->transportedValue() > best->transportedValue()))
                best = one;
        return best;
    }

    /// The use of more blows on `target`. A volcano's bubbles are lost unless it stands under the base or has a tube.
    double findUseOfBlows(ProcessorOfItems* target) const {
        auto* const volcano = as<OxygenVolcano>(target);
        // Gases other than oxygen are worth nothing until the first gas tank has been bought.
        if (!volcano || (volcano->producedGasType != OxygenBubble::OXYGEN && !player.bought.contains("PURC_GAS1TANK")))
            return NONE;
        // The comparison is exact: a volcano even slightly off the base's column needs an outgoing
        // connection to count.
        return volcano->x() == base().x() || !volcano->outgoingConnections().empty() ? GOOD : NONE;
    }

    /// One whale brings more than all volcanoes: whoever could have one saves for it.
    double findUseOfLevel(const Machine& machine) const override {
        // While the attractor is on offer and not yet bought, the use of every level, even the
        // base's, falls to a tenth.
        const bool isSaving = isOffered("PURC_WHALEATT") && !player.bought.contains("PURC_WHALEATT");
        return findUseOfLevelAlone(machine) * (isSaving ? .1 : 1);
    }

    double findUseOfLevelAlone(const Machine& machine) const {
        if (is<const AirCollector>(&machine)) return VITAL;
        if (is<const ScoutCrab>(&machine)) return SOME;
        if (is<const HittingHammer>(&machine))
            return findUseOfBlows(machine.findConnectedObjectOfType<ProcessorOfItems>(false, true)) / 4;
        return Wishes::findUseOfLevel(machine);
    }

    double findUseOfKit(std::string_view kit) const override {
        if (kit == "PURC_HAMMER" || kit == "PURC_COG21" || kit == "PURC_SMALLENGINE") return NONE;  // they have seats
        if (kit == "PURC_CRAB" || kit == "PURC_WPORTAL") return SOME;
        if (kit == "PURC_SUBS_FACTORY") return world.calcObjectsOfType<ScoutSubsFactory>() < 2 ? SOME : NONE;
        return ReefWishes::findUseOfKit(kit);
    }

    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override {
        if (kit != "PURC_WHALEATT" && kit != "PURC_WPORTAL" && kit != "PURC_SUBS_FACTORY")
            return ReefWishes::judgeSpot(kit, spot);
        const auto isInTheWayOf = [&](const Machine* other, double below) {
            // `way` leads from the other machine to the spot. The barred box reaches 520 to each
            // side and `below` both upwards and downwards.
            const Point way = spot.at - other->position();
            return std::abs(way.x) < 520 && way.y > -below && way.y < below;
        };
        // Infinite height bars the whole column of water through the base.
        if (isInTheWayOf(&base(), INFINITY)) return Player::NEVER;
        for (const Machine* other : world.objects)
            if ((is<const WhaleAttractor>(other) || is<const WaterPortal>(other) ||
                 is<const ScoutSubsFactory>(other)) &&
                !other->canBRolledBack && isInTheWayOf(other, 650))
                return Player::NEVER;
        // A submarine factory does best near y 200, the others as high as possible, and each unit
        // away from the base's column costs one. With the base at x 0, a spot at (700, -500)
        // scores -200 and beats (600, -300) with -300.
        const double height = kit == "PURC_SUBS_FACTORY" ? -std::abs(spot.at.y - 200) : -spot.at.y;
        return height - std::abs(spot.at.x - base().x());
    }

    /// The use of a single blow: a volcano tires with every bubble.
    double findYield(Machine* target) const {
        // A volcano that needs twice the turning for its next change is worth half as much per
        // blow. Anything but a volcano yields 0.
        return is<const OxygenVolcano>(target) ? findUseOfBlows(target) / target->neededPhi2ChangeState : 0;
    }

    /// The best free seat gets a new hammer, or one that does much less where it is.
    void wishForHammers() {
        // The search starts from a yield of 0, so a volcano that yields nothing never gets a
        // hammer, and on a tie the earlier seat stays.
        const ConnectorPin* seat = nullptr;
        for (Machine* volcano : factory.findAll<OxygenVolcano>())
            for (const Ref<ConnectorPin>& pin : volcano->connectionPins())
                if (pin->connectionType == CONN_HAMMERHIT && pin->available4Connections &&
                    findYield(volcano) > (seat ? findYield(seat->hostMachine()) : 0))
                    seat = pin;
        if (!seat) return;
        const Player::Places there{seat->outer()};
        wishForKit("PURC_HAMMER", GOOD, seat->hostMachine(), there);
        // Hammers with a cog stay where they are. Another moves only if the seat yields over 1.5
        // times as much: for a seat of .25 a hammer at .1 moves, one at .2 doesn't. The margin
        // stops moves for small gains, and one move is wished for at a time.
        for (Machine* hammer : factory.findAll<HittingHammer>())
            if (!hammer->findConnectedObjectOfType<Cogwheel>() &&
                1.5 * findYield(hammer->findConnectedObjectOfType<Machine>()) < findYield(seat->hostMachine()))
                return wish({"PURC_HAMMER", hammer, 0, VITAL, [=, this] { return player.move(hammer, there); }});
    }

    void wishForMore() override {
        ReefWishes::wishForMore();
        wishForHammers();
        // Only the first hammer found gets a cog, and only on itself, as level with it as
        // possible. planTrains looks up the same hammer.
        if (const Machine* hammer = factory.find<HittingHammer>();
            hammer && !hammer->findConnectedObjectOfType<Cogwheel>())
            wishForKit("PURC_COG21", GOOD, hammer, [hammer](const Player::Spot& spot) {
                return spot.on && spot.on->host == hammer ? -std::abs(spot.at.y - hammer->y()) : Player::NEVER;
            });
    }

    std::vector<Train> planTrains() const override {
        std::vector<Train> all = Wishes::planTrains();
        for (Train& train : all)
            if (is<ScoutSubsFactory>(train.driven)) train.use = SOME;
        // Once that hammer has its cog, a train starts from it, at the front of the list.
        // objScaleX carries the sign of a mirrored hammer into the heading, so the train turns to
        // the other side with it.
        if (Machine* hammer = factory.find<HittingHammer>())
            if (Cogwheel* cog = hammer->findConnectedObjectOfType<Cogwheel>())
                all.insert(all.begin(),
                           {.driven = hammer, .heading = -.3 * PI * hammer->objScaleX, .use = SOME, .first = cog});
        return all;
    }
};

const RegisteredWishes<SeaWishes> seaWishes(2);
}  // namespace
