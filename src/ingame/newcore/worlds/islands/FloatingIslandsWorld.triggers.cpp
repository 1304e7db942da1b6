// What happens in the sky as it fills. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"

class IcePyramid;
class OilWell;
class ThunderCloud;
class WheatFarm;

using namespace Triggers;

// This number ties the message to its saved state, so changing it would part existing saves from
// it. The trigger and the reset below must both use it.
static constexpr int TOLD_WELCOME = 3;  // saved

// Two islands of whatever kind unlock the cable and the bridge. One is there from the start, so
// the first discovery is enough: calcChanceOfCloud allows no cloud before four islands.
static constexpr Unlock ISLANDS_UNLOCKS[] = {
    {classOf<ThunderCloud>(), 1, "PURC_THUNDERRECEIVER"}, {classOf<FloatingIsland>(), 2, "PURC_ISLCABLE"},
    {classOf<FloatingIsland>(), 2, "PURC_ISLBRIDGE"},     {classOf<WheatFarm>(), 1, "PURC_WHEATFIELD"},
    {classOf<OilWell>(), 1, "PURC_OILREFINERY"},          {classOf<IcePyramid>(), 1, "PURC_ICEHAMMER"},
};

// As later triggers are tried first, the unlocks at the end come before the welcome and the swipe
// lesson.
void FloatingIslandsWorld::createTriggers4World() {
    tell(
        *this, TOLD_WELCOME, [this] { return money > 0; },
        trigAct_TutShowCharacterComic(*this, 12, classOf<FloatingIsland>(), false));
    always(*this, whenTutorialFree(*this, first<SideCW>(*this, isUnrotated)),
           withFirst<SideCW>(*this, [this](SideCW& cog) { tutController->createSwipeTutorial(cog); }));

    registerUnlocks(*this, ISLANDS_UNLOCKS);
    // These kits depend on the kind of island, so the kind goes along as a parameter of the count.
    const auto unlockTrade = [this](FloatingIsland::Kind kind, int count, std::string_view kit) {
        always(*this,
               trigCond_NumOfObjOfClassExists(*this, classOf<FloatingIsland>(), count, std::greater_equal(),
                                              {double(kind)}),
               trigAct_UnlockPurchaseByName(*this, kit));
    };
    // Grass needs two, since the run begins with one grass island.
    unlockTrade(FloatingIsland::GRASS, 2, "PURC_WHEATFARM");
    unlockTrade(FloatingIsland::DESERT, 1, "PURC_OILWELL");
    unlockTrade(FloatingIsland::SNOW, 1, "PURC_ICEPYRAMID");
}

void FloatingIslandsWorld::resetTrigContProps() {
    World::resetTrigContProps();
    // Set after the base reset, so that the reset cannot undo it: from the second run on the
    // welcome counts as told.
    if (iterationNumber >= 1) trigCont->setParamOfId(TOLD_WELCOME, 1);
}
