// What happens in the workshop as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/WorkshopWorld.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/triggerLibrary.h"
#include "managers/SoundPlayer.h"

// Declarations suffice for classOf here, so the headers of these machines need not be included.
class ClassicBalloonBeacon;
class ClassicBalloonPump;
class ClassicCog;
class ClassicHammer;
class ClassicMine;
class ClassicOldStyleEngine;
class ClassicPortal;

using namespace Triggers;

/// What the shop offers once so many of a class are at work.
static constexpr struct {
    const ObjectClass* type;
    int count;
    // It views a literal, so it stays valid however long an action keeps it.
    std::string_view kit;
} UNLOCKS[] = {
    {classOf<ClassicCog>(), 4, "PURC_CLAS_COG21"},
    {classOf<ClassicCog>(), 5, "PURC_CLAS_ENGINE"},
    {classOf<ClassicBalloonPump>(), 1, "PURC_CLAS_PUMPBOOSTER"},
    {classOf<ClassicBalloonBeacon>(), 1, "PURC_CLAS_FUELER"},
    {classOf<ClassicHammer>(), 1, "PURC_CLAS_FIELF4HAMMER"},
    {classOf<ClassicMine>(), 1, "PURC_CLAS_HAM"},
    {classOf<ClassicPortal>(), 1, "PURC_CLAS_PORTALAMPL"},
};

void WorkshopWorld::createTriggers4World() {
    // Wraps a condition and an action into a trigger for this world. Both are taken by value and
    // moved on, so the trigger owns them.
    const auto always = [this](Condition condition, Action action) {
        trigCont->registerTrigger({"", std::move(condition), std::move(action)});
    };
    always(trigCond_NumOfObjOfClassExists(*this, classOf<ClassicCog>(), 3), trigAct_SetWorkingZoneSize(*this));
    always(trigCond_NumOfObjOfClassExists(*this, classOf<ClassicOldStyleEngine>()), trigAct_SetWorkingZoneSize(*this));
    // One trigger for each row: the fourth cog unlocks PURC_CLAS_COG21, and the fifth
    // PURC_CLAS_ENGINE.
    for (const auto& [type, count, kit] : UNLOCKS)
        always(trigCond_NumOfObjOfClassExists(*this, type, count), trigAct_UnlockPurchaseByName(*this, kit));

    const auto trigCond_MustOpenAllMusicLoops = [this] {
        // The player is tested first because there may be none. Once it exists, the first earnings
        // from a workshop machine are enough.
        return SoundPlayer::player && coinsStatsController->getEarningValOfType(Earning::WORKSHOP_MACHINE) > 0;
    };
    // The action uses the player without a test of its own and relies on the condition having just
    // held.
    always(trigCond_MustOpenAllMusicLoops, [] { SoundPlayer::player->setAllMusicWeights(true); });
}
