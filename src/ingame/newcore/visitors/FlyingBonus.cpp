/*
 * Sends a box along a straight line at constant speed, from side to side or, in DEEPWICK, from
 * bottom to top. showUp fixes the line, the screen size it was laid out for and the kind of
 * reward; makeAnimMove finds the place on the line from the age and hides the box at its end.
 * giveBonus hands over the type_ drawn in showUp, so the reward matches the icon.
 */
#include "ingame/newcore/visitors/FlyingBonus.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/messages/rewards.h"
#include "localparams/LocalParams.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double SPEED = 144, SCREW_OMEGA = 2 * PI * 3.6, SCREW_Y = -54;
}  // namespace

FlyingBonus::FlyingBonus(World& world) : BonSensitiveSprite(world, {180, Routines::randomNumberFromToIncl(300, 330)}) {
    Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_AXIS, this, 0, -43);
    Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_CONTAINER, this)
        ->setGlow(Glow{0xFFF4D8, .9, 6});  // or it is lost among the machines
    icon_ = Routines::buildMCFromTextures(Assets::NEX_ICONBONINFORMER, this);
    icon_->setScale(.6);
    screw_ = Routines::buildImageFromTexture(Assets::TEX_FLYINGBONUS_SCREW, this);
}

FlyingBonus::~FlyingBonus() = default;

void FlyingBonus::showUp() {
    screen_ = screenSize();
    const auto across = [](double size) { return Routines::randomNumberFromToIncl(100, size - 100); };
    if (LocalParams::newDefaultWorld == WorldId::DEEPWICK) {  // under the sea it rises like a bubble
        from_ = {across(screen_.x), screen_.y + 100};
        to_ = {across(screen_.x), -100};
    } else {
        from_ = {-50, across(screen_.y)};
        to_ = {screen_.x + 50, across(screen_.y)};
        // Both heights are random, so swapping the x values alone is enough to turn the flight
        // round.
        if (Chance::next() < .5) std::swap(from_.x, to_.x);
    }
    const RewardDesc reward = world_.buildRandomGremlinReward({});
    type_ = reward.type;
    icon_->setFrame(reward.icon());
}

void FlyingBonus::makeAnimMove(double age) {
    // Distance flown over the length of the line: 5 seconds make 720, which is half of a line of
    // 1440.
    const double share = age * SPEED / Routines::getDistBetweenPoints(from_, to_);
    if (share >= 1) return hide();
    const Point place = Routines::pointBetween(from_, to_, share), screen = screenSize();
    moveTo(place.x * screen.x / screen_.x, place.y * screen.y / screen_.y);      // the phone may have been turned
    setRotation(.12 * (to_.x - from_.x) / screen_.x + .06 * std::sin(3 * age));  // it leans into its way
    const SineAndCosine turn(SCREW_OMEGA * age);
    // The cosine narrows the screw to nothing and then mirrors it, which looks like turning when
    // seen from the side.
    screw_->setScaleX(turn.cosine);
    screw_->setY(SCREW_Y + 5 * std::abs(turn.sine));
}

void FlyingBonus::giveBonus() { Messages::giveAwardFromFlyingBonus(type_); }
