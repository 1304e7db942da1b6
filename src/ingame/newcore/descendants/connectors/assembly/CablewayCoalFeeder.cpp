/*
 * Takes a resource from a container on request, hangs it on hooks that travel along a rope, and
 * hands it to the consumer when their time is up. A hook stores only its load and travel time; its
 * place is worked out for drawing. The total under way is raised at launch and lowered at
 * delivery, and requests are reduced by it, so the same need is not served twice. rebuildVisuals
 * also sets the travel time that calcStateInMoment compares with.
 */
#include "ingame/newcore/descendants/connectors/assembly/CablewayCoalFeeder.h"

#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<CablewayCoalFeeder> cablewayCoalFeeder("CablewayCoalFeeder");

static constexpr double HOOK_SPEED = 100, MAX_HOOK_LOAD = .1, MIN_TIME_BETWEEN_HOOKS = 1;
static constexpr Point ROPE_ON_STAND{0, -75};

CablewayCoalFeeder::CablewayCoalFeeder() {
    alwaysVisualize = isModifiedWhenPartsDragged = true;
    touchable = false;
}

CablewayCoalFeeder::~CablewayCoalFeeder() = default;

void CablewayCoalFeeder::initProperties(Arguments& from) {
    Connection::initProperties(from);
    transportedResType_ = from.whole();
    for (Point* delta : {&fromDelta_, &toDelta_}) *delta = {from.number(), from.number()};
}

void CablewayCoalFeeder::saveProperties(SaveWriter& to) const {
    Connection::saveProperties(to);
    to.write(transportedResType_);
    to.write(fromDelta_);
    to.write(toDelta_);
    to.write(resourcesInTransporting);
    // The count goes before the hooks, each a load and then a time, as loadProperties reads them.
    to.write(double(hooks_.size()));
    for (const auto& [load, travelTime] : hooks_) to.write(load), to.write(travelTime);
}

void CablewayCoalFeeder::loadProperties(SaveReader& from) {
    Connection::loadProperties(from);
    transportedResType_ = from.whole();
    fromDelta_ = from.point();
    toDelta_ = from.point();
    resourcesInTransporting = from.amount();
    hooks_.resize(size_t(from.count(2)));
    for (Hook& hook : hooks_) hook = {from.amount(), from.number()};
}

bool CablewayCoalFeeder::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    return as<const ContainerOfResources>(&source) && as<const ResourceConsumer>(&target);
}

// On a machine mirrored by a scale of -1, an offset of 20 to the right becomes 20 to the left.
static Point placeOnMirrored(const ProcessorOfItems& machine, Point delta) {
    return machine.position() + Point{delta.x * machine.objScaleX, delta.y * machine.objScaleY};
}

Point CablewayCoalFeeder::globalFromPt() const { return placeOnMirrored(*obFrom, fromDelta_); }
Point CablewayCoalFeeder::globalToPt() const { return placeOnMirrored(*obTo, toDelta_); }

// ---- carrying ------------------------------------------------------------------------------------------------------

void CablewayCoalFeeder::respond2ResRequest(double amount) {
    const double need = amount - resourcesInTransporting;
    // A launch needs more than a full second since the last one. As that moment starts at minus
    // infinity, the first request does not wait.
    if (need <= 0 || isSleeping() || lastCalculatedMomentInSeconds - lastTimeOfHookLaunch_ <= MIN_TIME_BETWEEN_HOOKS)
        return;
    // Up to a need of .1 one hook takes it all; beyond that the load grows with the root, so a
    // need of .4 asks for .2. The heap may give less.
    const double load = as<ContainerOfResources>(obFrom)->take(std::min(need, std::sqrt(need * MAX_HOOK_LOAD)));
    // An empty heap leaves the launch time as it was, so the next request may try again at once.
    if (load <= 0) return;
    resourcesInTransporting += load;
    hooks_.push_back({load, 0});
    lastTimeOfHookLaunch_ = lastCalculatedMomentInSeconds;
}

