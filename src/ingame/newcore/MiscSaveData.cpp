#include "ingame/newcore/MiscSaveData.h"

#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "service/SavedNumbers.h"

namespace {
constexpr int GAME = LocalParams::newDefaultWorld;
constexpr int LAST_SAVED_WORLD = 1000 + GAME;
constexpr int UNLOCKED_WORLD = 2000 + GAME;      // once for each of them
constexpr int EXPLORATION = 3000 + 1000 * GAME;  // plus the world's id
}  // namespace

double* MiscSaveData::find(int key, std::optional<double> value) const {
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
    const double* idOfWorld = find(LAST_SAVED_WORLD);
    return idOfWorld ? toWhole(*idOfWorld) : -1;
}

void MiscSaveData::setLastSavedWorldIDInCurrentGame(int idOfWorld) { set(LAST_SAVED_WORLD, idOfWorld); }

bool MiscSaveData::isWorldUnlockedInCurrentGame(int idOfWorld) const { return find(UNLOCKED_WORLD, idOfWorld); }

void MiscSaveData::setWorldUnlockedInCurrentGame(int idOfWorld) {
    if (!isWorldUnlockedInCurrentGame(idOfWorld)) add(UNLOCKED_WORLD, idOfWorld);
}

double MiscSaveData::getWorldExplorationValueInCurrentGame(int idOfWorld) const {
    const double* points = find(EXPLORATION + idOfWorld);
    return points ? *points : 0;
}

void MiscSaveData::setWorldExplorationValueInCurrentGame(int idOfWorld, double points) {
    set(EXPLORATION + idOfWorld, points);
}

double MiscSaveData::getTotalExplorationValue() const {
    double total = 0;
    for (const WorldProps& world : ConstLibrary::worldsData)
        if (world.idOfGameDefaultWorld == GAME) total += getWorldExplorationValueInCurrentGame(world.idOfWorld);
    return total;
}
