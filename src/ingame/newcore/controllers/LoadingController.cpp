/*
 * Loads a world in two passes over the same numbers. First the general parts are read and a copy
 * of the reader walks through the object lists, so that damage found there stops the loading
 * before any listed object is made. Then doLoading, to be called while isLoading holds, makes
 * objects list by list until its time is spent. After the last list the reader is dropped and the
 * world finishes its own loading; a save that fails the first pass empties the world instead.
 */
#include "ingame/newcore/controllers/LoadingController.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Clock.h"

namespace {
// The lists stand in a save in this order, so changing it would break existing saves.
constexpr ObjectKind ORDER[] = {ObjectKind::Machine, ObjectKind::Track,      ObjectKind::Background,
                                ObjectKind::Item,    ObjectKind::Connection, ObjectKind::Joint};
constexpr int SHORTEST_ENTRY = 13;  // of an object with only the common fields, in the oldest saves

/// Walks through the objects without making any. Each list must be whole, and there is no world without a machine.
bool areObjectsWhole(SaveReader from) {
    bool hasMachine = false;
    for (const ObjectKind kind : ORDER) {
        const double end = from.number();
        for (int rest = from.count(SHORTEST_ENTRY); rest > 0; --rest) {
            const int length = from.whole();
            if (length < SHORTEST_ENTRY) return false;
            // The length counts its own cell, which has been read already: an entry of 13 leaves
            // 12.
            SaveReader entry = from.part(size_t(length) - 1);
            entry.skip(1);
            const ObjectClass* type = ObjectClass::find(entry.whole());
            hasMachine |= kind == ObjectKind::Machine && type && type->kind == kind;
        }
        LoadingController::endBlock(from, end);
    }
    return hasMachine && !from.isDamaged();
}
}  // namespace

void LoadingController::endBlock(SaveReader& from, double end) {
    const double unread = end - double(from.position());
    // The version test holds only for a save from a later release. With the end at 500 and the
    // reader at 480, its 20 numbers are skipped; in any other save they mean damage, as does
    // reading past the end.
    if (unread > 0 && !isSaveVersionIsAtLeast(ConstLibrary::NGsaveNum, from.version()))
        from.skip(size_t(toWhole(unread)));
    else if (unread != 0)
        from.markDamaged();
}

bool LoadingController::readUpToObjects(SaveReader& from) {
    world_.loadGeneralWorldParams2ar(from);
    if (from.isAtLeast("0.1.12")) world_.bonusSpritesController->loadFromAr(from);
    if (from.isAtLeast("0.3.8")) world_.retController->loadFromAr(from);
    world_.loadShop(from);
    return areObjectsWhole(from);
}

bool LoadingController::canRead(const std::vector<double>& cells, const std::string& version) {
    SaveReader from(cells, version);
    return readUpToObjects(from);
}

void LoadingController::initializeLoading(const std::vector<double>& cells, const std::string& version) {
    cells_ = cells;  // the slot may be written while the world loads
    hasFailed_ = hasMisread_ = false;
    if (!readUpToObjects(reader_.emplace(cells_, version))) return giveUp();
    list_ = -1;
    nextList();
}

void LoadingController::nextList() {
    loaded_ = count_ = 0;
    if (list_ >= 0) endBlock(*reader_, listEnd_);
    if (++list_ < NUM_OBJECT_KINDS) {
        listEnd_ = reader_->number();
        count_ = reader_->count(SHORTEST_ENTRY);
        return;
    }
    // Copied first, because close() destroys the reader. From then on isLoading() is false, even
    // while the world runs its last steps.
    const std::string version = reader_->version();
    close();
    world_.afterLoadFunctions(version);
}

void LoadingController::giveUp() {
    close();
    hasFailed_ = true;
    world_.clearEverything();
}

void LoadingController::close() {
    reader_.reset();
    // A fresh vector gives the memory back, where clear() would keep the capacity.
    cells_ = std::vector<double>();  // which can take megabytes
}

void LoadingController::doLoading() {
    const int64_t startedAt = Clock::milliseconds();
    while (loaded_ < count_) {
        // Checked before each object, so a single slow one can overrun the budget. A finished
        // list, even an empty one, also ends the call.
        if (Clock::milliseconds() - startedAt >= BUDGET) return;
        loadOne();
    }
    nextList();
}

void LoadingController::loadOne() {
    ++loaded_;
    SaveReader entry = reader_->part(size_t(reader_->whole()) - 1);
    world_.factory->loadObjectFromAr(entry, ORDER[list_]);
    const AnyObjectList& list = *world_.allVectors[size_t(ORDER[list_])];
    const ObjectClass* type = list.any(list.size() - 1)->myClass;
    // After the first misread no more entries are checked, so a load logs one event at most.
    if (type && !hasMisread_) checkThatAllIsRead(entry, *type);
}

// Older releases wrote what nobody reads any more, and a later one may write what nobody reads yet.
void LoadingController::checkThatAllIsRead(const SaveReader& entry, const ObjectClass& type) {
    hasMisread_ = (entry.left() || entry.isDamaged()) && entry.isAtLeast("0.5.8") &&
                  isSaveVersionIsAtLeast(ConstLibrary::NGsaveNum, entry.version());
    if (hasMisread_) EnhanceWrapper::logEventObject("save_misread", {{"class", std::string(type.name)}});
}

double LoadingController::getLoadPercent() const {
    // With 6 kinds, two lists done and 50 of 200 objects made of the third, this is (2 + 0.25) / 6
    // = 0.375.
    return (std::min(list_, NUM_OBJECT_KINDS) + (count_ > 0 ? double(loaded_) / count_ : 0)) / NUM_OBJECT_KINDS;
}
