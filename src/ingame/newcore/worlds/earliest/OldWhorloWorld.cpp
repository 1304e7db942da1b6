/*
 * Builds a small world around one money machine, whose coins run along a track into a box.
 * Engines, mines and balloon pumps created later enlarge the shown area through a shared handler,
 * and the presence of a mine unlocks one more purchase. The starting objects are placed relative
 * to one another, so they have to be created in the order given.
 */
#include "ingame/newcore/worlds/earliest/OldWhorloWorld.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/triggerLibrary.h"
#include "ingame/newcore/descendants/bgds/earliest/wood.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/earliest/OldBalloonPump.h"
#include "ingame/newcore/descendants/machines/earliest/OldEngine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"
#include "ingame/newcore/descendants/machines/earliest/OldMoneyMachine.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "localparams/ConstLibrary.h"
#include "localparams/WorldId.h"

class ClassicCog;
class OldWagon;

static const RegisteredWorld<OldWhorloWorld> oldWhorloWorld(WorldId::EARLIEST_EDITION);

static const WorldTools::Sight SIGHTS[] = {
    {classOf<OldEngine>(), {1, 2, 3}, {15}},      {classOf<ClassicCog>(), {3, 5, 9, 17, 33}},
    {classOf<OldBalloonPump>(), {1, 2, 3, 4, 5}}, {classOf<OldMine>(), {1, 2, 3, 4, 5}},
    {classOf<OldMoneyMachine>(), {}, {1, 2, 5}},  {classOf<OldWagon>(), {}, {10}},
};

OldWhorloWorld::OldWhorloWorld() : World(WorldId::EARLIEST_EDITION) {
    // One handler for three classes. It captures the world, so the callbacks must not outlive it.
    const auto makeRoom = [this](const Machine* machine) {
        WorldTools::makeRoomAround(*this, machine->position(), {.left = 500, .top = 500, .right = 400, .bottom = 400});
        // The rail ends outside the first screen, where no finger could put the first mine.
        const Machine* mint = factory->find<OldMoneyMachine>();
        // Without a money machine or its pin there is no rail to uncover and the step is skipped.
        // The edge is read after makeRoomAround, so room already made there counts.
        const ConnectorPin* rail = mint ? mint->findPinOfType(CONN_OLDMINESCHAIN) : nullptr;
        if (rail && rail->outer().x < maxShownRect.left) expandMaxShownRect("left", 500);
    };
    callBacksCreations4Machines.add<OldEngine>(makeRoom);
    callBacksCreations4Machines.add<OldMine>(makeRoom);
    callBacksCreations4Machines.add<OldBalloonPump>(makeRoom);
    WorldTools::registerSights(*this, SIGHTS);
}

void OldWhorloWorld::createInitialObjects() {
    const Point screen = visualization->screenSize();
    setMaxShownRect({0, 0, screen.x, screen.y});

    const Machine* machine = WorldTools::buy("PURC_OLDMONMACH", screen * .5);
    const Machine* box = WorldTools::buy("PURC_OLDMONBOX", machine->position() + Point{142, 136});
    // Measured from the machine's actual position, as is the box above. A machine at (500, 300)
    // has its outlet at (486, 323), where the track begins; the track ends at the box.
    const Point outlet = machine->position() + Point{-14, 23};
    const Mover* track = factory->create<OldCoinsTrack>({outlet.x, outlet.y, box->x(), box->y()});
    // The joints form the chain machine, track, box, so all three have to exist by now.
    factory->joint<EmptyJoint>(machine, track);
    factory->joint<EmptyJoint>(track, box);
    World::createInitialObjects();
}

Point OldWhorloWorld::getHomeCorner() const {
    const Machine* machine = factory->find<OldMoneyMachine>();
    // Centres the machine on the screen as it is now, whatever its size was when the run began.
    // Without a machine the corner is the origin.
    return machine ? machine->position() - visualization->screenSize() * .5 : Point{};
}

void OldWhorloWorld::createUnmovedParBGDs() {
    unMovedBackObjects = {make<OldGreenBGDRect>(), make<OldArcsOnBGD>()};
    World::createUnmovedParBGDs();
}

void OldWhorloWorld::createTriggers4World() {
    Triggers::always(*this, Triggers::exists(*this, classOf<OldMine>()),
                     Triggers::trigAct_UnlockPurchaseByName(*this, "PURC_OLDHAMMER"));
}
