/*
 * Gives everything in a world its clocks, saved state, touches and removal. `calcStateInMoment`
 * brings the state up to an in-game moment, while the two seldom hooks follow real time.
 * `changePos`, `setVisible` and `setAlpha` pass the change on to the distributed sprites, which
 * lie in other layers and would not follow by themselves. Removal has two steps: `prepare4Removal`
 * marks the object and tells the world, and `getRemovedFromScreenCompletely` later takes its
 * sprites away.
 */
#include "ingame/newcore/basics/BasicGameObject.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/service/TouchInfo.h"
#include "platform/Clock.h"
#include "service/PooledObject.h"
#include "service/plane.h"

// The intervals differ between objects, so that they do not all refresh in one frame.
BasicGameObject::BasicGameObject() : betweenParams_(.5 + .1 * Chance::next()), betweenInterfaces_(betweenParams_) {
    touchable = false;
    isOneTarget = true;
}

BasicGameObject::~BasicGameObject() = default;

// Works only after `setFactory`, as the world is reached through the factory.
World& BasicGameObject::world() const { return myFactory->world(); }

void BasicGameObject::setFactory(MainFactory* factory) { myFactory = factory; }

void BasicGameObject::initProperties(Arguments& from) {
    // Read on its own line because C++ does not fix the order in which arguments are evaluated;
    // two reads in one call could swap x and y.
    const double x = from.number();
    Sprite::moveTo(x, from.number());
}

// The order is the file format. A number added here must be read at the same place in
// `loadProperties`, with `numberSince`, as older saves lack it.
void BasicGameObject::saveProperties(SaveWriter& to) const {
    to.write(arId);
    to.write(objCodeId());
    to.write(position());
    to.write(stabilizedOmega);
    to.write(lastCalculatedMomentInSeconds);
    to.write(upgradeLevel);
    to.write(isClockWise);
    to.write(timeOfCreation);
    to.write(totalPhiGeneratedByLifetime);
    to.write(purchaseCode);
    to.write(purchasedPrice);
    to.write(purchasedNumber);
}

// The factory has read the first two numbers: they tell which object to make.
void BasicGameObject::loadProperties(SaveReader& from) {
    Sprite::moveTo(from.point());
    stabilizedOmega = from.number();
    lastCalculatedMomentInSeconds = from.number();
    upgradeLevel = std::clamp(from.whole(), 0, MAX_UPGRADE_LEVEL);
    isClockWise = from.flag();
    timeOfCreation = from.number();
    totalPhiGeneratedByLifetime = from.number();
    // Negative numbers are raised to 0 before the cast, which would turn -1 into 4294967295.
    purchaseCode = uint32_t(std::max(0, from.whole()));
    purchasedPrice = from.fortune();
    purchasedNumber = uint32_t(std::max(0, toWhole(from.numberSince("0.4.6"))));
}

Sprite* BasicGameObject::addDistributedSprite() {
    Sprite* part = distributedSprites.emplace_back(make<Sprite>());
    // The part is no child of the object, so it needs the world position itself. It shows only
    // once `distribute2Layers` has put it into a layer.
    part->moveTo(position());
    return part;
}

void BasicGameObject::distribute2Layers(const std::vector<Sprite*>& layers) {
    if (layers.empty()) return;
    layers[0]->add(this);
    // Layer 0 of the list is the object's own, so part i goes to layer i + 1. Parts without a
    // layer stay out: with three layers, only the first two parts are added.
    for (size_t i = 0; i < distributedSprites.size() && i + 1 < layers.size(); ++i) {
        layers[i + 1]->add(distributedSprites[i]);
        distributedSprites[i]->touchable = false;
    }
}

void BasicGameObject::setCreatedAndCurrentMoment(double ingameMoment) {
    timeOfCreation = lastCalculatedMomentInSeconds = ingameMoment;
}

void BasicGameObject::setCreatedAndCurrentRealTimeMoment(double realMoment) {
    timeOfCreationInRealTime = lastCalculatedRealTimeMoment = realMoment;
}

void BasicGameObject::calcStateInMoment(double ingameMoment) {
    // At 2 radians a second, going from moment 10 to 10.5 gives a step of 0.5 seconds and a turn
    // of 1 radian. An earlier moment gives a step of 0, so nothing turns back.
    timePassedSinceLastCheck = std::max(0., ingameMoment - lastCalculatedMomentInSeconds);
    phiGeneratedByThisFrame = stabilizedOmega * timePassedSinceLastCheck;
    totalPhiGeneratedByLifetime += phiGeneratedByThisFrame;
    totalLifeTime = ingameMoment - timeOfCreation;
    lastCalculatedMomentInSeconds = ingameMoment;
    refreshParamsWhenDue();
}

