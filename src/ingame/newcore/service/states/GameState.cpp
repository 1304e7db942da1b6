/*
 * Turns a state code and its parameter into an object that decides which states may follow, sets
 * up its own work and completes or undoes it on leaving. create just builds the object; initialize
 * does the set-up and may refuse. It has to succeed before finalizeBeforeGoing2 and showButtons
 * run, since these use the dragged group or the machine without a null check. The two placing
 * states share commands_.theOnlyDraggedGroup, which initialize fills and finalizeBeforeGoing2
 * reads back.
 */
#include "ingame/newcore/service/states/GameState.h"

#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"

namespace {
class PurchasePlacementState : public GameState {
public:
    PurchasePlacementState(MenuCommandsPerformer& commands, int kit) : GameState(commands, DragPurchase), kit_(kit) {}

    // Another kit may be picked in mid-drag, while the two machine states are barred. Going to
    // Normal is free unless the parameter is APPROVE; then the group must have its basement and
    // cost no more than the player has: a price of 500 passes with 500 in hand and fails with 499.
    bool canChangeState(Code next, int param) const override {
        if (next != Normal) return next == DragPurchase;
        const DraggedGroup& group = *commands_.theOnlyDraggedGroup;
        return param != APPROVE || (!group.isHangingWithoutBasement() && group.getPrice() <= commands_.world().money);
    }

    bool initialize() override {
        World& world = commands_.world();
        VisibleWorld& view = *world.visualization;
        const Ref<DraggedGroup> group =
            DraggedGroup::buildDraggedGroupFromPurchase(world, kit_, view.screenRectInWorld.center());
        // Building the group has already put objects into the world ahead of payment, so a refusal
        // has to roll them back.
        if (!group || !group->canStick2Pins()) {
            world.rollBackPrePurchasedObjects();
            tellThatNothingBearsIt();
            return false;
        }
        commands_.theOnlyDraggedGroup = group;
        group->show();
        if (const auto place = group->defineScreenShift2HaveBasements())
            view.showWorldPointAtScreenCenter(*place, true);
        return true;
    }

    void finalizeBeforeGoing2(Code next, int param) override {
        World& world = commands_.world();
        // This reference keeps the group alive when theOnlyDraggedGroup is cleared below; its
        // draggedGroup is still needed for the launch.
        const Ref<DraggedGroup> group = commands_.theOnlyDraggedGroup;
        group->hide();
        if (next != Normal || param != APPROVE) return world.rollBackPrePurchasedObjects();
        Purchaser::purchaser->calcMoneySpendings4PurchaseOfCodeAndNextPurchasePriceIncrease(kit_, group->mainMachine);
        // Comes after the purchase is reckoned, so that the shop goes by the money that is left.
        world.shop->updateItemsAvailabilityWithMoney(world.money);
        group->approvePreparedConnections4CurrentPosition();
        commands_.theOnlyDraggedGroup = nullptr;  // machines that come with the kit link to it only once it is let go
        world.launchPurchasedObjects(group->draggedGroup);
        world.react2NewLayout(group->draggedGroup);
    }

    void showButtons() override { commands_.theOnlyDraggedGroup->initDragInterfaceButtons(); }

private:
    static void tellThatNothingBearsIt() {
        Messages::notify({.caption = "no possible places for this machine yet",
                          .text = "try other purchases",
                          .milliseconds = 2000,
                          .height = .2,
                          .delay = .2});
    }

    const int kit_;
};

/// A state that is about one machine in the world, which shows its own buttons.
class MachineState : public GameState {
public:
    MachineState(MenuCommandsPerformer& commands, Code own, int number)
        : GameState(commands, own), machine_(commands.world().objects.find(number)) {}

    Machine* machine() const override { return machine_; }
    // The number may match no machine in the world, which leaves machine_ null; one that awaits
    // its removal is refused as well.
    bool initialize() override { return machine_ && !machine_->isQueued4Removal; }
    void showButtons() override { machine_->createOnscreenButtons4PossibleActions(); }

protected:
    const Ref<Machine> machine_;
};

class MachineOptionsSelectionState : public MachineState {
public:
    using MachineState::MachineState;

    bool initialize() override {
        if (!MachineState::initialize()) return false;
        machine_->highlight();
        return true;
    }
    void finalizeBeforeGoing2(Code, int) override { machine_->cancelHighlight(); }
};

class MachinePlacementState : public MachineState {
public:
    using MachineState::MachineState;

    // Moving another machine, or this one anew, has to wait until this move has ended.
    bool canChangeState(Code next, int) const override { return next != DragExisting; }

    bool initialize() override {
        if (!MachineState::initialize()) return false;
        commands_.theOnlyDraggedGroup = DraggedGroup::buildDraggedGroupFromMachine(machine_);
        commands_.theOnlyDraggedGroup->show();
        return true;
    }

    void finalizeBeforeGoing2(Code, int) override {
        const Ref<DraggedGroup> group = commands_.theOnlyDraggedGroup;
        group->hide();
        // Back where it started, the group takes its initial position again; anywhere else it
        // settles. The layout is reported in both cases.
        group->hasComeBack() ? group->resetInitialPos() : group->settle();
        commands_.world().react2NewLayout(group->draggedGroup);
    }
};

struct NormalState : GameState {
    explicit NormalState(MenuCommandsPerformer& commands) : GameState(commands, Normal) {}
};
}  // namespace

Ref<GameState> GameState::create(MenuCommandsPerformer& commands, Code code, int param) {
    switch (code) {
        case DragPurchase: return make<PurchasePlacementState>(commands, param);
        case DragExisting: return make<MachinePlacementState>(commands, code, param);
        case MachineWithButtons: return make<MachineOptionsSelectionState>(commands, code, param);
        // Normal and any code without a case of its own end up here, and param is dropped.
        default: return make<NormalState>(commands);
    }
}
