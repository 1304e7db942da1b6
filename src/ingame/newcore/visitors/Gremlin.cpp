#include "ingame/newcore/visitors/Gremlin.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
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
constexpr double BEYOND_MACHINE = 20, REACH_FROM_MACHINE = 90;
constexpr double WAY_OUT = .2;  // seconds, and as many back
constexpr Rect HEAD{-60, -65, 60, 35};

/// How far the rim of a machine is from its middle: that of something between a box and a wheel, which hides him as well
/// behind the one as behind the other.
double findRim(const Rect& body, double direction) {
    const auto [sine, cosine] = SineAndCosine(direction);
    return std::pow(std::pow(2 * sine / body.width(), 4) + std::pow(2 * cosine / body.height(), 4), -.25);
}

const Textures& findPictures(int worldId) {
    switch (worldId) {
        case WorldId::EARLIEST_EDITION: return Assets::allTextures.textures("TEX_GREMLIN");
        case WorldId::CONVEYOR_FACTORY: return Assets::allTextures.textures("TEX_GREMLINFACTORY");
        default: return Assets::NEX_GREMLIN;
    }
}

bool isBehindAny(const World& world, Point place) {
    for (Machine* machine : world.objects)
        if (machine->getBoundsOfBiggestPart().contains(place)) return true;
    return false;
}
}  // namespace

Gremlin::Gremlin(World& world) : BonSensitiveSprite(world, {180, Routines::randomNumberFromToIncl(360, 396)}) {
    buildPicture(world.worldTypeId, this);
}

Ref<Clip> Gremlin::buildPicture(int worldId, Sprite* parent) {
    const Ref<Clip> picture = Routines::buildMCFromTextures(findPictures(worldId), parent);
    picture->setFrame(worldId == WorldId::DEEPWICK);
    return picture;
}

void Gremlin::showUp() {
    isBehindMachine_ = Chance::next() < .5;
    beginSeries(0);
}

void Gremlin::beginSeries(double age) {
    seriesStart_ = age;
    numPeeks_ = int(2 + 3 * Chance::next());
    peekTime_ = Routines::randomNumberFromToIncl(.5, 1);
    isBehindMachine_ = isBehindMachine_ && hideBehindMachine();
    if (!isBehindMachine_) hideBeyondEdge();
}

bool Gremlin::hideBehindMachine() {
    Machine* host = world_.getRandomMachine4Gremlin();
    if (!host) return false;
    const Rect body = host->getBoundsOfBiggestPart();
    double end = 0;
    Point place;
    int tries = 8;
    do {
        setRotation(Routines::randomNumberFromToIncl(-PI / 2, PI / 2));
        end = findRim(body, rotation()) + BEYOND_MACHINE;
        place = body.center() + Routines::rotatePointByAngle({0, -end}, rotation());
    } while (--tries > 0 && isBehindAny(world_, place));
    reach_ = std::min(end, REACH_FROM_MACHINE);
    lair_ = place + Routines::rotatePointByAngle({0, reach_}, rotation());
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
    putOnScreen();
}

void Gremlin::makeAnimMove(double age) {
    if (age - seriesStart_ >= numPeeks_ * peekTime_) {
        if (Chance::next() >= .5) return hide();
        beginSeries(age);
    }
    const double time = std::fmod(std::max(0., age - seriesStart_), peekTime_);
    const double share = std::min({time / WAY_OUT, (peekTime_ - time) / WAY_OUT, 1.});
    shareOut_ = share * (2 - share);
    moveTo(lair_ + Routines::rotatePointByAngle({0, -shareOut_ * reach_}, rotation()));
    setAlpha(std::min(1., 3 * shareOut_));  // spokes would not hide him
}

/// The clear corners of the machines' pictures do not shield his head.
bool Gremlin::isUnder(const Touch& touch) const {
    return BonSensitiveSprite::isUnder(touch) || (shareOut_ > .7 && HEAD.contains(touch.positionIn(this)) &&
                                                  touch.target && touch.target->isWithin(world_.visualization));
}

void Gremlin::giveBonus() {
    Messages::getGremlinReward();
    world_.countPlayersAct("manual_tap_gremlin");
}
