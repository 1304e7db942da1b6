/*
 * Carries a reward from its birthplace to a centre and then swings round that centre until it is
 * clicked. Phase serves as the distance flown during the approach and as the argument of two sines
 * afterwards. The change between the two happens once, in handleCurrentStateCompletion, and the
 * random reach and pace are saved, so a loaded gift keeps its path.
 */
#include "ingame/newcore/descendants/machines/workshop/SingleBonusMachine.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/messages/rewards.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<SingleBonusMachine> singleBonusMachine("SingleBonusMachine");

SingleBonusMachine::SingleBonusMachine() {
    layersIds = {1};
    ownOmega = 50;
    intersectionFlags = 0;
    initMouseController();
}

void SingleBonusMachine::initProperties(Arguments& from) {
    Machine::initProperties(from);
    setRewardType(from.whole());
    birthplace_ = position();
    // Without further arguments the centre is the birthplace itself; the minimum of 1 below then
    // still gives a length to divide by.
    center_ = {from.number(x()), from.number(y())};
    neededPhi2ChangeState = std::max(1., Routines::getDistBetweenPoints(birthplace_, center_));
    using Routines::randomNumberFromToIncl;
    reach_ = {randomNumberFromToIncl(200, 300), randomNumberFromToIncl(150, 250)};
    // The vertical pace is at least as fast as the horizontal one, and as a rule they differ, so
    // the path is a curve rather than a slanted line.
    pace_ = {randomNumberFromToIncl(.006, .01), randomNumberFromToIncl(.01, .014)};
}

void SingleBonusMachine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(associatedRewardType);
    for (Point pair : {birthplace_, center_, reach_, pace_}) to.write(pair);
}

void SingleBonusMachine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    setRewardType(from.whole());
    for (Point* pair : {&birthplace_, &center_, &reach_, &pace_}) *pair = from.point();
    // The flag isn't written to the save, so it is derived from the state. Without it a drifting
    // gift could complete its flight again.
    omitStateChangeFunction = currentStateId == DRIFTING;
}

void SingleBonusMachine::setRewardType(int number) {
    // REW_NONE itself is accepted. A number outside the range, such as -1, becomes REW_MORE_MONEY,
    // so the cast never sees it.
    associatedRewardType = number >= 0 && number <= REW_NONE ? RewardType(number) : REW_MORE_MONEY;
}

RewardDesc SingleBonusMachine::buildAssociatedReward() const {
    return world().buildRandomGremlinReward(associatedRewardType, 1, 0);
}

bool SingleBonusMachine::reaction2MouseDown() {
    Messages::offerGift(this, buildAssociatedReward());
    return false;
}

void SingleBonusMachine::handleCurrentStateCompletion() {
    // The phase beyond the flight is kept: 310 gathered on a way of 300 leaves 10 for the drift.
    // As the sine of 0 is 0, drifting begins near the centre without a jump.
    gatheredPhiInCurrentState -= std::exchange(neededPhi2ChangeState, 99'999'999);
    currentStateId = DRIFTING;
    omitStateChangeFunction = true;
}

void SingleBonusMachine::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    const double phi = gatheredPhiInCurrentState;
    Sprite::moveTo(currentStateId == DRIFTING
                       ? center_ + Point{reach_.x * std::sin(pace_.x * phi), reach_.y * std::sin(pace_.y * phi)}
                       : Routines::pointBetween(birthplace_, center_, std::max(0., phi / neededPhi2ChangeState)));
}

// Two purchase rewards share frame 3, and types not listed here get frame 0.
static int iconOf(RewardType type) {
    switch (type) {
        case REW_TAP_BOOST: return 1;
        case REW_MORE_MONEY: return 2;
        case REW_PURC_PRICE_DEC:
        case REW_PURC_FREE: return 3;
        default: return 0;
    }
}

void SingleBonusMachine::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_AXIS, this, 0, -30);
    Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_CONTAINER, this);
    const Ref<Clip> icon = Routines::buildMCFromTextures(Assets::NEX_ICONBONINFORMER, this);
    icon->setFrame(iconOf(associatedRewardType));
    icon->setScale(.6);
    const Ref<Image> screw = Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_SCREW, this, 0, -43);
    // Squeezing the flat picture to nothing, mirroring it and squeezing it again makes it look
    // like a screw turning about an upright axis.
    addLoop(screw, .5, {{.25, {.y = 5, .scaleX = 0}}, {.5, {.scaleX = -1}}, {.75, {.y = 5, .scaleX = 0}}});
}
