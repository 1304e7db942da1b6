/*
 * Checks what becomes of machines and their links when they are dragged, mirrored, sold or cleared
 * away, and how the view, its buttons and marks, and touches respond. Most tests lay out a small
 * scene of cogwheels, links and joints in a ProvingWorld, call the world or the view, and then
 * compare positions, lists and parents. Where a test needs a running world it calls begin() first,
 * and play() lets time pass before marks or dropped links are looked at. Objects that are examined
 * after their removal are held through a Ref.
 */
#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"
#include "ingame/newcore/descendants/connectors/plainLinks.h"
#include "ingame/newcore/descendants/joints/plainJoints.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/movers/TrackWithRolling.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "ingame/newcore/service/MouseController.h"
#include "service/MyPool.h"

namespace {
/// Binds two machines, so that each goes wherever the other goes.
class Handcuffs : public LinkWith<CARRIES_TARGET | CARRIES_SOURCE> {};
const Registered<Handcuffs> handcuffs(Unlisted{"Handcuffs"});

struct Placing : testing::Test {
    Cogwheel* put(double x, double y = 0) { return place.put<Cogwheel>({x, y, 1., 1., 30.}); }
    Joint* join(const ProcessorOfItems* from, const ProcessorOfItems* to, double exit = 1) {
        return place.factory->joint<EmptyJoint>(from, to, exit);
    }
    ProvingWorld place;
    // Members are initialised in the order they are declared, so this reference has to come after
    // the place it is taken from.
    World& world = *place.world;
};
}  // namespace

// ---- drags ---------------------------------------------------------------------------------------------------------

TEST_F(Placing, movesWhatIsBoundTogetherOnce) {
    Cogwheel *one = put(0), *other = put(50);
    // The two links form a circle. The move by 10, 5 must pass through it once: the other cogwheel
    // ends at 60, not further on, and the call comes to an end.
    place.link<Handcuffs>(one, other, 1);
    place.link<Handcuffs>(other, one, 1);
    one->changePos({10, 5});
    EXPECT_EQ((Point{60, 5}), other->position());
}

