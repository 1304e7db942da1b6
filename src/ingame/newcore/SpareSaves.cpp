/*
 * Copies a world's cells, version and unlocked flag into a spare file and puts them back when its
 * slot is empty. Saving and restoring share one record per world, which holds the file, the time
 * of the last copy and whether it was used. The record lives in memory, so a new object starts
 * without a pause.
 */
#include "ingame/newcore/SpareSaves.h"

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "platform/Clock.h"

SpareSaves::Spare& SpareSaves::spareOf(int worldIndex) {
    const std::string path = "spares/world-" + std::to_string(worldIndex + 1);
    return spares_.try_emplace(worldIndex, Spare{SpareFile(path)}).first->second;
}

void SpareSaves::keep(int worldIndex) {
    Spare& spare = spareOf(worldIndex);
    // The absolute difference lets a clock that was set back an hour count as 3600 seconds, not as
    // a long wait.
    if (spare.keptAt && std::abs(Clock::seconds() - *spare.keptAt) < PAUSE) return;
    spare.keptAt = Clock::seconds();
    // A fresh copy may be brought back once more.
    spare.isTaken = false;
    Value copy;
    copy["cells"].asNumbers() = slots_.getBigSaveArOfId(worldIndex);
    copy["version"] = slots_.getSaveVersion(worldIndex);
    copy["isUnlocked"] = progress_.isWorldUnlockedInCurrentGame(worldIndex + 1);  // the store may lose that, too
    spare.file.write(std::move(copy));
}

void SpareSaves::forget(int worldIndex) {
    Spare& spare = spareOf(worldIndex);
    spare.file.remove();
    spare.keptAt.reset();
}

bool SpareSaves::bringBack(int worldIndex) {
    Spare& spare = spareOf(worldIndex);
    // The order matters: a call for a filled slot doesn't use up the one attempt, while a failed
    // read does.
    if (slots_.doesSaveExist(worldIndex) || std::exchange(spare.isTaken, true)) return false;
    const std::optional<Value> copy = spare.file.read();
    if (!copy) return false;
    slots_.getBigSaveArOfId(worldIndex) = (*copy)["cells"].numbers();
    slots_.setSaveVersion(worldIndex, (*copy)["version"].text());
    if ((*copy)["isUnlocked"].flag()) progress_.setWorldUnlockedInCurrentGame(worldIndex + 1);
    return true;
}
