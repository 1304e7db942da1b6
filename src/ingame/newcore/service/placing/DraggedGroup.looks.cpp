// What the player sees while the group is in his hands.
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/placing/Ghost.h"
#include "ingame/newcore/gui/placing/SimpleRectHighlight.h"
#include "service/formatting.h"
#include "service/plane.h"

static std::string sayWhatToDo() { return say("Drag it and attach to the blinking details"); }

void DraggedGroup::show() {
    VisibleWorld& view = *world_.visualization;
    const Surroundings all = lookAround();
    frame_ = make<SimpleRectHighlight>();
    view.getTopLayer()->add(frame_);
    showFrame(all, SimpleRectHighlight::UNDECIDED);
    if (isPurchase()) {
        frame_->showBackSprite(true);
        for (const Ref<BasicGameObject>& member : draggedGroup) member->moveAll2Layer(view.getTopLayer());
        showCaption(sayWhatToDo);
    } else {
        world_.react2NewLayout(draggedGroup);  // without the links that sleep
    }
    showPins();
    for (Machine* member : draggedMachines) member->highlight();
}

void DraggedGroup::showPins() {
    if (!frame_) return;
    const Surroundings all = lookAround();
    world_.visualization->visualizePossiblePins(all.pins, &all.basementPins);
    world_.visualization->visualizeDraggedPins(all.draggedPins);
}

void DraggedGroup::hide() {
    std::exchange(frame_, nullptr)->removeFromParent();
    caption_ = nullptr;
    hideOutlook();
    for (Machine* member : draggedMachines) member->cancelHighlight();
    for (const Ref<BasicGameObject>& member : draggedGroup)
        if (member->canBRolledBack && !member->isQueued4Removal)
            member->distribute2Layers(world_.factory->buildLayers4Object(*member));
}

void DraggedGroup::startDragging() {
    frame_->setBlinking(SimpleRectHighlight::UNDECIDED);
    frame_->hideText();
    caption_ = nullptr;
    hideOutlook();
}

void DraggedGroup::showOutlook() {
    const Landing landing = findLanding(lookAround(), false);
    showJoinedPins(landing.position);
    MachinesEffectsController& effects = world_.machinesEffectsController;
    effects.hideAllEffectsOfCode(MachineEffect::InTheWay);
    for (Machine* machine : landing.inTheWay) effects.showEffectOnMachine(*machine, MachineEffect::InTheWay);

    const Point from = mainMachine->position();
    if (!ghost_) {
        std::vector<Ref<DisplayObject>> pictures;
        for (Machine* member : draggedMachines) {
            pictures.emplace_back(member);
            pictures.insert(pictures.end(), member->distributedSprites.begin(), member->distributedSprites.end());
        }
        ghost_ = make<Ghost>(std::move(pictures));
        mainMachine->parent()->addBelow(ghost_, mainMachine);
    }
    ghost_->setVisible(landing.position.has_value());
    if (!landing.position) return;
    const double side = landing.position->mustMirror() ? -1 : 1;
    ghost_->setPivot(from.x, from.y);
    ghost_->moveTo(landing.place);
    ghost_->setScaleX(side);
    ghost_->setRotation(side * landing.position->findTurn(landing.place - from));
}

/// And whatever else was said about another place.
void DraggedGroup::hideOutlook() {
    if (ghost_) std::exchange(ghost_, nullptr)->removeFromParent();
    for (const MachineEffect effect : {MachineEffect::InTheWay, MachineEffect::BlocksPosition})
        world_.machinesEffectsController.hideAllEffectsOfCode(effect);
    showJoinedPins({});
}

void DraggedGroup::showJoinedPins(const std::optional<PossiblePosition>& position) {
    Pins joined;
    if (position)
        for (const auto& [moved, still] : position->allPairs()) joined.insert(joined.end(), {moved.get(), still.get()});
    world_.visualization->colorVisPins(joined, SimpleRectHighlight::GOOD);
}

void DraggedGroup::react2NewView() {
    frame_->placeText(world_.visualization->getVisButtonsVec());
    world_.visualization->showVisPinsDistance(frame_->area());
}

