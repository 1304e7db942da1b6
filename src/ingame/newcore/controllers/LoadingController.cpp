#include "ingame/newcore/controllers/LoadingController.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Link.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/BonusSpritesController.h"
#include "ingame/newcore/controllers/RetentionController.h"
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
    loaded_ = 0;
    if (++list_ < NUM_OBJECT_KINDS) {
        world_.allVectors[size_t(ORDER[list_])]->clear();
        reader_->skip(1);
        count_ = reader_->count(SHORTEST_ENTRY);
        return;
    }
    hasFailed_ = reader_->isDamaged();
    reader_.reset();
    world_.afterLoadFunctions();
}

void LoadingController::doLoading() {
    const int64_t startedAt = Clock::milliseconds();
    while (loaded_ < count_) {
        if (Clock::milliseconds() - startedAt >= BUDGET) return;
        loadOne();
    }
    nextList();
}

void LoadingController::loadOne() {
    ++loaded_;
    const size_t start = reader_->position();
    const int length = reader_->whole();
    const Ref<BasicGameObject> object = world_.factory->loadObjectFromAr(*reader_, ORDER[list_]);
    if (!object) {  // of a class that this game does not know
        if (length < SHORTEST_ENTRY) reader_->markDamaged();
        reader_->moveTo(start + size_t(std::max(length, 1)));
    } else if (const Ref<Link> link = as<Link>(object); link && !(link->obFrom && link->obTo)) {
        link->prepare4Removal();
        link->getRemovedFromScreenCompletely();
        world_.allVectors[size_t(ORDER[list_])]->remove(link);
    }
}

double LoadingController::getLoadPercent() const {
    return (std::min(list_, NUM_OBJECT_KINDS) + (count_ > 0 ? double(loaded_) / count_ : 0)) / NUM_OBJECT_KINDS;
}