TEST_F(Placing, takesAlongWhatBelongsToTheDragged) {
    Cogwheel *host = put(0), *child = put(50), *ofChildsKit = put(100), *stranger = put(150);
    // The child and the third cogwheel share a purchase code, which is the only thing that ties
    // the third to the group. The stranger has another code.
    child->setPurchaseCode(10'007);
    ofChildsKit->setPurchaseCode(10'007);
    stranger->setPurchaseCode(20'007);
    Connection* bond = place.link<Handcuffs>(host, child, 1);
    Connection* tooth = place.link<ToothConnector>(ofChildsKit, stranger, -1);
    Joint* joint = join(host, child);
    Joint* outside = join(child, stranger);
    Group group{host};
    // Starting from the host alone, the group takes in the child over the handcuffs, the joint
    // between the two, and then the rest of the child's kit. The tooth connector and the outer
    // joint don't draw the stranger in.
    world.expandDraggedGroupWithExpansionSlotsChildren(group);
    EXPECT_EQ((std::vector<BasicGameObject*>{host, bond, child, joint, ofChildsKit}),
              std::vector<BasicGameObject*>(group.begin(), group.end()));
    // Links with one end in the group and the other outside are those that the drag may break. The
    // bond and the inner joint have both ends inside and so aren't listed.
    const World::LinksAround around = world.findLinksAroundDraggedGroup(group);
    ASSERT_EQ(1u, around.breakable.size());
    EXPECT_EQ(tooth, around.breakable[0]);
    ASSERT_EQ(1u, around.breakableJoints.size());
    EXPECT_EQ(outside, around.breakableJoints[0]);

    // The greater strength makes the child the main machine, although the host was the one dragged
    // and comes first in the group.
    child->strengthInPurchaseGroup = 2;
    EXPECT_EQ(child, world.findMainMachineInGroup(group));
}

// ---- the way out of the world --------------------------------------------------------------------------------------

TEST_F(Placing, sellsWithEverythingThatHangsOnIt) {
    std::array<Cogwheel*, 4> cogs{put(0), put(60), put(120), put(180)};
    // Three connectors make one chain of the four cogwheels, so taking out the second leaves the
    // first alone and the last two still joined.
    for (size_t i = 1; i < cogs.size(); ++i) place.link<ToothConnector>(cogs[i - 1], cogs[i], -1);
    TrackWithRolling* track = place.put<TrackWithRolling>({0., 0., 100., 0.});
    for (const Cogwheel* cog : cogs) join(track, cog, .5);
    place.begin();
    // The Ref keeps the sold cogwheel in existence, so that its parent can still be asked for.
    const Ref<Cogwheel> sold = cogs[1];
    world.sellDraggedObjects({cogs[1]});
    EXPECT_EQ(nullptr, sold->parent());
    ASSERT_EQ(3, world.joints.size());
    const std::array staying{cogs[0], cogs[2], cogs[3]};
    for (int i = 0; i < 3; ++i) {
        // The joints that stay close ranks: one of four is gone, and the rest are numbered 0 to 2
        // in their old order.
        EXPECT_EQ(i, world.joints[i]->arId);
        EXPECT_EQ(staying[size_t(i)], world.joints[i]->obTo);
    }
    // Both connectors of the sold cogwheel went with it, and only the one between the last two is
    // left. The mechanical system is split at the gap accordingly.
    EXPECT_EQ(1, world.connections.size());
    EXPECT_NE(cogs[0]->parentMechSystem, cogs[2]->parentMechSystem);
    EXPECT_EQ(cogs[3]->parentMechSystem, cogs[2]->parentMechSystem);
}

TEST_F(Placing, dropsLinksThatWouldHangInTheAir) {
    Cogwheel* cog = put(0);
    place.put<ToothConnector>({0., -1., 1.});
    place.put<EmptyJoint>({0., double(cog->objCodeId()), 5., double(cog->objCodeId())});
    // Neither link has attached itself to the cogwheel, even before the world begins. Once it
    // runs, both are gone from the world's lists too.
    EXPECT_TRUE(cog->outgoingConnections().empty());
    EXPECT_TRUE(cog->outgoingJoints().empty());
    place.begin();
    place.play(.1);
    EXPECT_TRUE(world.connections.isEmpty() && world.joints.isEmpty());
}

TEST_F(Placing, keepsMoneyThatCanBeCounted) {
    constexpr double LARGEST = std::numeric_limits<double>::max();
    // The rows build on each other, so their order matters. 30 - 50 stops at 0 instead of -20. NaN
    // and infinity leave the 0 as it was, since a NaN once added would spoil every later sum.
    // Adding the largest double twice stays at that value instead of overflowing to infinity.
    const std::pair<double, double> changes[] = {{30, 30},      {-50, 0},           {NAN, 0},
                                                 {INFINITY, 0}, {LARGEST, LARGEST}, {LARGEST, LARGEST}};
    for (const auto& [delta, money] : changes) {
        world.fixMoneyEarnings(delta);
        EXPECT_EQ(money, world.money) << delta;
    }
}

// ---- the view ------------------------------------------------------------------------------------------------------

TEST(View, neverLeavesItsZone) {
    VisibleWorld view({960, 1600});
    EXPECT_EQ(.1, view.getMinScale());
    // The zone is 1960 by 1600 and must cover a screen of 960 by 1600. The width would allow a
    // scale of .49, but the height needs 1, and the larger one wins.
    view.setMaxViewedZoneFromRect({-100, 0, 1860, 1600});
    EXPECT_EQ(1, view.getMinScale());
    // The zone's left edge is at -100, so the view can move right by 100 at most before the screen
    // would show what lies beyond it.
    view.setNewCoords({500, 30});
    EXPECT_EQ((Point{100, 0}), view.position());
    // The scale is held to 2 and the position to the zone, whose right edge at 1860 comes to rest
    // on the screen's edge at 960.
    view.setNewCoordsAndScale({-9000, 0}, 3);
    EXPECT_EQ(2, view.zoom());
    EXPECT_EQ(960, view.wrl2Screen({1860, 0}).x);
    // The point loses its fraction first. At a scale of 2 half the screen covers 240 by 400 units,
    // so around 700, 800 the view shows 460 to 940 across and 400 to 1200 down.
    view.showWorldPointAtScreenCenter({700.7, 800.9});
    EXPECT_EQ((Point{480, 800}), view.wrl2Screen({700, 800}));
    EXPECT_EQ((Rect{460, 400, 940, 1200}), view.screenRectInWorld);
    view.changeScaleAround({0, 0}, .01);
    EXPECT_EQ(1, view.zoom());
    view.setNewCoordsAndScale({0, 0}, .1);  // smaller than the screen: the right edge is flush
    EXPECT_EQ(960, view.wrl2Screen({1860, 0}).x);

    view.setNewCoordsAndScale({0, 0}, 1);
    // With the flag set the view glides: it hasn't moved right after the call and arrives only as
    // the timers run. The target -95.5 loses its fraction as well.
    view.setNewCoords({-95.5, 0}, true);
    EXPECT_EQ(0, view.x());
    for (int i = 0; i < 12; ++i) Clock::advance(20), Timer::runDue();
    EXPECT_EQ(-95, view.x());
    EXPECT_EQ(95, view.screenRectInWorld.left);
}

TEST_F(Placing, zoomsOnceWhenTheWheelHasMadeAWholeNotch) {
    world.setMaxShownRect({-4000, -4000, 4000, 4000});
    // Half turns add up until they make a whole notch. A turn of 3 still zooms once, by 1.1, and
    // its surplus is dropped, or the next half turn would zoom again. Turning back discards the
    // half turn gathered before: otherwise .5 - 1 would fall short of a notch, but the scale does
    // go from 1.21 to 1.21 * .9 = 1.089.
    const std::pair<double, double> turns[] = {{.5, 1}, {.5, 1.1}, {3, 1.21}, {.5, 1.21}, {-1, 1.089}};
    for (const auto& [lines, zoom] : turns) {
        world.handleMouseWheel(lines, {});
        EXPECT_DOUBLE_EQ(zoom, place.view->zoom()) << lines;
    }
}

TEST_F(Placing, spreadsButtons) {
    Cogwheel* cog = put(300, 800);
    const auto add = [&](Point at, std::string code) {
        return place.view->createVisButton(
            {.icon = 33, .machine = cog, .at = at, .txtCode = "machineButtons", .subTxtCode = code});
    };
    const Ref<Sprite> screen = make<Sprite>();
    screen->add(place.view);
    // The zone has to be this large, since it limits how far the view can zoom out: 1600 / 4000
    // allows .4, and the test below needs .5.
    world.setMaxShownRect({0, 0, 4000, 4000});
    const Ref<InterfaceButton> first = add({300, 800}, "drag");
    EXPECT_EQ((Point{300, 800}), first->getMCWorldCoords());
    InterfaceButton* second = add({310, 790}, "sell");
    InterfaceButton* top = add({310, 10}, "rotate");
    // A second button makes them line up on a grid of 70: 300, 800 goes to 280, 770. The button at
    // 310, 790 belongs to the same cell and moves up one row to 700. The one near the top edge is
    // kept down at 280.
    EXPECT_EQ((Point{280, 770}), first->getMCWorldCoords());
    EXPECT_EQ((Point{280, 700}), second->getMCWorldCoords());
    EXPECT_EQ((Point{280, 280}), top->getMCWorldCoords());
    EXPECT_EQ(second, place.view->findInterfaceButtonOfSubCode("sell"));

    place.view->setNewCoordsAndScale({0, 0}, .5);
    // The button grows as the view shrinks, which keeps its size on the screen. The grid belongs
    // to the screen too: 300, 800 is now seen at 150, 400 and goes to 140, 350.
    EXPECT_EQ(2, first->scaleX());
    EXPECT_EQ((Point{140, 350}), first->getMCWorldCoords());
    place.view->clearExistingVisButtonsExcept(second);
    EXPECT_EQ(nullptr, first->parent());
    EXPECT_TRUE(place.view->hasMachineButtons(cog));
    place.view->clearExistingVisButtons();
    EXPECT_FALSE(place.view->hasMachineButtons(cog));
}

TEST_F(Placing, marksPinsAboveAllMachinesUntilTheirHostsLeave) {
    // The pool is reached through a static, so it is set for this test and taken away at the end,
    // lest a later test find it.
    const Ref<MyPool> pool = MyPool::pool = make<MyPool>();
    Cogwheel *cog = put(300, 800), *away = put(5000, 800);
    place.begin();
    const Sprite& top = *place.view->getTopLayer();
    const auto countMarks = [&] {
        return std::ranges::count_if(top.children(), [](auto& one) { return is<PinVisualization>(one); });
    };
    const auto findArrows = [&] {
        std::vector<Point> arrows;
        for (const Ref<DisplayObject>& child : top.children())
            if (is<InterfaceButton>(child)) arrows.push_back(child->position());
        return arrows;
    };
    // Three pins are marked, but only the two beyond the right edge get an arrow. Arrows stand 30
    // inside the edge, at 960 - 30 = 930, level with their pins.
    place.view->visualizePossiblePins({put(6000, 820)->getPin(0), cog->getPin(0), away->getPin(0)});
    place.play(.1);
    EXPECT_EQ(3, countMarks());
    EXPECT_EQ((std::vector<Point>{{930, 820}, {930, 800}}), findArrows());
    // The mark and the arrow of the sold machine have to vanish by themselves, without the pins
    // being shown anew.
    world.sellDraggedObjects({away});
    place.play(.1);
    EXPECT_EQ(2, countMarks());
    EXPECT_EQ((std::vector<Point>{{930, 820}}), findArrows());
    place.view->clearVisPins();
    EXPECT_EQ(0, top.count());
    MyPool::pool = nullptr;
}

TEST_F(Placing, marksADeepBandWhereItIsInSight) {
    const Ref<MyPool> pool = MyPool::pool = make<MyPool>();
    ConnectorPin* band = put(500, 3000)->getPin(0);
    place.begin();
    // The screen ends at 1600, and a mark wants to be no lower than 1570. A band from 1000 to 5000
    // contains that height, so the mark goes there. One from 2000 to 4000 doesn't, so its nearest
    // edge is used. Without depth the mark stays on the pin at 3000.
    for (auto [halfDepth, expected] : {std::pair{2000., 1570.}, {1000., 2000.}, {0., 3000.}}) {
        band->setShapeParams(SHAPE_RECT, 1000, halfDepth);
        place.view->visualizePossiblePins({band});
        place.play(.1);
        const Sprite& top = *place.view->getTopLayer();
        EXPECT_NEAR(expected, top.child(0)->boundsIn(&top).center().y, 1) << halfDepth;
    }
    place.view->clearVisPins();
    MyPool::pool = nullptr;
}

TEST_F(Placing, keepsTheBackdropInTheMiddleOfTheScreen) {
    struct Hills : UnmovedBackObject {
        void react2NewVisPos(Point view, double) override { seen = view; }
        // The start value differs from the position expected below, so the check fails if the
        // object is never told of a move.
        Point seen{-1, -1};
    };
    const Ref<Hills> hills = make<Hills>();
    // The backdrop has to be in the list before begin(), which places it in the middle of the
    // screen.
    world.unMovedBackObjects = {hills};
    place.begin();
    EXPECT_EQ((Point{480, 800}), hills->position());
    world.setMaxShownRect({0, 0, 4000, 4000});
    place.view->setNewCoords({-70, -30});
    EXPECT_EQ((Point{-70, -30}), hills->seen);
    world.react2Resize({1200, 1600});
    EXPECT_EQ((Point{600, 800}), hills->position());
    world.clearEverything();
    EXPECT_EQ(nullptr, hills->parent());
}

// ---- touches -------------------------------------------------------------------------------------------------------

TEST(Touches, becomeReactions) {
    std::string told;
    Point cameFrom;
    MouseController controller([&](MouseController::Reaction reaction) {
        cameFrom = controller.prevGlobalMousePoint();
        // The reaction's value picks its letter, so the text records both which reactions came and
        // in what order.
        told += "duexmh"[reaction];
        return reaction == MouseController::DOWN;
    });
    const Ref<Sprite> view = make<Sprite>();
    const Sprite* host = view->add(make<Sprite>());
    view->child(0)->moveTo(100, 0);
    const auto touch = [&](TouchPhase phase, Point at, int finger = 0) {
        Touch event;
        event.phase = phase;
        event.position = at;
        return controller.react2Touch(finger, &event, host, 0);
    };
    EXPECT_FALSE(touch(TouchPhase::Ended, {0, 0}));
    EXPECT_EQ("", told);
    // Only DOWN is answered with true, so this shows that the callback's answer is passed on. The
    // end of a touch that never began is ignored above.
    EXPECT_TRUE(touch(TouchPhase::Began, {150, 0}));
    touch(TouchPhase::Stationary, {150, 0});
    touch(TouchPhase::Began, {500, 0}, 1);
    touch(TouchPhase::Moved, {160, 0});
    // The host is shifted by 100, so 160 on the screen is 60 in its own coordinates. The previous
    // point is kept for each finger: it is 150, although the other finger came down at 500 in
    // between.
    EXPECT_EQ((Point{60, 0}), controller.currentMousePoint());
    EXPECT_EQ((Point{150, 0}), cameFrom);
    touch(TouchPhase::Ended, {160, 0});
    touch(TouchPhase::Ended, {500, 0}, 1);
    touch(TouchPhase::Hover, {160, 0});
    touch(TouchPhase::Hover, {160, 0});
    controller.react2Touch(0, nullptr, host, 0);
    touch(TouchPhase::Hover, {160, 0});
    // Two fingers go down, one moves, both go up, and holding still tells nothing. The first hover
    // enters, the second hovers, the null event leaves, and the next hover enters again.
    EXPECT_EQ("ddmuuehxe", told);
}

TEST_F(Placing, aGroupMovesEachMemberOnceThoughTheyAreBound) {
    Cogwheel *parent = put(100), *child = put(150);
    place.link<Handcuffs>(parent, child, 1);
    // Mirroring about x = 0 shifts the parent by -200. If the link carried the child along as
    // well, it would be moved twice and miss -150.
    world.reflectDraggedElementsInsideRect({parent, child}, {0, 0, 0, 0});
    EXPECT_EQ(-100, parent->x());
    EXPECT_EQ(-150, child->x());
}

TEST_F(Placing, aPinThatIsKeptFindsOutThatItsHostIsGone) {
    const Ref<ConnectorPin> ofSold = put(100)->getPin(0), ofRebuilt = put(300)->getPin(0);
    // New pins replace the old ones, so the one kept here loses its host although the machine
    // itself stays.
    ofRebuilt->host->createConnectionPointsAndPins();
    ofSold->host->prepare4Removal();
    // The sold machine's pin counts as dead as soon as removal is prepared, before the queue is
    // worked off.
    EXPECT_FALSE(ofSold->isAlive());
    world.removeQueuedForRemovalObjects();
    for (const ConnectorPin* pin : {ofSold.get(), ofRebuilt.get()}) EXPECT_EQ(nullptr, pin->host);
    // Without a host the pin still answers with the place where it last stood.
    EXPECT_EQ(100, ofSold->outer().x);
}
