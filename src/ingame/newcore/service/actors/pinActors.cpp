/*
 * Runs the drags that set up a machine by one of its own points, from the moment the point is
 * taken until it is dropped or put back. A start makes the actor the game's point drag and calls
 * `take`; while it holds that place, moves go to `lead` and a stop goes to `drop`. A cancel, or a
 * stop after the held thing has gone, goes to `putBack` instead. Both ways close with `end`, which
 * empties the hand and clears the marked pins. Machine pins work through `DraggedPin`, while a
 * loose end is linked to whatever is found where it is dropped.
 */
#include "ingame/newcore/service/actors/pinActors.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"

PointDragActor::PointDragActor() = default;
PointDragActor::~PointDragActor() = default;

bool PointDragActor::isUnderWay() const { return game().theOnlyPointDrag.get() == this; }
bool PointDragActor::isIntact() const { return !host_->isQueued4Removal; }

void PointDragActor::react2ButtonDragStart(InterfaceButton& button) {
    if (game().isModifyingObjects()) return;  // something is being dragged already
    host_ = button.associatedMachine();
    home_ = button.home();
    game().theOnlyPointDrag = this;
    take(button);
    host_->world().react2NewLayout({host_});  // the links that now sleep no longer count
}

void PointDragActor::react2ButtonDrag(InterfaceButton& button) {
    // The order of the tests counts: `isIntact` looks into `host_`, or `pin_` in a pin drag, and
    // these are filled by a start that was not refused.
    if (isUnderWay() && isIntact()) lead(button.getMCInParentCoords());
}

void PointDragActor::react2ButtonDragStop(InterfaceButton& button) {
    if (!isUnderWay() || !isIntact()) return cancel();
    drop(button.getMCInParentCoords());
    end();
    if (const Machine* selected = game().selectedMachine()) game().select(selected);  // its panel has news
}

void PointDragActor::cancel() {
    if (!isUnderWay()) return;
    // `putBack` and `end` still use members of this actor, so a reference is held here in case the
    // game lets go of its own meanwhile.
    const Ref<PointDragActor> kept = this;
    putBack();
    end();
}

void PointDragActor::end() {
    game().emptyHand();
    World& world = game().world();
    world.visualization->clearVisPins();
    if (!host_->isQueued4Removal) world.react2NewLayout({host_});
}

// ---- pins ----------------------------------------------------------------------------------------------------------

int PinDragActor::getPinNumber(const InterfaceButton& button) const { return button.intCode; }

void PinDragActor::take(const InterfaceButton& button) {
    pin_.emplace(*host().getPin(getPinNumber(button)));
    VisibleWorld& view = *host().world().visualization;
    view.visualizePossiblePins(pin_->findSurroundingPins());
    view.visualizeDraggedPins(pin_->findMovedPins());
}

void PinDragActor::drop(Point) {
    // The snap comes first, since the connections are approved for the position that it leaves the
    // pin in, not for the point where the finger let go.
    pin_->snap2ConnectedPosition();
    pin_->approvePreparedConnections4CurrentPosition();
}

namespace {
/// The integer code of its button is not the pin's number: it tells whether there is a feeder already.
class CoalFeederSetupActor : public PinDragActor {
    // Pin 1 is taken in both states of the button; the base method would let the pin change with
    // the code.
    int getPinNumber(const InterfaceButton&) const override { return 1; }
};

const RegisteredActor<PinDragActor> aimsDrill("dragDrillAim"), buildsBridge("buildBridge"), dragsJoint("dragJointPin");
const RegisteredActor<CoalFeederSetupActor> setsCoalFeeder("setCoalFeeder");
}  // namespace

// ---- loose ends ----------------------------------------------------------------------------------------------------

static VisibleWorld::Pins buildListOfPossiblePins4DraggedPin(const ConnectorPin& dragged) {
    // Goes through the whole world with no limit of distance, but leaves out the pin's own host,
    // so that a machine is not offered a link to itself.
    VisibleWorld::Pins found;
    for (const Machine* machine : dragged.host->world().objects)
        if (machine != dragged.host)
            std::ranges::copy_if(machine->connectionPins(), std::back_inserter(found),
                                 [&](const ConnectorPin* pin) { return pin->isCompatibleWith(dragged); });
    return found;
}

static void visualizePossiblePins2ConnectPin(const ConnectorPin& dragged) {
    dragged.host->world().visualization->visualizePossiblePins(buildListOfPossiblePins4DraggedPin(dragged));
}

/// True: the dragged pin has found another one there, and is linked to it.
static bool handleButtonDragStopAtCoords(Point at, ConnectorPin& dragged) {
    const auto position = dragged.host->world().visualization->buildAggregatePosAroundWorldPoint(at, dragged);
    // Without a position no link is made, and the false answer becomes `LOOSE` in
    // `LooseEndActor::drop`.
    if (position) position->createConnections();
    return position.has_value();
}

void LooseEndActor::takeEnd(ConnectionType type, double outCoef, std::vector<std::optional<double>> arguments,
                            Link* old) {
    pin_ = make<ConnectorPin>(0, 0, type, TYPE_DONOR, &host(), outCoef);
    pin_->isDistantConnection = pin_->isBasementWhenConnected = true;
    pin_->additionalParamsAr = std::move(arguments);
    if (old) old_.add(*old);
    visualizePossiblePins2ConnectPin(*pin_);
}

void LooseEndActor::drop(Point at) {
    // The old link goes before the new partner is looked for, so it is lost even if the end is
    // dropped where there is no pin.
    old_.remove();
    onEnded(handleButtonDragStopAtCoords(at, *pin_) ? LINKED : LOOSE);
}

void LooseEndActor::putBack() {
    // The old link is awake again before the subclass hears of the outcome.
    old_.putBack();
    onEnded(PUT_BACK);
}

// ---- approval ------------------------------------------------------------------------------------------------------

void SetupApproveActor::react2ButtonTouch(InterfaceButton& button) {
    approve(*button.associatedMachine());
    game().try2ChangeState(GameState::Normal);
}
