/*
 * Reacts to new machines in the city and answers the questions its machines ask about the houses.
 * Handlers added in the constructor link crystals to the sun, give propellers their flight area
 * and make buildings slower to unfold as their number grows. The house queries read the shared
 * list of objects and leave out houses that can still be rolled back or are queued for removal.
 * The tour treats that list as a ring and needs a machine's arId to be its index there.
 */
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"

#include "ingame/newcore/descendants/bgds/city/valley.h"
#include "ingame/newcore/descendants/connectors/city/SunLightConnection.h"
#include "ingame/newcore/descendants/machines/city/BigSunPropeller.h"
#include "ingame/newcore/descendants/machines/city/MechanicalPlanet.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/MoneyChestKnocker.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingMoneyBox.h"
#include "ingame/newcore/descendants/machines/city/dwellings.h"
#include "ingame/newcore/descendants/machines/city/powerBuildings.h"
#include "ingame/newcore/descendants/machines/shared/ShakinCrystall.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/EnhanceWrapper.h"
#include "service/chance.h"
#include "service/plane.h"

class Bellows;
class KnockerBooster;
class TaxCollector;
class UnfoldingCentralBank;

static const RegisteredWorld<ClockworkCityWorld> clockworkCityWorld(WorldId::CITY);

static const WorldTools::Sight SIGHTS[] = {
    {classOf<UnfoldingCentralBank>()},
    {classOf<MechanicalSun>()},
    {classOf<UnfoldingBasicHouse>()},
    {classOf<UnfoldingExpansionMoneyHouse>()},
    {classOf<UnfoldingExpansionTower>()},
    {classOf<UnfoldingExpansionWindmill>()},
    {classOf<BigSunPropeller>()},
    {classOf<MechanicalPlanet>(), {}, {0, 1, 2, 3, 4, 5}},
    {classOf<MoneyChestKnocker>()},
    {classOf<Bellows>()},
    {classOf<TaxCollector>()},
    {classOf<KnockerBooster>()},
};

ClockworkCityWorld::ClockworkCityWorld() : ShelvedWorld(WorldId::CITY, Basements::SHELVES) {
    ClassCallbacks& onCreation = callBacksCreations4Machines;
    // A crystal created while there is no sun gets no link here, and nothing in this class adds
    // one later. The sun therefore has to exist first.
    onCreation.add<ShakinCrystall>([this](const Machine* crystal) {
        if (const Machine* sun = factory->find<MechanicalSun>()) factory->link<SunLightConnection>(sun, crystal);
    });
    onCreation.add<BigSunPropeller>([this](BigSunPropeller* propeller) { initPropellerFlightBounds(*propeller); });
    const auto slowDown = [this](UnfoldingBuilding* building) { increaseUnfoldingTimeFromBuildingsNumber(*building); };
    onCreation.add<UnfoldingBasicHouse>(slowDown);
    onCreation.add<UnfoldingExpansionMoneyHouse>(slowDown);
    onCreation.add<UnfoldingExpansionTower>(slowDown);
    onCreation.add<UnfoldingExpansionWindmill>(slowDown);
    WorldTools::registerSights(*this, SIGHTS);
}

void ClockworkCityWorld::createUnmovedParBGDs() {
    const double horizon = getMiddle().y;
    unMovedBackObjects = {make<SkyAndGrassBGD>(horizon), make<UnmovedMountainsBGD>(horizon), make<MeadowBGD>(horizon)};
    World::createUnmovedParBGDs();
}

// ---- what new machines bring about ---------------------------------------------------------------------------------

void ClockworkCityWorld::increaseUnfoldingTimeFromBuildingsNumber(UnfoldingBuilding& building) const {
    // The factor is (1 + number / 2) squared: 4 buildings give 9. The count is a double so that
    // halves survive, 3 giving 6.25 and not 4. The product is stored in the building itself, so a
    // second call for the same one would slow it again.
    double number = 0;
    for (Machine* machine : objects) number += is<UnfoldingBuilding>(machine);
    building.phi2Unfold *= std::pow(1 + number / 2, 2);
}

void ClockworkCityWorld::initPropellerFlightBounds(BigSunPropeller& propeller) const {
    const Point middle = getMiddle();
    // Starts as a point in the middle, so the bounds make sense even without any building. Each
    // building then widens it by its position, not by its size.
    Rect built = Rect{} + middle;
    for (Machine* machine : objects)
        if (is<UnfoldingBuilding>(machine) && !machine->canBRolledBack)
            built = built.joined(Rect{} + machine->position());
    // Buildings between x = 200 and 1000 give a flight from -600 to 1800. The lower edge ignores
    // the buildings and stays 250 above the middle.
    propeller.setFlyBounds({built.left - 800, built.top - 700, built.right + 800, middle.y - 250});
}

// ---- what its machines ask -----------------------------------------------------------------------------------------

/// Each class is examined only once: while a missed night is played, the tax collectors ask millions of times.
static Dwelling* asHouse(Machine* machine) {
    // Only the class test is remembered, since it cannot change for a given class. Rollback and
    // removal differ from machine to machine and over time, so they are read at each call.
    static std::unordered_map<const ObjectClass*, bool> dwellings;
    const auto [type, isNew] = dwellings.try_emplace(machine->myClass);
    if (isNew) type->second = is<Dwelling>(machine);
    return type->second && !machine->canBRolledBack && !machine->isQueued4Removal ? static_cast<Dwelling*>(machine)
                                                                                  : nullptr;
}

Dwelling* ClockworkCityWorld::findNextHouse(int after) const {
    // Tries every index once, ending with `after` itself: with 5 objects and after = 3 the order
    // is 4, 0, 1, 2, 3. A lone house is thus followed by itself, and null means there is no house
    // at all. Numbers below -1 are raised to -1, which keeps the index from going negative.
    for (int step = 1; step <= objects.size(); ++step)
        if (Dwelling* house = asHouse(objects[(std::max(after, -1) + step) % objects.size()])) return house;
    return nullptr;
}

/// A radian at each door, and one for every hundred units between them.
double ClockworkCityWorld::findPhi2GoThroughAllBuildings() const {
    const Dwelling* const first = findNextHouse(-1);
    double phi = 0;
    // The way back to the first house is added before the loop stops. Two houses 300 apart give 2
    // * (1 + 3) = 8, a lone house gives 1, and no house gives 0.
    for (const Dwelling* house = first; house;) {
        const Dwelling* const next = findNextHouse(house->arId);
        phi += 1 + .01 * Routines::getDistBetweenPoints(house->position(), next->position());
        house = next == first ? nullptr : next;
    }
    return phi;
}

double ClockworkCityWorld::findTaxMoneyFromAllBuildings() const {
    double sum = 0;
    for (Machine* machine : objects)
        if (const Dwelling* house = asHouse(machine)) sum += house->getCoinValue();
    return sum;
}

MoneyChestKnocker* ClockworkCityWorld::findRandomChestKnocker() const {
    return Routines::chooseAny(factory->findAll<MoneyChestKnocker>(), [](const Machine&) { return true; });
}

// ---- the world outside ---------------------------------------------------------------------------------------------

double ClockworkCityWorld::getOnScreenCoinsValues() const {
    double sum = World::getOnScreenCoinsValues();
    for (const UnfoldingMoneyBox* box : factory->findAll<UnfoldingMoneyBox>()) sum += box->moneyInside;
    return sum;
}

void ClockworkCityWorld::submitZozaStats() {
    EnhanceWrapper::submitStatistic(
        "buildings", calcObjectsOfType<UnfoldingBasicHouse>() + calcObjectsOfType<UnfoldingExpansionMoneyHouse>());
}
