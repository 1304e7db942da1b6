// What stands in the workshop when a run begins, and where the later machines are planned.
#include "ingame/newcore/worlds/workshop/WorkshopWorld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicNarrMachine.h"
#include "ingame/newcore/worlds/worldTools.h"

class ClassicBalloonBeacon;
class ClassicCoinStomper;
class ClassicMoneyMachine;
class ClassicVaporCollector;

using namespace WorldTools;

// clang-format off
static const Plan
    FIRST_COG {"PURC_CLAS_COG21",    { 216,  190}, Rect::at(-100, -100, 200, 200)},
    SECOND_COG{"PURC_CLAS_COG21",    { 160,   17}, Rect::at(-100, -100, 200, 200)},
    INTEREST  {"PURC_CLAS_INTEREST", { 167,    0}, Rect::at( -60, -160, 160, 160)},
    BOOSTER   {"PURC_CLAS_BOOST",    {-245,    0}, Rect::at(-130, -255, 215, 255)},
    MINES     {"PURC_CLAS_MINE",     {-423,    0}, Rect::at(-140, -180, 280, 180), {{-400,    0}}},
    COLLECTOR {"PURC_CLAS_VAPOR",    { 100, -350}, Rect::at(-200, -235, 400, 235)},
    PUMPS     {"PURC_CLAS_PUMP",     { 381, -223}, Rect::at( -80, -200, 160, 200), {{ 220, -160}}},
    PORTALS   {"PURC_CLAS_PORTAL",   { 314,    0}, Rect::at(-110, -240, 220, 240), {{ 400,    0}}},
    BEACON    {"PURC_CLAS_BEACON",   {   0, -250}, Rect::at(-100, -300, 200, 300)},
    STOMPERS  {"PURCH_CLAS_STAMP",   {-230, -645}, Rect::at(-100, -100, 200, 200), {{-360,  -80}}};
// clang-format on

static constexpr Point MACHINE_FROM_MIDDLE{-140, 30};  // of the first screen

// The money machine has to be bought first, because its position is the origin for the rest: the
// slots are reached from it through chains of offsets, and the track is laid from its outlet.
void WorkshopWorld::createInitialObjects() {
    const Point screen = visualization->screenSize();
    setMaxShownRect({0, 0, screen.x, screen.y});

    const Machine* machine = buy("PURC_CLAS_MONMACH", screen * .5 + MACHINE_FROM_MIDDLE);
    const Point at = machine->position();
    // The inner call runs first and hands its slot to the outer one. So the second cog lies {376,
    // 207} from the machine and, hanging on a slot, is linked to the first.
    planSlot(SECOND_COG, planSlot(FIRST_COG, machine));
    const Machine* interest = planSlot(INTEREST, buy("PURC_CLAS_MONBOX", at + Point{380, 0}));
    planSlot(MINES, planSlot(BOOSTER, machine));
    buy("PURCH_CLAS_ROL_TRACK", at + machine->outPoint + Point{-10, 30});
    const Machine* collector = planSlot(COLLECTOR, machine);
    planSlot(PUMPS, collector);
    planSlot(PORTALS, interest);
    planSlot(STOMPERS, planSlot(BEACON, collector));

    // Without saved narrativium there is no such machine at the start. The lookup is dereferenced
    // at once, so it must stay behind the purchase that creates the object.
    if (narrativium4NextRun > 0) {
        buy("PURC_CLAS_NARRMACHINE", at + Point{-144, 350});
        factory->find<ClassicNarrMachine>()->setNarr(narrativium4NextRun);
        Triggers::trigAct_SetWorkingZoneSize (*this)();
    }
    World::createInitialObjects();
}

/// The first screen as it would be laid out now: the device may have been turned since.
Point WorkshopWorld::getHomeCorner() const {
    // This undoes the sum with which the machine was placed. On a 1000 by 600 screen it stands at
    // {360, 330} and the corner comes out as {0, 0}; turned to 600 by 1000, the same machine gives
    // {200, -200}.
    const BasicGameObject* machine = factory->findObjectOfType(classOf<ClassicMoneyMachine>());
    return machine ? machine->position() - MACHINE_FROM_MIDDLE - visualization->screenSize() * .5 : Point{};
}

// The beacon goes first, as a slot planned here is what the second lookup may find. The stompers
// need no version test: they are planned when neither a built one nor their slot exists.
void WorkshopWorld::addMissingSlots(std::string_view loadedVersion) {
    const Machine* collector = findBuiltOrPlanned(*factory, classOf<ClassicVaporCollector>(), COLLECTOR);
    if (collector && !isSaveVersionIsAtLeast(loadedVersion, "0.5.7")) planSlot(BEACON, collector);

    const Machine* beacon = findBuiltOrPlanned(*factory, classOf<ClassicBalloonBeacon>(), BEACON);
    if (beacon && !findBuiltOrPlanned(*factory, classOf<ClassicCoinStomper>(), STOMPERS)) planSlot(STOMPERS, beacon);
}
