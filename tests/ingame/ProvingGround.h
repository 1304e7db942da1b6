// A small workshop in which all parts of the game's core work together: an engine drives cogs, the cogs drive a mint,
// and its coins roll down two tracks into a safe.
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "ingame/newcore/descendants/machines/shared/ClassicCog.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicOldStyleEngine.h"
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

/// Strikes a coin every few radians.
class Mint : public Machine {
public:
    Mint() {
        neededPhi2ChangeState = 4;
        // Relative to the mint: at {215, 1240} the coins come out at {401, 1178}, just above the
        // start of the first track at {392, 1200}.
        outPoint = {186, -62};
        outputVal = 7;
    }

protected:
    void insideInitVisuals() override {
        Routines::buildImageFromTexture(Assets::ART_MONEYMACHINEBASE, this, 0, 0, BOTTOM_CENTER);
    }
    void handleCurrentStateCompletion() override {
        Machine::handleCurrentStateCompletion();
        const Point out = getMovedItemCoords(1);
        // One coin stands for all cycles since the last check: with 3 of them it is worth 7 * 3 =
        // 21, so rare checks cost no earnings.
        const double value = outputVal * numCyclesBetweenChecks;
        dropItem2FirstOutJoint(myFactory->create<Coin>({out.x, out.y, value, numCyclesBetweenChecks}));
    }
};

/// Catches coins and pays them.
class Safe : public Machine {
public:
    Safe() {
        canReceiveItemsFromDrop = true;
        // Also relative: for the safe at {330, 1660} this is a strip from x = 280 to 380 and y =
        // 1510 to 1530, below the end of the second track at {345, 1440}, where the coins fall.
        enterZoneRect = {-50, -150, 50, -130};
    }
    void receiveEnteringItem(ItemTransported* item, bool) override {
        world().fixMoneyEarnings(item->transportedValue());
        consumeItem(item);
    }

protected:
    void insideInitVisuals() override {
        Routines::buildImageFromTexture(Assets::ART_MONEYBOXENTRANCE, this, 0, -70, BOTTOM_CENTER);
        Routines::buildImageFromTexture(Assets::ART_MONEYBOXBASE, this, 0, 0, BOTTOM_CENTER);
    }
};

/// Bricks, warm where the lamp shines on them.
class BrickWall : public BGDObject {
public:
    void initVisuals() override {
        constexpr double WIDTH = 92, HEIGHT = 36;
        const Rect& area = currentExpansionRect;
        int row = 0;
        // Odd rows start half a brick, 46 units, further left, so that the joints are staggered.
        // The last bricks may reach beyond the area, which leaves no gap at its edge.
        for (double y = area.top; y < area.bottom; y += HEIGHT, ++row)
            for (double x = area.left - row % 2 * WIDTH / 2; x < area.right; x += WIDTH) {
                const double distance = Routines::getDistBetweenPoints({x + WIDTH / 2, y + HEIGHT / 2}, {60, 80});
                // `near` is 1 under the lamp, .5 at 300 units and .2 at 600; `far` sinks more
                // slowly and is still .37 at 1200.
                const double near = 1 / (1 + std::pow(distance / 300, 2)), far = std::exp(-distance / 1200);
                // A dark piece of full size shows as mortar around the face, which is 1.2 units
                // smaller on each side and has to be laid second.
                lay({x, y, x + WIDTH, y + HEIGHT}, near, far, .78);
                lay({x + 1.2, y + 1.2, x + WIDTH - 1.2, y + HEIGHT - 1.2}, near, far, .97 + .06 * Chance::next());
            }
    }

private:
    void lay(const Rect& brick, double near, double far, double brightness) {
        // Mixes one colour channel: from dark to lit by `far`, then up to 60% of the way to warm
        // by `near`. Red of the mortar under the lamp: 71 + (147 - 71) * .6 = 116.6, times .78
        // gives 90. Without the clamp a value over 255 would run into the neighbouring channel.
        const auto channel = [&](double dark, double lit, double warm) {
            const double color = dark + (lit - dark) * far;
            return uint32_t(std::clamp((color + (warm - color) * near * .6) * brightness, 0., 255.));
        };
        const Ref<Image> image = add(make<Image>());
        image->setTint(channel(0x2E, 0x47, 0x93) << 16 | channel(0x1F, 0x30, 0x58) << 8 | channel(0x27, 0x2F, 0x3A));
        image->moveTo(brick.left, brick.top);
        image->setSize(brick.width(), brick.height());
    }
};

/// Boards that bear a track or a machine, from the upper left of `maxExpansionRect` to its lower right.
class Shelf : public BGDObject {
public:
    void initVisuals() override {
        const Rect& place = maxExpansionRect;
        const Point from{place.left, place.top}, way{place.width(), place.height()};
        const double length = Routines::getDistBetweenPoints({}, way);
        // About one board for every 100 units: a length of 410 gives int(4.6) = 4 boards of 102.5.
        // Even the shortest shelf gets one.
        const int boards = int(std::clamp(length / 100 + .5, 1., 50.));
        for (int i = 0; i < boards; ++i) {
            const Point at = from + way * ((i + .5) / boards);
            const Ref<Image> board =
                Routines::buildImageFromTexture(Assets::ART_BGDSHELF, this, at.x, at.y, TOP_CENTER);
            board->setWidth(length / boards);
            // atan takes the slope without the direction, so boards stay upright on a way to the
            // left: {-580, 50} gives about -.086, not nearly half a turn.
            board->setRotation(std::atan(way.y / way.x));
        }
    }
};

