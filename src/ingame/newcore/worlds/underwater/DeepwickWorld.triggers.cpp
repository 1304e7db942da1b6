// What happens in the ocean as it grows. Triggers are tried from the last one to the first.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/movers/underwater/SubCaravan.h"

// A declaration is enough for classes that serve only as arguments of classOf() or
// calcObjectsOfType(). One whose members are used here needs its header.
class BubbleTube;
class FoundLootbox;
class HittingHammer;
class MixingWhilrPool;
class SmallClockworkEngine;
class WaterNarrativiumMachine;
class WaterPortal;

using namespace Triggers;

/// What the player has been told. Saved by these numbers.
enum DeepwickFlag {
    // The count starts at 0, and TOLD_SURFACE is 18. A new flag put in the middle would shift
    // those after it, and old saves would then mark the wrong things as told.
    TOLD_TUBE_ENDS,
    TOLD_PORTAL_ENTRANCE,
    TOLD_SHOP,
    TOLD_LONG_TAP,
    TOLD_COG_TURN,
    TOLD_VOLCANO_TAP,
    TOLD_SEA,
    TOLD_INCOME,
    TOLD_HAMMER,
    TOLD_PINS,
    TOLD_COGS,
    TOLD_FINGERS,
    TOLD_UPGRADE,
    TOLD_UPGRADED,
    TOLD_CRAB,
    TOLD_ENGINE,
    TOLD_CARAVAN,
    TOLD_TREASURE,
    TOLD_SURFACE,
    // Left to the count it would be 19, and saves that hold 21 would no longer match.
    TOLD_NARRATIVIUM = 21,
};

// Kits that hang on a class and a number stand here. Those with any other condition are registered
// in openShop().
static constexpr Unlock UNLOCKS[] = {
    {classOf<OxygenVolcano>(), 2, "PURC_TUBE"},       {classOf<BubbleTube>(), 1, "PURC_SWITCH"},
    {classOf<MixingWhilrPool>(), 1, "PURC_GAS2TANK"}, {classOf<HittingHammer>(), 1, "PURC_COG21"},
    {classOf<Cogwheel>(), 1, "PURC_SMALLENGINE"},
};

// The object is looked up when the action runs, not when it is registered, so the type need not
// exist in the world yet. The text is kept as a view: pass literals, or something else that lives
// as long as the trigger.
static Action teachLongTap(World& world, const ObjectClass* type, std::string_view text = {}) {
    return [=, &world] {
        if (Machine* machine = as<Machine>(world.factory->findObjectOfType(type)))
            world.tutController->createObjectLongTapTutorial(*machine, text);
    };
}

static void teachCogs(DeepwickWorld& world) {
    TutorSpritesController& tutor = *world.tutController;
    // Looks only at the last entry of objects, so the condition is lost as soon as something other
    // than a cog follows it. Turning either way counts; 10 radians are about one and a half turns.
    const auto hasTurnedNewCog = [&world] {
        const Machine* newest = world.objects[world.objects.size() - 1];
        return newest->myClass == classOf<Cogwheel>() && std::abs(newest->totalPhiGeneratedByLifetime) > 10;
    };
    tell(
        world, TOLD_FINGERS, [=, &world] { return world.getWidthInScreens() >= 1.5 && hasTurnedNewCog(); },
        [&tutor] { tutor.createFullFingerDragTutorial(); });

    // Both lessons below open a big tutorial, so neither may start while another is open.
    const auto isPlacingCog = [&world, isPlacing = trigCond_IsPlacing(classOf<Cogwheel>())] {
        return !hasBigTutorialOpen(world) && isPlacing();
    };
    // Registered before the pins and therefore tried after them: the pins get the first chance
    // when a cog is being placed, and this one also waits for a second cog.
    registerOnce(
        world, TOLD_COGS, [=, &world] { return isPlacingCog() && world.calcObjectsOfType<Cogwheel>() > 1; },
        [&tutor] { tutor.createFullCogsTutorial4Deepwick(); });
    registerOnce(world, TOLD_PINS, isPlacingCog, [&tutor] { tutor.createFullPinsTutorial4Deepwick(); });
}

static void teachTaps(World& world) {
    // Two full turns: a total of 12 is not yet enough, 12.6 is. The same test, negated, picks the
    // volcano to tell about and, as it is, goes to the tutorial.
    const auto hasBreathed = [](OxygenVolcano& volcano) { return volcano.totalPhiGeneratedByLifetime >= 4 * PI; };
    tell(world, TOLD_VOLCANO_TAP, first<OxygenVolcano>(world, std::not_fn(hasBreathed)),
         trigAct_TapOnObjTutorial<OxygenVolcano>(world, {}, hasBreathed));
    registerOnce(world, TOLD_COG_TURN, trigCond_HasSingleUnrotatedCog(world), trigAct_CreateRotationCogTut(world));
    tell(
        world, TOLD_LONG_TAP, [&world] { return world.getCorrespondingIngameTime() >= 180; },
        teachLongTap(world, classOf<AirCollector>()));
    tell(world, TOLD_TUBE_ENDS, exists(world, classOf<BubbleTube>()),
         teachLongTap(world, classOf<BubbleTube>(), "Press and hold to reposition the input and the output"));
    // Needs a portal and more than 2000 narrativium for the next run; exactly 2000 does not do.
    registerOnce(
        world, TOLD_PORTAL_ENTRANCE,
        [&world] { return world.narrativium4NextRun > 2000 && world.calcObjectsOfType<WaterPortal>() > 0; },
        teachLongTap(world, classOf<WaterPortal>(), "Press and hold to open the Portal entrance button"));
}