void BasicGameObject::actualizeVisualsFromCurrentPhaseAndState() {
    if (betweenInterfaces_.isDue(lastCalculatedRealTimeMoment)) seldomActualizeInterface();
}

void BasicGameObject::refreshParamsWhenDue() {
    if (betweenParams_.isDue(lastCalculatedRealTimeMoment)) seldomActualizeParams();
}

void BasicGameObject::changePos(Point to) {
    // Taken before the object moves, or the shift would be zero. The parts keep their offsets from
    // the object.
    const Point shift = to - position();
    for (const Ref<Sprite>& sprite : distributedSprites) sprite->moveTo(sprite->position() + shift);
    Sprite::moveTo(to);
}

void BasicGameObject::reflectInsideRect(const Rect* area) {
    // The distance from the left edge becomes that from the right one: in an area from 100 to 500,
    // x = 150 goes to 500 - 50 = 450.
    if (area) changePos({area->right - (x() - area->left), y()});
    reflectVertically();
}

void BasicGameObject::initBorderRect() { cachedRect_ = bounds(); }

Rect BasicGameObject::getBoundsOfBiggestPart() {
    // The cached box is free of scale, rotation and place, which are applied at each call. Only a
    // change of the pictures calls for a new `initBorderRect`.
    if (!cachedRect_) initBorderRect();
    Rect box = Routines::scaleRect(*cachedRect_, scaleX(), scaleY());
    if (rotation() != 0) box = Routines::rotateRect(box, rotation());
    return box + position();
}

void BasicGameObject::setVisible(bool isVisible) {
    Sprite::setVisible(isVisible);
    for (const Ref<Sprite>& sprite : distributedSprites) sprite->setVisible(isVisible);
}

void BasicGameObject::setAlpha(double opacity) {
    Sprite::setAlpha(opacity);
    for (const Ref<Sprite>& sprite : distributedSprites) sprite->setAlpha(opacity);
}

void BasicGameObject::moveAll2Layer(Sprite* layer) {
    layer->add(this);
    for (const Ref<Sprite>& sprite : distributedSprites) layer->add(sprite);
}

void BasicGameObject::initMouseController() {
    // A second call keeps the existing controller and just makes the object touchable again.
    if (!mouseController_)
        mouseController_ = make<MouseController>([this](MouseController::Reaction reaction) {
            switch (reaction) {
                case MouseController::DOWN: return reaction2MouseDown();
                case MouseController::UP: return reaction2MouseUp();
                case MouseController::ENTER: return reaction2MouseEnter();
                case MouseController::EXIT: return reaction2MouseExit();
                case MouseController::MOVE_TOUCHED: return reaction2MouseMoveTouched();
                default: return reaction2MouseMoveUntouched();
            }
        });
    touchable = true;
}

bool BasicGameObject::react2Touch(const Touch& touch, TouchInfo& finger) {
    const Ref<MouseController> kept = mouseController_;  // a touch may remove the object
    // Without a controller the answer is false, and the finger is left to the view.
    return kept && kept->react2Touch(finger.slot, &touch, this, lastCalculatedMomentInSeconds);
}

void BasicGameObject::react2TouchLeave(TouchInfo& finger) {
    const Ref<MouseController> kept = mouseController_;
    // The null touch stands for a finger that has left the object.
    if (kept) kept->react2Touch(finger.slot, nullptr, this, lastCalculatedMomentInSeconds);
}

void BasicGameObject::prepare4Removal() {
    isQueued4Removal = true;
    world().expectRemoval();
}

void BasicGameObject::getRemovedFromScreenCompletely() {
    mouseController_ = nullptr;
    for (const Ref<Sprite>& sprite : distributedSprites) sprite->removeFromParent();
    // Backwards, because removed children drop out of the list; going forwards would skip the one
    // after each. Pooled children leave their parent before they return to the pool, so that they
    // can be used elsewhere.
    for (int i = count() - 1; i >= 0; --i)
        if (const Ref<PooledObject> pooled = as<PooledObject>(child(i))) {
            pooled->removeFromParent();
            pooled->back2Pool();
        }
    removeFromParent();
}
