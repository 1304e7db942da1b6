/*
 * Keeps numbers about the worlds of a game in allVals_, a flat row of keys and values in turn. The
 * key functions put LocalParams::newDefaultWorld into each key, so several games can share the
 * row, and the methods read and write the game that is current at the call. A missing entry is an
 * ordinary state: no last world, a locked world or no points.
 */
#include "ingame/newcore/MiscSaveData.h"

#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "service/numbers.h"

namespace {
int lastSavedWorldKey() { return 1000 + LocalParams::newDefaultWorld; }
int unlockedWorldKey() { return 2000 + LocalParams::newDefaultWorld; }  // occurs once for each unlocked world
// For default world 2 and world 5 the key is 3000 + 2000 + 5 = 5005. Ids of worlds must stay below
// 1000, or they run into the keys of the next game.
int explorationKey(int idOfWorld) { return 3000 + 1000 * LocalParams::newDefaultWorld + idOfWorld; }
}  // namespace

double* MiscSaveData::find(int key, std::optional<double> value) const {
    // Steps from key to key, so a value that happens to equal a key is not mistaken for one. With
    // `value` given, the search goes on past pairs that have the key but another value.
    for (size_t i = 0; i + 1 < allVals_.size(); i += 2)
        if (allVals_[i] == key && (!value || allVals_[i + 1] == *value)) return &allVals_[i + 1];
    return nullptr;
}

void MiscSaveData::set(int key, double value) {
    if (double* old = find(key))
        *old = value;
    else
        add(key, value);
}

int MiscSaveData::getLastSavedWorldIDInCurrentGame() const {
    const double* idOfWorld = find(lastSavedWorldKey());
    return idOfWorld ? toWhole(*idOfWorld) : -1;
}

void MiscSaveData::setLastSavedWorldIDInCurrentGame(int idOfWorld) { set(lastSavedWorldKey(), idOfWorld); }

bool MiscSaveData::isWorldUnlockedInCurrentGame(int idOfWorld) const { return find(unlockedWorldKey(), idOfWorld); }

void MiscSaveData::setWorldUnlockedInCurrentGame(int idOfWorld) {
    // Uses add, as set would overwrite the world unlocked before under the same key. The check
    // keeps a world from being entered twice.
    if (!isWorldUnlockedInCurrentGame(idOfWorld)) add(unlockedWorldKey(), idOfWorld);
}

double MiscSaveData::getWorldExplorationValueInCurrentGame(int idOfWorld) const {
    const double* points = find(explorationKey(idOfWorld));
    return points ? *points : 0;
}

void MiscSaveData::setWorldExplorationValueInCurrentGame(int idOfWorld, double points) {
    set(explorationKey(idOfWorld), points);
}

double MiscSaveData::getTotalExplorationValue() const {
    double total = 0;
    for (const WorldProps& world : ConstLibrary::worldsData)
        if (world.idOfGameDefaultWorld == LocalParams::newDefaultWorld)
            total += getWorldExplorationValueInCurrentGame(world.idOfWorld);
    return total;
}
