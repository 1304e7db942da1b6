// The city: storeys on the houses next to the bank, mills and towers on those farther out, planets of as many kinds as
// he can have. Until the knockers keep up, he taps the fullest box.
#include "stage/Wishes.h"

#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"
#include "ingame/newcore/descendants/machines/city/KnockerBooster.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/descendants/machines/city/TaxCollector.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"

namespace {
// Most judgements hang on one question, whether the boxes fill faster than they are emptied: if
// so, knockers gain use and sources of coins lose it. No trains are planned, so cogs and engines
// are judged like any other kit.
class CityWishes : public Wishes {
public:
    using Wishes::Wishes;

    /// Nobody runs after a sun that flies.
    Machine* findWheel() const override { return factory.find<BigSunPropeller>() ? nullptr : findSun(); }

    Machine* findFullChest() const override {
        constexpr double WORTH_A_TAP = 100;
        const std::vector boxes = factory.findAll<UnfoldingMoneyBox>();
        // The maximum of an empty list is undefined, so this check has to come first.
        if (boxes.empty()) return nullptr;
        UnfoldingMoneyBox* const fullest = std::ranges::max(boxes, {}, &UnfoldingMoneyBox::moneyInside);
        return fullest->moneyInside > WORTH_A_TAP ? fullest : nullptr;
    }

    void work() override {
        // One action a call: the sun is spun until its coefficient reaches 20, and only then does
        // the booster get a turn. This needs a sun to exist.
        if (findSun()->getOmegaCoefFromParams() < 20) return player.spin(findSun());
        KnockerBooster* booster = factory.find<KnockerBooster>();
        if (!booster || !isMoneyPiledUp()) return;
        // Five charges launch the boost; with fewer he winds the booster's cog to collect more.
        if (booster->getCharges() >= 5) return booster->launchBoost();
        player.spin(booster->findConnectedObjectOfType<Cogwheel>());
    }

    void tapWhatPays() override {
        const std::vector boxes = factory.findAll<UnfoldingMoneyBox>();
        // Any amount is worth this tap, unlike in findFullChest, as it costs him nothing to try.
        if (!boxes.empty()) Player::tap(std::ranges::max(boxes, {}, &UnfoldingMoneyBox::moneyInside));
    }

private:
    Machine* findSun() const { return factory.find<MechanicalSun>(); }

    /// The boxes hold more than his fingers and his knockers fetch in a minute.
    bool isMoneyPiledUp() const {
        // The 300 are the share of his fingers. With two knockers of 50 each, 400 are fetched, so
        // the boxes must hold more than 24000 to count as piled up.
        double stored = 0, fetched = 300;
        for (const UnfoldingMoneyBox* box : factory.findAll<UnfoldingMoneyBox>()) stored += box->moneyInside;
        for (const Machine* knocker : factory.findAll<MoneyChestKnocker>())
            fetched += knocker->getOutputCoefFromParams();
        return stored > 60 * fetched;
    }

    /// More coins are of use only while they reach the bank.
    double findUseOfCoins() const { return isMoneyPiledUp() ? LITTLE : GOOD; }

    int countFreeRoofs() const {
        return int(std::ranges::count_if(findKindOf<Dwelling>(), [](const Dwelling* house) {
            // Each dwelling must have such a pin, as its state is read without a check.
            return house->findPinOfType(CONN_BUILDINGEXPANSIONBASE, 0)->available4Connections;
        }));
    }

    double findUseOfSlot(std::string_view kit, const PlannedMachineSlot&) const override {
        // Houses keep their use even while money piles up, whereas other slots fall from 1 to .02.
        return kit == "PURC_UNFOLDBUILD_HOUSE" ? GOOD : findUseOfCoins();
    }

    double findUseOfLevel(const Machine& machine) const override {
        // Once there is a tax collector, dwellings are worth a level however full the boxes are.
        if (is<const Dwelling>(&machine)) return factory.find<TaxCollector>() ? GOOD : findUseOfCoins();
        if (is<const MoneyChestKnocker>(&machine)) return isMoneyPiledUp() ? GOOD : LITTLE;
        if (is<const TaxCollector>(&machine)) return GOOD;
        // Planets count in full and the rest a tenth: .1 as a rule, .002 while money piles up.
        return findUseOfCoins() * (is<const MechanicalPlanet>(&machine) ? GOOD : SOME);
    }

    double findUseOfKit(std::string_view kit) const override {
        // Until the first basic house stands, no kit is wanted, so the money goes into slots and
        // levels.
        if (!factory.find<UnfoldingBasicHouse>()) return NONE;
        if (kit == "PURC_TAXCOLLECTOR") return NEW;
        if (kit == "PURC_KNOCKER") return isMoneyPiledUp() ? NEW : LITTLE;
        // Bought only while at least three roofs are free, so that two remain for other storeys.
        if (kit == "PURC_UNFOLDEXP_WINDMILL" || kit == "PURC_UNFOLDEXP_TOWER")
            return countFreeRoofs() > 2 ? SOME * findUseOfCoins() : NONE;
        if (kit == "PURC_BELLOWS") return hasFreeSeat4Bellows() ? SOME * findUseOfCoins() : NONE;
        return findUseOfCoins();
    }

    bool hasFreeSeat4Bellows() const {
        return std::ranges::any_of(factory.findAll<ClassicCog>(), [](const ClassicCog* cog) {
            // A mill's cog takes up to three links; bellows are wanted only while one has a place
            // left.
            return cog->baseMode == ClassicCog::WINDMILL && cog->incomingConnections().size() < 3;
        });
    }

    double judgeSpot(std::string_view kit, const Player::Spot& spot) const override {
        // Everything here has to be attached to something, so a spot without links is out.
        if (spot.links == 0) return Player::NEVER;
        const Point way = spot.at - factory.find<UnfoldingCentralBank>()->position();
        // Storeys with money go near the bank and low down, other kits far to the side: of two
        // roofs at one height, 300 and 900 away, the first gets the money storey and the second
        // the mill.
        return kit == "PURC_UNFOLDEXP_MONEY" ? way.y - std::abs(way.x) : std::abs(way.x);
    }

    std::vector<Train> planTrains() const override { return {}; }
};

const RegisteredWishes<CityWishes> cityWishes(7);
}  // namespace
