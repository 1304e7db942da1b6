#include "ingame/newcore/NewSavedGame.h"

#include "localparams/ConstLibrary.h"
#include "platform/Value.h"
#include "service/SavedNumbers.h"

NewSavedGame::NewSavedGame(const Value& stored)
    : defaultLoadedWorldId(toWhole(stored["defaultLoadedWorldId"].number())) {
    const Value::Numbers& areWritten = stored["initializedArrays"].numbers();
    for (size_t i = 0; i < slots_.size(); ++i)
        slots_[i] = {.cells = stored["bigSaveAr" + std::to_string(i)].numbers(),
                     .version = stored["saveVersion" + std::to_string(i)].text(),
                     .isWritten = i < areWritten.size() && areWritten[i] == 1};
}

void NewSavedGame::replicate2Object(Value& stored) const {
    stored["defaultLoadedWorldId"] = defaultLoadedWorldId;
    Value::Numbers& areWritten = stored["initializedArrays"].asNumbers();
    areWritten.resize(slots_.size());
    for (size_t i = 0; i < slots_.size(); ++i) {
        stored["bigSaveAr" + std::to_string(i)].asNumbers() = slots_[i].cells;
        stored["saveVersion" + std::to_string(i)] = slots_[i].version;
        areWritten[i] = slots_[i].isWritten;
    }
}

const NewSavedGame::Slot& NewSavedGame::slotOf(int worldIndex) const {
    return slots_[size_t(ConstLibrary::mapWorldId2SaveId10(worldIndex))];
}

NewSavedGame::Slot& NewSavedGame::slotOf(int worldIndex) {
    return slots_[size_t(ConstLibrary::mapWorldId2SaveId10(worldIndex))];
}

void NewSavedGame::clearSave(int worldIndex) {
    Slot& slot = slotOf(worldIndex);
    slot.isWritten = false;
    slot.cells.clear();
}
