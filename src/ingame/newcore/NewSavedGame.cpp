/*
 * Turns the store's record into ten slots and back, and reaches a slot by its world's index. A
 * slot holds the last save, made of cells and a version, and the save before it. Loading mends a
 * slot whose last save has lost one of its two halves; writing puts the slots back under the same
 * numbered keys.
 */
#include "ingame/newcore/NewSavedGame.h"

#include "localparams/ConstLibrary.h"
#include "platform/Value.h"
#include "service/numbers.h"

NewSavedGame::NewSavedGame(const Value& stored) {
    const int index = toWhole(stored["defaultLoadedWorldId"].number());
    // An index without a world in the list is dropped, and the default 0 stays.
    if (ConstLibrary::findWorldsPropsObjectByWorldId(index + 1)) defaultLoadedWorldId = index;
    const Value::Numbers& areWritten = stored["initializedArrays"].numbers();
    for (size_t i = 0; i < slots_.size(); ++i) {
        const std::string number = std::to_string(i);
        const Save last{stored["bigSaveAr" + number].numbers(), stored["saveVersion" + number].text()};
        const Save before{stored["prevSaveAr" + number].numbers(), stored["prevSaveVersion" + number].text()};
        const bool isLastLost = last.cells.empty() || last.version.empty();
        const bool isBeforeLost = before.cells.empty() || before.version.empty();
        // If only the last save is lost, the one before fills both places. If both are lost, the
        // version is kept without cells, so `doesSaveExist` returns false.
        slots_[i] = {!isLastLost     ? last
                     : !isBeforeLost ? before
                                     : Save{{}, last.version},
                     isBeforeLost ? Save() : before, i < areWritten.size() && areWritten[i] == 1};
    }
}

void NewSavedGame::replicate2Object(Value& stored) const {
    stored["defaultLoadedWorldId"] = defaultLoadedWorldId;
    Value::Numbers& areWritten = stored["initializedArrays"].asNumbers();
    areWritten.resize(slots_.size());
    for (size_t i = 0; i < slots_.size(); ++i) {
        const std::string number = std::to_string(i);
        stored["bigSaveAr" + number].asNumbers() = slots_[i].cells;
        stored["saveVersion" + number] = slots_[i].version;
        stored["prevSaveAr" + number].asNumbers() = slots_[i].previous.cells;
        stored["prevSaveVersion" + number] = slots_[i].previous.version;
        areWritten[i] = slots_[i].isWritten;
    }
}

const NewSavedGame::Slot& NewSavedGame::slotOf(int worldIndex) const {
    return slots_[size_t(ConstLibrary::mapWorldId2SaveId10(worldIndex))];
}

NewSavedGame::Slot& NewSavedGame::slotOf(int worldIndex) {
    return slots_[size_t(ConstLibrary::mapWorldId2SaveId10(worldIndex))];
}

void NewSavedGame::keepAsPrevious(int worldIndex) {
    Slot& slot = slotOf(worldIndex);
    slot.previous = static_cast<const Save&>(slot);
}

void NewSavedGame::clearSave(int worldIndex) {
    Slot& slot = slotOf(worldIndex);
    // The previous save has to go as well, or the constructor would take it for the lost one's
    // replacement at the next start and the cleared world would be back.
    slot.previous = {};
    slot.isWritten = false;
    slot.cells.clear();
}
