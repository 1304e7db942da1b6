/*
 * Hands the start, each moment, touches and saves on to a fixed row of five visitors. They share
 * one moment of creation, which is kept here and passed to them with the current moment. The order
 * of the row is part of the save format.
 */
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/visitors/BonInsta.h"
#include "ingame/newcore/visitors/FBZeppelin.h"
#include "ingame/newcore/visitors/FlyingBonus.h"
#include "ingame/newcore/visitors/Gremlin.h"

namespace {
/// Buttons offer boosts now, so this visitor has nothing left to show. It only keeps its place in saves.
struct MachineBoostMarker : BonSensitiveSprite {
    explicit MachineBoostMarker(World& world) : BonSensitiveSprite(world, {120e6, 500e6}) {}
};
}  // namespace

// Loading matches saved data to visitors by their place alone, so reordering this list would give
// one visitor the data of another.
BonusSpritesController::BonusSpritesController(World& world)
    : world_(world),
      sprites_{make<FBZeppelin>(world), make<MachineBoostMarker>(world), make<Gremlin>(world), make<BonInsta>(world),
               make<FlyingBonus>(world)} {}

BonusSpritesController::~BonusSpritesController() = default;

void BonusSpritesController::initDefaultVals(double realMoment) {
    timeOfCreation_ = realMoment;
    for (const Ref<BonSensitiveSprite>& sprite : sprites_) sprite->initDefaultVals(realMoment);
}

void BonusSpritesController::calcStateInMoment(double realMoment) {
    // While time is sped up, the visitors stand still.
    if (world_.isSpeedingTime()) return;
    // With 1000 stored and the clock now at 400, it becomes 400 and stays so, which keeps the time
    // since creation from being negative.
    timeOfCreation_ = std::min(timeOfCreation_, realMoment);  // the calendar may have been set back
    for (const Ref<BonSensitiveSprite>& sprite : sprites_) sprite->calcStateInMoment(realMoment, timeOfCreation_);
}

void BonusSpritesController::handleTouch(const TouchEvent& event) {
    // The first visitor that takes the touch ends the round, so earlier ones in the list win.
    for (const Ref<BonSensitiveSprite>& sprite : sprites_)
        if (sprite->handleTouch(event)) return;
}

void BonusSpritesController::resetAll() {
    for (const Ref<BonSensitiveSprite>& sprite : sprites_) sprite->hide();
}

void BonusSpritesController::save2Ar(SaveWriter& to) const {
    to.write(timeOfCreation_);
    to.write(double(sprites_.size()));
    for (const Ref<BonSensitiveSprite>& sprite : sprites_) sprite->save2Ar(to);
}

void BonusSpritesController::loadFromAr(SaveReader& from) {
    timeOfCreation_ = from.number();
    // A save with fewer visitors, say four, fills the first four and leaves the fifth as it was.
    const size_t count = size_t(from.count());
    if (count > sprites_.size()) return from.markDamaged();  // nobody knows where the rest of the save begins
    for (size_t i = 0; i < count; ++i) sprites_[i]->loadFromAr(from);
}
