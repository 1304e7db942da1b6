/*
 * Turns drags and taps into moves, reflections, turns and purchases of the game's dragged group.
 * Button drags and direct drags both hold the group through a `Grip`, which moves it as long as it
 * is still the game's and tells at the release whether there is anything left to finish. A button
 * drag then leaves the rest to `dropDraggedGroup`, while a direct drag tells a tap from a move by
 * itself. The taps reflect or rotate a group and drop it at once, or end a purchase by changing
 * the game's state.
 */
#include "ingame/newcore/service/actors/placingActors.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "managers/SoundPlayer.h"
#include "service/plane.h"

/// The kit that is being placed, or else the machine's own group.
static DraggedGroup* findGroup(const InterfaceButton& button) {
    Machine* machine = button.associatedMachine();
    // A machine that can still be rolled back is part of a purchase whose group exists already, so
    // it is not picked up anew. The result can be null, which callers have to expect.
    return machine->canBRolledBack ? game().theOnlyDraggedGroup.get() : game().pickUp(machine);
}

// ---- drags ---------------------------------------------------------------------------------------------------------

Grip::Grip() = default;
Grip::~Grip() = default;

void Grip::take(DraggedGroup* group, Point finger) {
    group_ = group;
    if (!group) return;
    const Machine& machine = *group->mainMachine;
    // One that the view has left behind comes to the finger, or it would be dragged unseen.
    const bool isInSight = machine.getIntersectingRect().meets(machine.world().visualization->screenRectInWorld);
    // With the machine at (100, 50) and the finger at (110, 55), the offset is (-10, -5); a finger
    // at (210, 55) then puts the machine at (200, 50). With no offset, its position jumps to the
    // finger at the first move.
    offset_ = isInSight ? machine.position() - finger : Point{};
    group->startDragging();
}

void Grip::move(Point finger) {
    // The first test is needed too: an empty grip would equal an empty hand, and the call would go
    // through null.
    if (group_ && group_.get() == game().theOnlyDraggedGroup) group_->setMainMachine2Coords(finger + offset_);
}

bool Grip::release() {
    // The grip is empty afterwards whatever the answer, so a second release gives false. Until
    // then its reference keeps the group alive, and no newer group can have the same address and
    // pass for it.
    const Ref<DraggedGroup> held = std::exchange(group_, nullptr);
    return held && held.get() == game().theOnlyDraggedGroup;
}

void GroupDragActor::react2ButtonDragStart(InterfaceButton& button) {
    grip_.take(findGroup(button), button.getMCInParentCoords());
}
void GroupDragActor::react2ButtonDrag(InterfaceButton& button) { grip_.move(button.getMCInParentCoords()); }

void GroupDragActor::react2ButtonDragStop(InterfaceButton&) {
    if (grip_.release()) game().dropDraggedGroup();
}

void DirectDragActor::react2DirectDragStart(Machine* machine, Point finger) {
    // A group that was left hanging by an earlier stop is still in the hand, and has to be given
    // up before another is picked up.
    if (game().stateCode() == GameState::DragExisting) game().cancelCurrentGameState();
    DraggedGroup* group = game().pickUp(machine);
    if (group) home_ = group->mainMachine->position();
    grip_.take(group, finger);
}

void DirectDragActor::react2DirectDragStop() {
    if (!grip_.release()) return;
    DraggedGroup& group = *game().theOnlyDraggedGroup;
    // Compares the two ends, not the path: a machine led far away and back to within 1 unit counts
    // as tapped.
    if (Routines::isDistBetweenPointsSmallerThan(home_, group.mainMachine->position(), 1))
        return game().cancelCurrentGameState();  // a tap: it keeps its links
    group.snap2ConnectedPosition();
    // A group that still hangs does not change the state here, so it can be taken up again.
    if (!group.isHangingWithoutBasement()) game().try2ChangeState(GameState::Normal);
}

// ---- taps ----------------------------------------------------------------------------------------------------------

namespace {
struct PurchaseRollBackActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton&) override { game().try2ChangeState(GameState::Normal); }
};

struct PurchaseApproveActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton&) override {
        // The button is there only while the kit has a place; but the money for it may have been spent meanwhile.
        if (!game().try2ChangeState(GameState::Normal, GameState::APPROVE))
            Messages::notify("not enough money");
        else if (SoundPlayer::player)
            SoundPlayer::player->playNewSound("purchaseComplete");
    }
};

struct ReflectKitActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        DraggedGroup* group = findGroup(button);
        if (!group) return;
        group->getReflected();
        game().dropDraggedGroup();
    }
};

struct ReflectMachineActor : ReflectKitActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override { button.setHint("Reflect horizontally"); }
};

struct Rot180Actor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        DraggedGroup* group = findGroup(button);
        if (!group) return;
        group->getRotatedBy(PI);
        game().dropDraggedGroup();
    }
};

// One actor serves both names, as `findGroup` tells a kit from a placed machine.
const RegisteredActor<GroupDragActor> dragsKit("groupDrag"), dragsMachine("dragEntireObjectGroup");
const RegisteredActor<PurchaseRollBackActor> rollsBack("groupRollBack");
const RegisteredActor<PurchaseApproveActor> approves("groupApprove");
const RegisteredActor<ReflectKitActor> reflectsKit("groupReflect");
const RegisteredActor<ReflectMachineActor> reflectsMachine("reflect");
const RegisteredActor<Rot180Actor> rotates("rotateBy180");
}  // namespace
