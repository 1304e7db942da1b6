// A proving world with a finger on it.
#pragma once

#include <gtest/gtest.h>

#include "ProvingWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "platform/Image.h"

/// A box with whatever pins a test gives it.
class Crate : public Machine {
public:
    // The box is 40 wide and 40 high around its position, so two crates stop overlapping once they
    // are 40 apart.
    Crate() { intersectionRect = {-20, -20, 20, 20}; }
    ConnectorPin* pin(Point at, ConnectionType type, PinType side, double coef = 1) {
        ConnectorPin* made = makeOneConnectionPin(at.x, at.y, type, side, coef);
        made->isBasementWhenConnected = true;
        return made;
    }
};
// Inline, so that test files which include this header share one registration.
inline const Registered<Crate> crate(Unlisted{"Crate"});

struct Hands : testing::Test, ProvingWorld {
    Hands() {
        world->setMaxShownRect({-4000, -4000, 4000, 4000});
        world->fixMoneyEarnings(1000);
        ground->add(make<Image>())->setSize(960, 1600);
        ground->add(view);
    }

    /// Its rings have the radii 100 and 50.
    Machine* addCog(Point at) { return build("PURC_CLAS_COG21", at); }
    Crate* addCrate(Point at) { return put<Crate>({at.x, at.y}); }
    bool buy(std::string_view code) { return commands.try2ChangeState(GameState::DragPurchase, kit(code)); }
    bool approve() { return commands.try2ChangeState(GameState::Normal, GameState::APPROVE); }
    void drop(Point at) {
        // The main machine is moved first because the drop judges the place where the group is at
        // that moment.
        commands.theOnlyDraggedGroup->setMainMachine2Coords(at);
        commands.dropDraggedGroup();
    }
    int countLinks() {
        // Links that were let go stay in the list until they are cleared out, and would be counted
        // too.
        world->removeQueuedForRemovalObjects();
        return world->connections.size();
    }
    void expectNoJam() {  ///< all links agree on how fast each machine turns
        // Called for its clearing alone; a link queued for removal may still hold the ratio of an
        // earlier arrangement.
        countLinks();
        for (const Connection* link : world->connections)
            EXPECT_DOUBLE_EQ(link->coef, link->obTo->coefFromSystem / link->obFrom->coefFromSystem);
    }
    InterfaceButton* button(std::string_view code) { return view->findInterfaceButtonOfSubCode(code); }

    void touch(TouchPhase phase, Point at) {
        // The target is looked up when the finger comes down and kept for the later phases,
        // wherever the finger goes.
        if (phase == TouchPhase::Began) target = ground->hitTest(at);
        router.react2Touch({{{0, phase, at, at, target}}}, false);
    }
    void tapAt(Point at, double seconds = 0) {
        touch(TouchPhase::Began, at);
        play(seconds);
        touch(TouchPhase::Ended, at);
    }
    void press(std::string_view code) { tapAt(button(code)->getMCWorldCoords()); }
    /// Takes a handle, wherever its icon is, and leads it to a point of the world.
    void pull(const InterfaceButton& handle, Point to) {
        touch(TouchPhase::Began, handle.getMCWorldCoords());
        // The point is remembered for lift, so the finger ends where it was led.
        touch(TouchPhase::Moved, heldAt = view->toStage(to));
    }
    void lift() { touch(TouchPhase::Ended, heldAt); }

    // Declared before the router, which is built with a reference to it.
    Ref<Sprite> ground = make<Sprite>();
    TouchController router{*ground, *view, commands};
    Ref<DisplayObject> target;
    Point heldAt;
};