// Registered from the end of the story to its beginning, because the last one is tried first. If a
// base stands and there is money already, page 13 has precedence over page 14. A new page belongs
// above those that should come before it.
static void tellStory(DeepwickWorld& world) {
    const ObjectClass* base = classOf<AirCollector>();
    const auto page = [&world](int number, const ObjectClass* about) {
        return trigAct_TutShowCharacterComic(world, number, about, false);
    };
    introduce(world, TOLD_NARRATIVIUM, classOf<WaterNarrativiumMachine>(), 10);
    // y grows downwards, so a smaller one means that the base stands higher: one base above the
    // line is enough.
    tell(world, TOLD_SURFACE,
         first<AirCollector>(
             world,
             [&world](const Machine& one) { return one.y() < world.getMaxStationHeightBelowWaterSurface2GoUpNext(); }),
         trigAct_TutShowCharacterComic(world, 21, base));
    introduce(world, TOLD_TREASURE, classOf<FoundLootbox>(), 19);
    // Waits for a caravan that has something in at least one slot; an empty one does not count.
    tell(world, TOLD_CARAVAN, first<SubCaravan>(world, [](const Mover& one) { return !one.areAllSlotsClear(); }),
         page(20, nullptr));
    tell(world, TOLD_ENGINE, exists(world, classOf<SmallClockworkEngine>()), page(18, classOf<SmallClockworkEngine>()));
    tell(world, TOLD_CRAB, exists(world, classOf<ScoutCrab>()), page(17, classOf<ScoutCrab>()));
    tell(world, TOLD_UPGRADED, first<AirCollector>(world, [](const Machine& one) { return one.upgradeLevel > 0; }),
         page(16, base));
    tell(world, TOLD_HAMMER, exists(world, classOf<HittingHammer>()), page(15, classOf<HittingHammer>()));
    tell(
        world, TOLD_INCOME, [&world] { return world.money > 0; }, page(14, base));
    // The base sets it off, though the page is about the volcano.
    tell(world, TOLD_SEA, exists(world, base), page(13, classOf<OxygenVolcano>()));
}

static void openShop(DeepwickWorld& world) {
    registerUnlocks(world, UNLOCKS);
    // False as long as there is no volcano, or none gives neon.
    const auto hasNeon = [&world] {
        return std::ranges::any_of(world.factory->findAll<OxygenVolcano>(),
                                   [](const auto* one) { return one->producedGasType == OxygenBubble::NEON; });
    };
    for (std::string_view kit : {"PURC_GAS1TANK", "PURC_WHIRL"})
        always(world, hasNeon, trigAct_UnlockPurchaseByName(world, kit));
    // Opens when the top of the shown area is at most 1500 below the surface: with the water top
    // at -5000, from -3500 upwards.
    always(
        world, [&world] { return world.maxShownRect.top - 1500 <= world.getWaterTop(); },
        trigAct_UnlockPurchaseByName(world, "PURC_WHALEATT"));
}

// The order of these calls sets the precedence, from the bottom up: unlocks, story, shop, taps,
// cogs, upgrade, and the scouts last. If a lesson and a page of the story are both due, the page
// is tried first.
void DeepwickWorld::createTriggers4World() {
    always(
        *this, [this] { return calcObjectsOfType<ScoutCrab>() + calcObjectsOfType<ScoutSub>() > 0; },
        [this] { createSideScoutInformers(); });
    tell(*this, TOLD_UPGRADE, affordableFirstLevels(*this, classOf<AirCollector>()),
         trigAct_TutSayAboutNewUpgrade(*this, classOf<AirCollector>(), "Upgrade the base to produce more money"));
    teachCogs(*this);
    teachTaps(*this);
    tell(*this, TOLD_SHOP, affordableFirst(*this, "PURC_HAMMER", classOf<HittingHammer>()),
         teachBuying(*this, "PURC_HAMMER"));
    tellStory(*this);
    openShop(*this);
}

/// The second run teaches everything once more; later ones only tell their story.
void DeepwickWorld::resetTrigContProps() {
    // Goes first, so that the marks below are set on top of whatever the base class does with the
    // flags.
    World::resetTrigContProps();
    if (iterationNumber == 0) return;
    // Marks the lessons as told, and of the story only the narrativium page. A new lesson that is
    // missing here is open again in each later run, while a new page of the story should stay out.
    for (int flag : {TOLD_TUBE_ENDS, TOLD_PORTAL_ENTRANCE, TOLD_SHOP, TOLD_LONG_TAP, TOLD_COG_TURN, TOLD_VOLCANO_TAP,
                     TOLD_PINS, TOLD_COGS, TOLD_FINGERS, TOLD_UPGRADE, TOLD_NARRATIVIUM})
        trigCont->setParamOfId(flag, 1);
}
