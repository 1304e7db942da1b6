// Conditions and actions that the triggers of several worlds are made of. A world outlives its triggers.
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"

namespace Triggers {
using Condition = std::function<bool()>;
using Action = std::function<void()>;
using Comparison = std::function<bool(int number, int count)>;

/// For what is told once. The flag is saved. New ones begin at 37: below that, older saves hold values that nobody reads
/// any more.
void registerOnce(World& world, int flag, Condition condition, Action action);
/// Gives a lesson, and raises the flag by 1 when none is shown any more: whoever quits in the middle gets it again.
Action raiseWhenOver(World& world, int flag, Action action);

void always(World& world, Condition condition, Action action);              ///< without a flag: once after every load
void tell(World& world, int flag, Condition condition, Action action);      ///< once, and at a free moment
void introduce(World& world, int flag, const ObjectClass* type, int page);  ///< a comic about the first of a class

void openAllMusic(World& world, Condition condition);  ///< from then on every tune is played

/// A kit that the shop offers once `count` objects of a class are at work.
struct Unlock {
    const ObjectClass* type;
    int count;
    std::string_view kit;
};
void registerUnlocks(World& world, std::span<const Unlock> unlocks);

// ---- conditions

bool canAfford(const World& world, std::string_view kit);  ///< and the shop offers it
Condition affordable(const World& world, std::string_view kit);
/// The kit is affordable, and there have not been `count` objects of the class that it brings yet.
Condition affordableFirst(const World& world, std::string_view kit, const ObjectClass* type, int count = 1);
/// The first machine of a class has no level yet, shows its upgrade button, and `levels` levels are affordable.
Condition affordableFirstLevels(const World& world, const ObjectClass* type, int levels = 1);
double earned(const World& world, Earning source);
Condition exists(const World& world, const ObjectClass* type, int count = 1);  ///< at least `count` are at work
Condition hasJustBought(const World& world, const ObjectClass* type);  ///< the first of a class has just begun to work

bool hasBigTutorialOpen(const World& world);              ///< a tutorial, or a window of the menu
bool isTutorialFree(const World& world);                  ///< neither is open, and the player only looks on
bool hasSomethingPreventingTutorial(const World& world);  ///< not free, or loading, or a box is shown

Condition whenTutorialFree(const World& world, Condition condition);
Condition undisturbed(const World& world, Condition condition);  ///< while nothing prevents a tutorial
Condition until(Condition isTooLate, Condition condition);       ///< once it was too late, it never holds again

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
bool isUnrotated(const Machine& cog);  ///< it has stood for a second, and has not made five turns yet

// ---- actions

/// Does something with the first one of exactly this class, if there is one.
template <class T>
Action withFirst(World& world, std::function<void(T&)> act) {
    return [&world, act] {
        if (T* const found = world.factory->find<T>()) act(*found);
    };
}

/// Never moves the view while the player is placing or editing something.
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
Action trigAct_TutSayAboutNewUpgrade(World& world, const ObjectClass* type, std::string_view text);
Action trigAct_CreateRotationCogTut(World& world);
Action teachBuying(World& world, std::string_view kit);
Action trigAct_Ask2ReviewGame(World& world);

Action trigAct_UnlockPurchaseByName(World& world, std::string_view kit, int numFree = 0);

/// Opens the world beyond its first screen, ten screens in every direction.
Action trigAct_SetWorkingZoneSize(World& world);
}  // namespace Triggers
