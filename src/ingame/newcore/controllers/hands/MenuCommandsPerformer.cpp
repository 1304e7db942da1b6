/*
 * Holds the current state of play and leads it from one to the next. A request is first put to the
 * current state; if that agrees, it is closed, the hand is emptied and the next one begins, with
 * Normal standing in between and remaining if the next cannot begin. What is dragged is held here
 * too, and a frame check gives the state up once the machine concerned is queued for removal.
 * Settings are passed on to the view, the account and the sound player.
 */
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"

#include "Main.h"
#include "globals/GameLanguage.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "managers/EnhanceWrapper.h"
#include "managers/PlayersAccount.h"
#include "managers/SoundPlayer.h"
#include "screens/NewGameScreen.h"

MenuCommandsPerformer::MenuCommandsPerformer(VisibleWorld& view)
    : view_(view), currentState_(GameState::create(*this, GameState::Normal, 0)) {
    self = this;
}

MenuCommandsPerformer::~MenuCommandsPerformer() {
    // A newer performer may have registered itself before this one goes; its entry must survive.
    if (self == this) self = nullptr;
}

World& MenuCommandsPerformer::world() const { return *view_.realWorld; }

// ---- states --------------------------------------------------------------------------------------------------------

bool MenuCommandsPerformer::try2ChangeState(GameState::Code code, int param) {
    if (!currentState_->canChangeState(code, param)) return false;
    if (stateCode() != GameState::Normal) world().timeController->keepProgress();  // also of a sale or a move
    // Read now, as changeState() replaces the state. Going from DragPurchase to MachineWithButtons
    // does not save yet; the save comes when that state in turn gives way to Normal.
    const bool hasEdited = stateCode() == GameState::DragPurchase || stateCode() == GameState::MachineWithButtons;
    const bool hasBegun = changeState(code, param);
    if (hasEdited && stateCode() == GameState::Normal && NewGameScreen::screen) NewGameScreen::screen->saveGame();
    return hasBegun;
}

void MenuCommandsPerformer::cancelCurrentGameState() {
    // Goes straight to changeState(), so the current state is not asked and cannot refuse.
    if (stateCode() != GameState::Normal) changeState(GameState::Normal, 0);
}

// Whatever the change sets off, such as the triggers of a machine that is launched, finds the state Normal.
bool MenuCommandsPerformer::changeState(GameState::Code code, int param) {
    if (theOnlyPointDrag) theOnlyPointDrag->cancel();
    const Ref<GameState> next = GameState::create(*this, code, param);  // now: the next line may renumber machines
    // The exchange puts Normal in place before the old state is finalized, and the reference it
    // returns keeps the old state alive until that call is over.
    std::exchange(currentState_, GameState::create(*this, GameState::Normal, 0))->finalizeBeforeGoing2(code, param);
    // Comes after finalizing, which may still need the group, and before the next state begins,
    // which may fill the hand again.
    emptyHand();
    view_.clearVisPins();
    // If this fails, currentState_ is still the Normal state set above, and the buttons and the
    // menu are brought up to date for that.
    const bool hasBegun = next->initialize();
    if (hasBegun) currentState_ = next;
    if (stateCode() != GameState::DragExisting) rebuildButtons();  // the dragging finger may hold one of them
    if (onNewState) onNewState();
    return hasBegun;
}

bool MenuCommandsPerformer::select(const Machine* machine) {
    return !machine->isQueued4Removal && try2ChangeState(GameState::MachineWithButtons, machine->arId);
}

void MenuCommandsPerformer::rebuildButtons() {
    if (theOnlyPointDrag) theOnlyPointDrag->cancel();
    view_.clearExistingVisButtons();
    currentState_->showButtons();
}

void MenuCommandsPerformer::react2NewActions(const Machine& machine) {
    // During a drag the rebuilding is left out, because it would cancel a dragged point.
    if (selectedMachine() == &machine && !isModifyingObjects()) rebuildButtons();
}

void MenuCommandsPerformer::onFrame() {
    const Machine* machine = theOnlyDraggedGroup ? theOnlyDraggedGroup->mainMachine.get() : selectedMachine();
    if (machine && machine->isQueued4Removal) cancelCurrentGameState();
    // Tested only now, since the cancelling above empties the hand.
    if (!theOnlyDraggedGroup) return;
    theOnlyDraggedGroup->react2NewView();
    if (theOnlyDraggedGroup->hasLostItsPlace()) dropDraggedGroup();
}

// ---- placing -------------------------------------------------------------------------------------------------------

bool MenuCommandsPerformer::isModifyingObjects() const { return theOnlyDraggedGroup || theOnlyPointDrag; }

bool MenuCommandsPerformer::isCarrying(const Machine& machine) {
    const DraggedGroup* const group = self ? self->theOnlyDraggedGroup.get() : nullptr;
    return group && std::ranges::count(group->draggedMachines, &machine) > 0;
}

bool MenuCommandsPerformer::isMovingMachine() {
    return self && (self->stateCode() == GameState::DragExisting || self->theOnlyPointDrag);
}

