// What stands when a run begins: a room with the money machine, and below its trapdoor a cellar with the safe.
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/bgds/assembly/landscape.h"
#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/LocalParams.h"

class BuildingRoom;

// The web build shows 100 units less ground and so more sky. createInitialObjects and
// getHomeCorner both rely on this value, which keeps the ground line at the same height above the
// lower screen edge.
double FactoryWorld::getDepthOfFirstScreen() { return LocalParams::isWebVersion ? 350 : 450; }

void FactoryWorld::createInitialObjects() {
    using WorldTools::buy;
    const auto [width, height] = visualization->screenSize();
    // With narrativium the run opens 1.5 screens wider on each side, 4 by 4 screens in all. The
    // left edge is then negative, so hasWidened in the triggers holds from the start.
    const double wider = narrativium4NextRun > 0 ? 1.5 : 0;
    setMaxShownRect({-wider * width, -wider * height, (1 + wider) * width, (1 + wider) * height});

    constexpr double FAR = SaveReader::ENDLESS;
    const double line = groundLevel = height - getDepthOfFirstScreen();
    factory->create<SkyBGD>({0, 0, -FAR, -FAR, FAR, line});
    depositsFogOfWar.setStartParams({0, line}, factory->create<GroundBGD>({0, 0, -FAR, line, FAR, FAR}));
    factory->create<MountainsBGD>({0, line, -FAR, line - 200, FAR, line});

    const Point foot{width / 2, line};
    buy("PURC_CELLAR", foot + Point{0, 382});
    buy("PURC_ROOM", foot);
    buy("PURC_HOLE", foot + Point{300, -30});
    buy("PURCH_MONEYRECEIVER", foot + Point{-200, 382});
    buy("PURCH_MONEYPRODUCER", foot + Point{-100, -30}, {.isReflected = true});
    if (narrativium4NextRun > 0) {
        buy("PURC_NARRMACH", foot + Point{70, 382});
        // Has to follow the purchase, as find looks for the machine just bought.
        factory->find<NarrativiumMachine>()->setNarr(narrativium4NextRun);
        buy("PURC_CELLAR", foot + Point{0, 764});
        buy("PURC_HOLE", foot + Point{-300, 382});
    }
    react2GrownWorld();
    World::createInitialObjects();
}

/// The first screen as it would be laid out now: the device may have been turned since.
Point FactoryWorld::getHomeCorner() const {
    const Point screen = visualization->screenSize();
    // Without a room the middle of the shown area is used. Vertically, a groundLevel of 350 on a
    // 600 high screen gives 350 + 450 - 600 = 200.
    const BasicGameObject* room = factory->findObjectOfType(classOf<BuildingRoom>());
    return {(room ? room->x() : maxShownRect.center().x) - screen.x / 2,
            groundLevel + getDepthOfFirstScreen() - screen.y};
}