// inline leaves a single registration of each class in the program, though several test files
// include this header.
inline const Registered<Mint> mint(Unlisted{"Mint"});
inline const Registered<Safe> safe(Unlisted{"Safe"});
inline const Registered<BrickWall> brickWall(Unlisted{"BrickWall"});
inline const Registered<Shelf> shelf(Unlisted{"Shelf"});

class ProvingGround : public World {
public:
    ProvingGround() : World(4) { maxShownRect = {-500, -100, 1800, 1800}; }

    double tapCoef = 1;
    double getTapCoef() const override { return tapCoef * World::getTapCoef(); }

    void createInitialObjects() override {
        factory->create<BrickWall>({0, 0, -2000, -2000, 4000, 4000});

        // Three sizes of cogs, then a chain of twenty
        ClassicCog* cog = addClassic({630, 285}, 100);
        addEngine(cog);
        cog = addMeshed(cog, 245, 60);
        cog = addMeshed(cog, 290, 130);
        double radius = 60;
        for (double direction :
             {230, 195, 100, 75, 105, 75, 105, 75, 130, 200, 250, 285, 255, 285, 255, 285, 225, 160, 105, 75}) {
            // Each new cog becomes the neighbour of the next. Directions are degrees from straight
            // up, 90 being to the right; the radii alternate, as 105 - 60 = 45 and 105 - 45 = 60.
            cog = addMeshed(cog, direction, radius);
            radius = 105 - radius;
        }

        // On the last axle sits a wheel of another metal, which turns the mint
        Cogwheel* hub = factory->create<Cogwheel>({cog->x(), cog->y(), 1, 1, 30});
        // Meshed wheels stand the sum of their radii plus 10 apart: {98.5, 17.4} is 100 long for
        // 30 + 60, and {15, 114} is 115 for 60 + 45. Whoever changes a radius must reckon these
        // offsets anew.
        Cogwheel* middle = factory->create<Cogwheel>({hub->x() + 98.5, hub->y() + 17.4, 1, 2, 60, 30});
        Cogwheel* small = factory->create<Cogwheel>({middle->x() + 15, middle->y() + 114, 1, 1, 45});
        factory->link<EmptySignedConnector>(cog, hub, 1);
        factory->link<ToothConnector>(hub, middle, -30. / 60);
        factory->link<ToothConnector>(middle, small, -60. / 45);
        Mint* press = factory->create<Mint>({215, 1240});
        // Along the chain the factors multiply: -.5 * -4/3 * 3 = 2, so the mint turns two radians
        // for each one of the hub.
        factory->link<EmptyConnector>(small, press, 3);
        addShelf({10, 1240}, {420, 1240});

        addTrack<VisibleTrackWithRolling>({392, 1200}, {872, 1250});
        addTrack<ClassicMoneyTrack>({925, 1390}, {345, 1440});
        factory->create<Safe>({330, 1660});
        addShelf({180, 1660}, {480, 1660});
        World::createInitialObjects();
    }

private:
    ClassicCog* addClassic(Point at, double radius) {
        return factory->create<ClassicCog>({at.x, at.y, 1, 1, radius, ClassicCog::PLAYERS});
    }
    ClassicCog* addMeshed(const ClassicCog* neighbour, double degrees, double radius) {
        const double distance = neighbour->radiuses[0] + radius + 10;
        const Point way = Routines::rotatePointByAngle({0, -distance}, degrees * PI / 180);
        ClassicCog* cog = addClassic(neighbour->position() + way, radius);
        // Meshed cogs turn against each other, hence the minus: next to a radius of 100 one of 60
        // gets -1.67 and is the faster.
        factory->link<ToothConnector>(neighbour, cog, -neighbour->radiuses[0] / radius, {0, 0});
        return cog;
    }
    void addEngine(const ClassicCog* cog) {
        const double radius = 50, above = cog->y() - cog->radiuses[0] - radius - 10;
        const Machine* engine = factory->create<ClassicOldStyleEngine>({cog->x(), above, 1, 1, radius});
        factory->link<ClassicEngine2CogConnection>(engine, cog, -radius / cog->radiuses[0],
                                                   {0, cog->findPinOfType(CONN_OLDENGINE2COG)->arId});
    }
    void addShelf(Point from, Point to) { factory->create<Shelf>({0, 0, from.x, from.y, to.x, to.y}); }
    template <class T>
    void addTrack(Point from, Point to) {
        factory->create<T>({from.x, from.y, to.x, to.y});
        addShelf(from + Point{0, 30}, to + Point{0, 30});
    }
};