void MenuCommandsPerformer::emptyHand() {
    // Both are cleared before the latecomers are linked. Otherwise initConnections4PlacedObject()
    // would still find the hand full and put each of them on the list again.
    theOnlyDraggedGroup = nullptr;
    theOnlyPointDrag = nullptr;
    for (Machine* machine : std::exchange(latecomers_, {}))
        if (!machine->isQueued4Removal) initConnections4PlacedObject(machine);
}

DraggedGroup* MenuCommandsPerformer::pickUp(Machine* machine) {
    // A machine that is already in the hand keeps its group. For another one the present move is
    // ended first, and as that can change the world, the check for removal comes after it.
    if (stateCode() == GameState::DragExisting) {
        if (isCarrying(*machine)) return theOnlyDraggedGroup;
        cancelCurrentGameState();
    }
    return !machine->isQueued4Removal && try2ChangeState(GameState::DragExisting, machine->arId)
               ? theOnlyDraggedGroup.get()
               : nullptr;
}

void MenuCommandsPerformer::dropDraggedGroup() {
    // Keeps the group alive to the end: select() changes the state, which empties the hand.
    const Ref<DraggedGroup> group = theOnlyDraggedGroup;
    const bool isHome = group->isHome();
    // Even there, what needs several supports may find one more: a rod joins the clouds that were found since.
    if (!isHome || group->mainMachine->numRequiredBasements > 1) group->snap2ConnectedPosition();
    // A kit, or a moved group without support, stays in the hand and just gets its buttons back. A
    // group that is still at home skips this test and is selected at once.
    if (!isHome && (group->isPurchase() || group->isHangingWithoutBasement())) return rebuildButtons();
    select(group->mainMachine);
}

void MenuCommandsPerformer::react2Glide(bool isOver) {
    if (!theOnlyDraggedGroup) return view_.adjustVisButtonsPositions();
    // The main machine is held at the middle of the view while that glides; the drop, with its
    // snapping, waits for the end of the glide.
    theOnlyDraggedGroup->setMainMachine2Coords(view_.screenRectInWorld.center());
    isOver ? dropDraggedGroup() : rebuildButtons();
}

void MenuCommandsPerformer::initConnections4PlacedObject(Machine* machine) {
    // It is linked right away to what stands around it, and once more from emptyHand(), when the
    // things in the hand have been put down.
    if (self && self->isModifyingObjects()) self->latecomers_.push_back(machine);
    const Ref<DraggedGroup> group = DraggedGroup::buildDraggedGroupFromMachine(machine);
    // The machine gets a temporary group of its own, so that linking runs through the same
    // snapping and settling as a placed group.
    group->snap2ConnectedPosition({.connectAsIs = true});
    group->settle();
    machine->world().react2NewLayout(group->draggedGroup);
}

void MenuCommandsPerformer::react2MomentaryButtonTouch(InterfaceButton* touched) {
    const Ref<InterfaceButton> button = touched;  // its actor may take it away, and the machine too
    const Ref<Machine> machine = button->associatedMachine();
    if (!machine || machine->isQueued4Removal || machine->canBRolledBack) return;
    if (theOnlyPointDrag) return;  // a second finger
    // A button with the codes "momentaryMachineButton" and "upgrade" gives
    // "_Code_momentaryMachineButton_Sub_upgrade".
    const std::string codes = "_Code_" + button->txtCode + "_Sub_" + button->subTxtCode;
    if (const auto actor = LongTapHandlingActor::makeFor(*button)) actor->react2ButtonTouch(*button);
    // The touch may have changed what the machines offer, and the regular update can be up to a
    // second away.
    world().momentaryButtonsController->updateInformersOnObjects();
    EnhanceWrapper::logEventObject("MomentaryButtonOnMachine_[class " + std::string(machine->myClass->name) + "]",
                                   {{"subCode", codes}});
}

// ---- settings ------------------------------------------------------------------------------------------------------

void MenuCommandsPerformer::chgMapZoom(double factor) { view_.changeScaleAround(view_.screenSize() * .5, factor); }

void MenuCommandsPerformer::set1FingerDrag(bool isOn) {
    world().viewSettings.is1FingerDrag = isOn;
    EnhanceWrapper::logEventObject(isOn ? "set1FingerDrag_true" : "set1FingerDrag_false");
}

void MenuCommandsPerformer::setSound(bool isOn) {
    // The account stores the opposite, muted or not, while the player below takes the setting as
    // it is.
    PlayersAccount::account->setMute(!isOn);
    SoundPlayer::player->setSound(isOn);
}

void MenuCommandsPerformer::setMusic(bool isOn) {
    PlayersAccount::account->setMusic(isOn);
    SoundPlayer::player->setMusic(isOn);
}

void MenuCommandsPerformer::setupLang(int index) {
    PlayersAccount::account->setLangId(GameLanguage::setupLang(index));
    EnhanceWrapper::logEventObject("setupLang", {{"lid", index}});
}

void MenuCommandsPerformer::quitGame() { Main::self->stage->exit(); }
