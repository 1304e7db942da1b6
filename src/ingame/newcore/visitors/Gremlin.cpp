/*
 * Plays a visit as one or more series of peeks: beginSeries draws their number, their length and a
 * lair, and makeAnimMove slides him out of it and back. lair_ is his hidden place, reach_ how far
 * he comes out and the sprite's rotation the direction, so one formula serves both machines and
 * screen edges. After a series he leaves or begins another, with equal chance.
 */
#include "ingame/newcore/visitors/Gremlin.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/messages/rewards.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"
#include "platform/Stage.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double SCALE_IN_WORLD = .7, BEYOND_EDGE = 90, REACH_FROM_EDGE = 150, MENU_HEIGHT = 76;
constexpr Rect HEAD{-60, -65, 60, 35};

const Textures& findPictures(int worldId) {
    switch (worldId) {
        case WorldId::EARLIEST_EDITION: return Assets::allTextures.textures("TEX_GREMLIN");
        case WorldId::CONVEYOR_FACTORY: return Assets::allTextures.textures("TEX_GREMLINFACTORY");
        default: return Assets::NEX_GREMLIN;
    }
}
}  // namespace

Gremlin::Gremlin(World& world) : BonSensitiveSprite(world, {180, Routines::randomNumberFromToIncl(360, 396)}) {
    Routines::buildMCFromTextures(findPictures(world.worldTypeId), this)
        ->setFrame(world.worldTypeId == WorldId::DEEPWICK);
}

void Gremlin::showUp() {
    isBehindMachine_ = Chance::next() < .5;
    beginSeries(0);
}

void Gremlin::beginSeries(double age) {
    seriesStart_ = age;
    // Two, three or four peeks.
    numPeeks_ = int(2 + 3 * Chance::next());
    peekTime_ = Routines::randomNumberFromToIncl(.5, 1);
    // Once no machine is found, the flag stays false, and the remaining series of this visit come
    // from an edge.
    isBehindMachine_ = isBehindMachine_ && hideBehindMachine();
    if (!isBehindMachine_) hideBeyondEdge();
}

bool Gremlin::hideBehindMachine() {
    Machine* host = world_.getRandomMachine4Gremlin();
    if (!host) return false;
    const Rect body = host->getBoundsOfBiggestPart();
    lair_ = body.center();
    // Half the diagonal of the part, scaled: 60 by 80 gives 50 * .7 = 35.
    reach_ = SCALE_IN_WORLD * std::hypot(body.width(), body.height()) / 2;
    setRotation(Routines::randomNumberFromToIncl(-PI / 2, PI / 2));
    setScale(SCALE_IN_WORLD);
    world_.visualization->getBottomLayer()->add(this);
    return true;
}

void Gremlin::hideBeyondEdge() {
    const Point screen = screenSize(), along = screen * Chance::next();
    const Point lairs[] = {{along.x, ConstLibrary::topMenuDelta() + MENU_HEIGHT - BEYOND_EDGE},
                           {along.x, screen.y + BEYOND_EDGE},
                           {-BEYOND_EDGE, along.y},
                           {screen.x + BEYOND_EDGE, along.y}};
    lair_ = lairs[int(4 * Chance::next())];
    reach_ = REACH_FROM_EDGE;
    setRotation(Routines::getAngleFromTo(lair_, {screen.x / 2, .33 * screen.y}));
    setScale(1);
    // Needed for each series, as an earlier one may have put him into the world's layer.
    putOnScreen();
}

void Gremlin::makeAnimMove(double age) {
    if (age - seriesStart_ >= numPeeks_ * peekTime_) {
        if (Chance::next() >= .5) return hide();
        beginSeries(age);
    }
    // A calendar that is set back can bring age below seriesStart_; without the clamp shareOut_
    // would turn negative.
    const double share = std::fmod(std::max(0., age - seriesStart_), peekTime_) / peekTime_;
    // A parabola: 0 at both ends of a peek, .75 after a quarter of it, 1 in the middle.
    shareOut_ = 4 * share * (1 - share);
    moveTo(lair_ + Routines::rotatePointByAngle({0, -shareOut_ * reach_}, rotation()));
    setAlpha(std::min(1., 3 * shareOut_));  // spokes would not hide him
}

/// The clear corners of the machines' pictures do not shield his head.
bool Gremlin::isUnder(const Touch& touch) const {
    // A touch that landed on something else in the world counts too, if he is more than .7 out and
    // it falls within HEAD, which is in his own coordinates. Interface buttons keep their taps.
    return BonSensitiveSprite::isUnder(touch) ||
           (shareOut_ > .7 && HEAD.contains(touch.positionIn(this)) && touch.target &&
            touch.target->isWithin(world_.visualization) && !is<InterfaceButton>(touch.target));
}

void Gremlin::giveBonus() {
    Messages::getGremlinReward();
    world_.countPlayersAct("manual_tap_gremlin");
}
