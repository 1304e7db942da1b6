#include "ingame/newcore/service/actors/placingActors.h"

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/DraggedGroup.h"
#include "managers/SoundPlayer.h"

static MenuCommandsPerformer& commands() { return *MenuCommandsPerformer::self; }

/// The kit that is being placed, or else the machine's own group.
static DraggedGroup* findGroup(const InterfaceButton& button) {
    Machine* machine = button.associatedMachine();
    return machine->canBRolledBack ? commands().theOnlyDraggedGroup.get() : commands().pickUp(machine);
}

// ---- drags ---------------------------------------------------------------------------------------------------------

Grip::Grip() = default;
Grip::~Grip() = default;

void Grip::take(DraggedGroup* group, Point finger) {
    group_ = group;
    if (!group) return;
    offset_ = group->mainMachine->position() - finger;
    group->startDragging();
}

void Grip::move(Point finger) {
    if (!group_ || group_.get() != commands().theOnlyDraggedGroup) return;
    group_->setMainMachine2Coords(finger + offset_);
    group_->showOutlook();
}

bool Grip::release() {
    const Ref<DraggedGroup> held = std::exchange(group_, nullptr);
    return held && held.get() == commands().theOnlyDraggedGroup;
}

void GroupDragActor::react2ButtonDragStart(InterfaceButton& button) { grip_.take(findGroup(button), button.home()); }
void GroupDragActor::react2ButtonDrag(InterfaceButton& button) { grip_.move(button.position()); }

void GroupDragActor::react2ButtonDragStop(InterfaceButton&) {
    if (grip_.release()) commands().dropDraggedGroup();
}

void DirectDragActor::react2DirectDragStart(Machine* machine, Point finger) {
    if (commands().stateCode() == GameState::DragExisting) commands().cancelCurrentGameState();
    grip_.take(commands().pickUp(machine), finger);
}

void DirectDragActor::react2DirectDragStop() {
    if (!grip_.release()) return;
    DraggedGroup& group = *commands().theOnlyDraggedGroup;
    group.snap2ConnectedPosition();
    if (!group.isHangingWithoutBasement()) commands().try2ChangeState(GameState::Normal);
}

// ---- taps ----------------------------------------------------------------------------------------------------------

namespace {
struct PurchaseRollBackActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton&) override { commands().try2ChangeState(GameState::Normal); }
};

struct PurchaseApproveActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton&) override {
        // The button is there only while the kit has a place; but its price may have been spent meanwhile.
        if (!commands().try2ChangeState(GameState::Normal, GameState::APPROVE))
            Messages::notify("not enough money");
        else if (SoundPlayer::player)
            SoundPlayer::player->playNewSound("purchaseComplete");
    }
};

struct ReflectMachineActor : LongTapHandlingActor {
    void modButtonHintAndExplFromMachine(InterfaceButton& button) override { button.setHint("Reflect horizontally"); }
    void react2ButtonTouch(InterfaceButton& button) override {
        DraggedGroup* group = findGroup(button);
        if (!group) return;
        group->getReflected();
        commands().dropDraggedGroup();
    }
};

struct Rot180Actor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        DraggedGroup* group = findGroup(button);
        if (!group) return;
        group->getRotatedBy(PI);
        commands().dropDraggedGroup();
    }
};

const RegisteredActor<GroupDragActor> dragsKit("groupDrag"), dragsMachine("dragEntireObjectGroup");
const RegisteredActor<PurchaseRollBackActor> rollsBack("groupRollBack");
const RegisteredActor<PurchaseApproveActor> approves("groupApprove");
const RegisteredActor<ReflectMachineActor> reflectsKit("groupReflect"), reflectsMachine("reflect");
const RegisteredActor<Rot180Actor> rotates("rotateBy180");
}  // namespace