void CablewayCoalFeeder::deliver(double load) {
    // Rounding in the sums could otherwise leave the total slightly below zero.
    resourcesInTransporting = std::max(0., resourcesInTransporting - load);
    as<ResourceConsumer>(obTo)->receiveResource(load, transportedResType_);
}

void CablewayCoalFeeder::calcStateInMoment(double ingameMoment) {
    BasicGameObject::calcStateInMoment(ingameMoment);
    for (Hook& hook : hooks_) hook.travelTime += timePassedSinceLastCheck;
    // erase_if tests each hook exactly once, so a load is delivered once, in the same step that
    // removes its hook. Nothing that deliver calls may add a hook meanwhile.
    std::erase_if(hooks_, [this](const Hook& hook) {
        if (hook.travelTime <= maxPhase2Travel_) return false;
        deliver(hook.load);
        return true;
    });
}

void CablewayCoalFeeder::prepare4Removal() {
    // Delivers the total in one go instead of hook by hook, and before the base class takes the
    // link down, as it needs obTo.
    if (obTo && resourcesInTransporting > 0) deliver(resourcesInTransporting);
    hooks_.clear();
    Connection::prepare4Removal();
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CablewayCoalFeeder::initVisuals() {
    // Builds two stands with the same code. farStand_ ends up as the second; the first stays at
    // the link's origin, where the rope begins.
    for (Ref<Image>& roller : rollers_) {
        farStand_ = add(make<Sprite>());
        Routines::buildImageFromTexture(Assets::NEW_CABLESTAND, farStand_, 0, 0, BOTTOM_CENTER);
        roller = Routines::buildImageFromTexture(Assets::NEW_CABLEROLLER, farStand_, 0, -70);
    }
    rope_ = Routines::buildImageFromTexture(Assets::NEW_ROPE, this, 0, 0, BOTTOM_CENTER);
    rebuildVisuals();
}

// Each step uses the one before: the link's place, then the far stand relative to it, then the
// rope up to that stand.
void CablewayCoalFeeder::rebuildVisuals() {
    changePos(globalFromPt());
    farStand_->moveTo(globalToPt() - position());
    Routines::placeVerticalImageBetween2Points(rope_, ROPE_ON_STAND, farStand_->position() + ROPE_ON_STAND);
    // A distance of 300 takes 3 seconds. The lower limit keeps the division by this time valid
    // when both points coincide.
    maxPhase2Travel_ = std::max(.01, Routines::getDistBetweenPoints(position(), globalToPt()) / HOOK_SPEED);
}

void CablewayCoalFeeder::actualizeVisualsFromCurrentPhaseAndState() {
    // Pictures are added when needed and kept for later hooks; those left over are hidden below.
    while (hookPictures_.size() < hooks_.size()) {
        Sprite* hook = hookPictures_.emplace_back(add(make<Sprite>()));
        Routines::buildImageFromTexture(Assets::NEW_ITEM_COAL, hook, 0, 50);
        Routines::buildImageFromTexture(Assets::NEW_HOOK, hook, 0, -6, TOP_CENTER);
    }
    // After 1 of 3 seconds a hook hangs a third of the way along, 100 units towards a stand that
    // is 300 away.
    for (size_t i = 0; i < hookPictures_.size(); ++i) {
        hookPictures_[i]->setVisible(i < hooks_.size());
        if (i < hooks_.size())
            hookPictures_[i]->moveTo(ROPE_ON_STAND + farStand_->position() * (hooks_[i].travelTime / maxPhase2Travel_));
    }
    // The rollers stand still while the rope is empty.
    if (hooks_.empty()) return;
    const double turn = std::fmod(totalLifeTime * 6, 2 * PI);
    // They turn one way for a far stand on the right and the other way for one on the left.
    for (Image* roller : rollers_) roller->setRotation(std::copysign(turn, farStand_->x()));
}
