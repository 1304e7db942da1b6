// Conditions and actions that the triggers of several worlds are made of. A world outlives its triggers.
#pragma once

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

struct AchToast;
class ClockworkEngine;
class Cogwheel;
class PlannedMachineSlot;

namespace Triggers {
using Condition = std::function<bool()>;
using Action = std::function<void()>;
using Seconds = std::function<double()>;
using Comparison = std::function<bool(int number, int count)>;

/// Registers a trigger that fires once in the life of its flag.
void registerOnce(World& world, int flag, Condition condition, Action action);

void always(World& world, Condition condition, Action action);              ///< without a flag: once after every load
void tell(World& world, int flag, Condition condition, Action action);      ///< once, and at a free moment
void introduce(World& world, int flag, const ObjectClass* type, int page);  ///< a comic about the first of a class
double getTimes2Repeat(const World& world);                                 ///< of what is told again and again

void openAllMusic(World& world, Condition condition);  ///< from then on every tune is played

/// What the shop offers once so many of a class are at work.
struct Unlock {
    const ObjectClass* type;
    int count;
    std::string_view kit;
    int numFree = 0;
};
void registerUnlocks(World& world, std::span<const Unlock> unlocks);

// ---- conditions

bool canAfford(const World& world, std::string_view kit);  ///< and the shop offers it
Condition affordable(const World& world, std::string_view kit);
/// A kit, until so many of the class that it brings are at work.
Condition affordableFirst(const World& world, std::string_view kit, const ObjectClass* type, int count = 1);
/// So many levels of the first one of a class, until it has some.
Condition affordableFirstLevels(const World& world, const ObjectClass* type, int levels = 1);
double earned(const World& world, Earning source);
bool earnsByBalloons(const World& world);  ///< a good part of all
bool hasIncomeFallen(double before);       ///< clearly
Condition exists(const World& world, const ObjectClass* type, int count = 1);  ///< at least so many are at work
Condition hasJustBought(const World& world, const ObjectClass* type);  ///< the first of a class has just begun to work

bool hasBigTutorialOpen(const World& world);              ///< a tutorial, or a window of the menu
bool isTutorialFree(const World& world);                  ///< neither, and the player only looks on
bool hasSomethingPreventingTutorial(const World& world);  ///< not free, or loading, or a box is shown

Condition whenTutorialFree(const World& world, Condition condition);
Condition undisturbed(const World& world, Condition condition);  ///< while nothing prevents a tutorial
/// For what stands still until the player is told: while nothing but another tutorial prevents it, which then waits.
/// `flag`: of the trigger, whose own lesson is not given twice at a time.
Condition urgent(const World& world, int flag, Condition condition);
Condition until(Condition isTooLate, Condition condition);  ///< once it was too late, it never holds again
/// It has held for so long without a break.
Condition lasting(const World& world, Seconds seconds, Condition condition);
Condition lasting(const World& world, double seconds, Condition condition);
Condition rarely(const World& world, Condition condition);  ///< for what is dear to find out: tried every few seconds
bool areHandsBusy();                                        ///< the player is at work in the view

/// The first one of exactly this class is at work, and passes the test.
template <class T>
Condition first(const World& world, std::function<bool(T&)> test) {
    return [&world, test] {
        T* const found = world.factory->find<T>();
        return found && test(*found);
    };
}

/// How many of exactly this class are at work, and of this subtype if one is given, compared with a count.
Condition trigCond_NumOfObjOfClassExists(const World& world, const ObjectClass* type, int count = 1,
                                         Comparison compare = std::greater_equal(), std::vector<double> params = {});
Condition trigCond_IsPlacing(const ObjectClass* type);  ///< a kit whose main machine is of exactly this class
Condition trigCond_HasSingleUnrotatedCog(const World& world);
Condition trigCond_HasCoin(const World& world);
Condition trigCond_MustShowTapTutor(const World& world);
std::vector<PlannedMachineSlot*> findSlotsForSale(const World& world);  ///< those that the player can pay for
bool hasMachineInSight(const World& world);                             ///< one that the player owns
bool hasMadeNothing(const World& world);  ///< in this run: nothing earned, and nothing on its way
bool isUnrotated(const Machine& cog);     ///< it has stood for a second, and has not made five turns or a coin yet

// ---- actions

/// Does something with the first one of exactly this class, if there is one.
template <class T>
Action withFirst(World& world, std::function<void(T&)> act) {
    return [&world, act] {
        if (T* const found = world.factory->find<T>()) act(*found);
    };
}

/// Lessons move the view only by this: it stays where it is while the player is at work in it (false). What he is placing
/// comes along.
bool tryToShow(const World& world, Point place);

void trigAct_HighlightMachineWithScreenCentering(Machine& machine, bool mustCenter = true);

/// A comic page, about the first machine of a class and a subtype if there is one.
Action trigAct_TutShowCharacterComic(World& world, int page, const ObjectClass* type = nullptr, bool mustCenter = true,
                                     std::vector<double> params = {});

template <class T>
Action trigAct_TapOnObjTutorial(World& world, std::string_view text, std::function<bool(T&)> isDone) {
    return withFirst<T>(world, [=, &world](T& machine) {
        world.tutController->createObjectTapTutorial(machine, text, [=, &machine] { return isDone(machine); });
    });
}
/// The first roller of exactly this class has them.
template <class Roller>
Action teachTappingCoins(World& world) {
    return withFirst<Roller>(world,
                             [&world](Roller& roller) { world.tutController->createCoinTapTutorialOnTrack(roller); });
}
/// Once the money machine has earned something, and he has not found out by himself.
Condition isNewToTappingCoins(const World& world);
bool earnsByTaps(const World& world);  ///< on coins, a good part of all
Action trigAct_TutSayAboutNewUpgrade(World& world, const ObjectClass* type, std::string_view text);
Action trigAct_CreateRotationCogTut(World& world);
Action teachBuying(World& world, std::string_view kit);
Action teachBuying(PlannedMachineSlot& slot, std::string_view text = "Tap twice to buy it");
Action teachSlot(World& world);  ///< the first one for sale

/// One that has run down, turns something, and passes the test.
ClockworkEngine* findStoppedEngine(const World& world, bool (*isMissed)(const ClockworkEngine&) = nullptr);
using FindEngine = std::function<ClockworkEngine*()>;
/// Each time that an engine, maybe far out of sight, has run down and nothing but a finger will wind it, but with a pause.
/// Whoever leaves the one that he was told of as it is hears of none for a good while.
/// `patience`: for how long it may stand still.
void teachWinding(
    World& world, int flag, double pause, const FindEngine& findEngine, const Seconds& patience = [] { return 10; });

/// What machines need again and again, for as long as the game lasts.
struct Lesson {
    int flag;
    std::function<const Machine*()> find;  ///< one in need of it
    Action teach;
    double pause = 30;  ///< before the next one, if he did what he was told
};
/// Whoever leaves a machine in need hears no more of this for a good while.
void tellAgain(World& world, const Lesson& lesson, double earliest = 0);

/// For whoever earns next to nothing by his taps, and so misses most of what he could earn.
template <class Roller, class Mint>
void remindOfTappingCoins(World& world, int flag) {
    constexpr double FIRST_STEPS = 600;  // also of a morning: he has a night's money to spend
    const auto findMint = [&world] {
        const bool isTold = world.timeController->getSteadyPlayTime() < FIRST_STEPS || earnsByTaps(world);
        return isTold ? nullptr : world.factory->find<Mint>();
    };
    tellAgain(world, {flag, findMint, teachTappingCoins<Roller>(world)});
}

/// Whoever lets them fly home misses much of what they bring, and most after a night, when there are thousands. They are fast:
/// he is told of one that he sees, for as long as he sees it.
template <class Balloon>
void teachTappingBalloons(World& world, int flag, std::string_view text, bool (*isLaden)(const Balloon&)) {
    const auto isInReach = [=, &world](const Balloon& balloon) {
        return isLaden(balloon) && world.visualization->screenRectWoMenuInWorld.contains(balloon.position());
    };
    const auto findLaden = [=, &world]() -> Balloon* {
        if (earned(world, Earning::TAPS_ON_BALLOONS) > .1 * earned(world, Earning::BALLOONS_BROUGHT)) return nullptr;
        for (Balloon* balloon : world.factory->findAll<Balloon>())
            if (isInReach(*balloon)) return balloon;
        return nullptr;
    };
    const auto teach = [=, &world] {
        Balloon& balloon = *findLaden();
        world.tutController->createObjectTapTutorial(balloon, text, [=, &balloon] { return !isInReach(balloon); });
    };
    tellAgain(world, {.flag = flag, .find = findLaden, .teach = teach, .pause = 600});
}

/// What does nothing until its far end is led to a place in the world.
struct Aimless {
    Machine* machine;
    Point goal;
};
/// Whoever doesn't care is not told of the same one twice.
void teachAiming(World& world, const std::function<std::optional<Aimless>()>& find, Ref<const Machine> last = nullptr);

/// What has piled up brings more than can last. Says so when it is used up and the income falls.
void explainUsedUpPile(World& world, bool (*livesOnPile)(const World&), const AchToast& news);

Action trigAct_Ask2ReviewGame(World& world);

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree = 0);

/// Opens the world beyond its first screen, ten screens in every direction.
Action trigAct_SetWorkingZoneSize(World& world);
}  // namespace Triggers