// A kit may have snapped to a place beyond the edge of the screen, and nobody shall pay for what he does not see.
void DraggedGroup::showWhereItStands() const {
    if (isPurchase() && !isHanging_) world_.visualization->bringIntoSight(frame_->area());
}

void DraggedGroup::react2NewLanguage() {
    if (caption_) showCaption(caption_);
}

bool DraggedGroup::isScreenPointInsideFrameRect(Point screen) const {
    return frame_->isScreenPointInsideFrameRect(screen);
}

void DraggedGroup::showFrame(const Surroundings& all, uint32_t color) {
    Rect area = findPinsRect(all.draggedPins).joined(findIntersectRect());
    for (Machine* member : draggedMachines)
        area = area.joined(Routines::addFrameAroundRect(member->getBoundsOfBiggestPart(), MARGIN));
    frame_->showBorderOfRect(area);
    frame_->setBlinking(color);
}

void DraggedGroup::showCaption(Caption caption) {
    caption_ = caption;
    frame_->showText(caption(), sayPrice());
}

std::string DraggedGroup::sayPrice() const {
    const double price = getPrice();
    return price > 0 ? say("Price: _0_", {Routines::showNumberInAAFormat(price)}) : "";
}

void DraggedGroup::showVerdict(const Surroundings& all, const std::vector<Machine*>& inTheWay) {
    hideOutlook();
    showFrame(all, isHanging_                    ? SimpleRectHighlight::BAD
                   : position2BAppliedOnConfirm_ ? SimpleRectHighlight::GOOD
                                                 : SimpleRectHighlight::UNDECIDED);
    if (!isHanging_) {
        showJoinedPins(position2BAppliedOnConfirm_);
        showCaption([] { return say("Placement OK") + '\n' + say("May approve the position"); });
    } else if (inTheWay.empty()) {
        world_.visualization->colorVisPins(all.basementPins, SimpleRectHighlight::BAD);
        showCaption(sayWhatToDo);
    } else {
        MachinesEffectsController& effects = world_.machinesEffectsController;
        for (Machine* machine : inTheWay) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        for (Machine* machine : draggedMachines) effects.showEffectOnMachine(*machine, MachineEffect::BlocksPosition);
        showCaption([] { return say("Other machines prevent from placing here.") + say(" Move it aside"); });
    }
}

void DraggedGroup::initDragInterfaceButtons() {
    VisibleWorld& view = *world_.visualization;
    const Rect area = frame_->area();
    const auto add = [&](int icon, const char* subCode, Point at, const char* hint,
                         const std::string& explanation = "") {
        const bool isHandle = icon == Icon::HANDLE;
        const Point place = view.scr2World(VisButtonsLocController::findNearestPlace(view.wrl2Screen(at)));
        InterfaceButton* button =
            view.createVisButton({icon, mainMachine, place, "groupButtons", subCode, 0, isHandle});
        button->requiresDoubleClick = !isHandle;
        button->setHint(hint, explanation);
    };
    // The machine stays in sight: from afar its handle would hide it, so the buttons go in a row below the frame.
    const double step = VisButtonsLocController::SIDE / view.zoom();
    const bool isSmall = view.zoom() < 1 && std::max(area.width(), area.height()) < 3.5 * step;
    const Point handle = isSmall ? Point{area.center().x, area.bottom + step / 2} : area.center();
    const double aside = isSmall ? step : std::max(100., area.width() / 2), lower = isSmall ? 0 : 50;
    add(Icon::HANDLE, "groupDrag", handle, "Drag the purchase");
    add(65, "groupRollBack", handle + Point{-aside, lower}, "Cancel the purchase");
    if (!isHanging_)
        add(66, "groupApprove", handle + Point{aside, lower}, "Approve the purchase", "Tap again to confirm");
    if (mainMachine->isReflectionButtonNeeded)
        add(64, "groupReflect", {handle.x, isSmall ? area.top - step / 2 : area.top}, "Reflect the group");
}
