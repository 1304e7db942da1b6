#include "ingame/newcore/controllers/LoadingController.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "platform/Clock.h"

namespace {
constexpr ObjectKind ORDER[] = {ObjectKind::Machine, ObjectKind::Track,      ObjectKind::Background,
                                ObjectKind::Item,    ObjectKind::Connection, ObjectKind::Joint};
constexpr int SHORTEST_ENTRY = 13;  // of an object that has only what all have, in the oldest saves
}  // namespace

void LoadingController::initializeLoading(const std::vector<double>& cells, const std::string& version) {
    cells_ = cells;  // the slot may be written while the world loads
    hasFailed_ = false;
    SaveReader& from = reader_.emplace(cells_, version);
    world_.loadGeneralWorldParams2ar(from);
    if (from.isAtLeast("0.1.12")) world_.bonusSpritesController->loadFromAr(from);
    if (from.isAtLeast("0.3.8")) world_.retController->loadFromAr(from);
    world_.loadShop(from);
    list_ = -1;
    nextList();
}

void LoadingController::nextList() {
    loaded_ = count_ = 0;
    if (++list_ < NUM_OBJECT_KINDS) {
        reader_->skip(1);
        count_ = reader_->count(SHORTEST_ENTRY);
    }
    if (reader_->isDamaged()) return giveUp();
    if (list_ < NUM_OBJECT_KINDS) return;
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
    cells_ = std::vector<double>();  // which can take megabytes
}

void LoadingController::doLoading() {
    const int64_t startedAt = Clock::milliseconds();
    while (loaded_ < count_ && !reader_->isDamaged()) {
        if (Clock::milliseconds() - startedAt >= BUDGET) return;
        loadOne();
    }
    nextList();
}

void LoadingController::loadOne() {
    ++loaded_;
    const int length = reader_->whole();
    if (length < SHORTEST_ENTRY) return reader_->markDamaged();
    SaveReader entry = reader_->part(size_t(length) - 1);
    world_.factory->loadObjectFromAr(entry, ORDER[list_]);
}

double LoadingController::getLoadPercent() const {
    return (std::min(list_, NUM_OBJECT_KINDS) + (count_ > 0 ? double(loaded_) / count_ : 0)) / NUM_OBJECT_KINDS;
}
