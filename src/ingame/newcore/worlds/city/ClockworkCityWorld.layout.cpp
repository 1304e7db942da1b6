// What stands in the meadow when a run begins, and where the later machines are planned.
#include "ingame/newcore/worlds/city/ClockworkCityWorld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/connectors/markerLinks.h"
#include "ingame/newcore/descendants/machines/city/MechanicalSun.h"
#include "ingame/newcore/descendants/machines/city/UnfoldingCentralBank.h"
#include "ingame/newcore/worlds/worldTools.h"

class KnockerBooster;

using namespace WorldTools;

// clang-format off
static const Plan  // from the bank
    PROPELLER   {"PURC_SUNPROPELLER",     {   0, -510}, Rect::at(-140,  -70, 280, 140)},
    RIGHT_HOUSES{"PURC_UNFOLDBUILD_HOUSE", { 200,  250}, Rect::at(-140, -180, 280, 180), {{ 400, 0}}},
    LEFT_HOUSES {"PURC_UNFOLDBUILD_HOUSE", {-200,  250}, Rect::at(-140, -180, 280, 180), {{-400, 0}}},
    GENERATOR   {"PURC_KNOCKERBOOSTER",   {   0,  800}, Rect::at(-140,  -70, 280, 140)};
// clang-format on

static constexpr Point BANK_FROM_MIDDLE{0, 50};

void ClockworkCityWorld::createInitialObjects() {
    const Point screen = visualization->screenSize(), middle = screen * .5;
    setMaxShownRect({0, 0, screen.x, screen.y});

    // The sun comes first, as the bank's crystal looks for it.
    factory->create<MechanicalSun>({middle.x, middle.y - 250, 1, 1, 100, MechanicalSun::SUN});
    const Machine* bank = buy("PURC_UNFOLDBUILD_CENTRALBANK", middle + BANK_FROM_MIDDLE);
    planSlot(PROPELLER, bank);
    for (const Plan& row : {RIGHT_HOUSES, LEFT_HOUSES})
        factory->link<SlotDependancyConnection>(bank, planSlot(row, bank));
    try2CreateKnockerBoosterSlot();

    if (narrativium4NextRun > 0) Triggers::trigAct_SetWorkingZoneSize (*this)();
    World::createInitialObjects();
}

void ClockworkCityWorld::afterLoadFunctions(std::string_view loadedVersion) {
    ShelvedWorld::afterLoadFunctions(loadedVersion);
    try2CreateKnockerBoosterSlot();  // older saves lack it
}

void ClockworkCityWorld::try2CreateKnockerBoosterSlot() {
    const Machine* bank = factory->find<UnfoldingCentralBank>();
    if (!bank || findBuiltOrPlanned(*factory, classOf<KnockerBooster>(), GENERATOR)) return;
    makeRoomAround(*this, planSlot(GENERATOR, bank)->position(), {50, 50, 50, 50}, 250);
}

// Found from the bank, as the device may have been turned since the run began.
Point ClockworkCityWorld::getMiddle() const {
    const Machine* bank = factory->find<UnfoldingCentralBank>();
    return bank ? bank->position() - BANK_FROM_MIDDLE : visualization->screenSize() * .5;
}

Point ClockworkCityWorld::getHomeCorner() const { return getMiddle() - visualization->screenSize() * .5; }
