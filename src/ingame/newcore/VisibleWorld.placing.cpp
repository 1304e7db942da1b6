// What the view does while machines are placed and edited: marks on pins, buttons, and the search for a place nearby.
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/placing/PinVisualization.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/placing/GroupOfPossiblePositions.h"
#include "ingame/newcore/service/placing/snapSearch.h"
#include "service/MyPool.h"
#include "service/plane.h"

using Pins = VisibleWorld::Pins;

// ---- marks ---------------------------------------------------------------------------------------------------------

void VisibleWorld::visualizePossiblePins(const Pins& pins, const Pins* basementPins) {
    // The old marks go back to the pool before the check for one, so a call clears them even when
    // no new ones can be made.
    clearVisPins();
    if (!MyPool::pool) return;
    for (ConnectorPin* pin : pins) {
        // Without `basementPins` each mark stands out; with them, a pin must fit at least one.
        const bool isImportant = !basementPins || pin->isCompatibleWithAny(*basementPins);
        visPins_.push_back(MyPool::pool->get<PinVisualization>(pin, getTopLayer(), isImportant));
        getTopLayer()->addAt(visPins_.back(), 0);  // above all machines, but below texts and buttons
    }
}

// These marks are added to those already there. It has to run after `visualizePossiblePins`, whose
// clearing would otherwise take them away again.
void VisibleWorld::visualizeDraggedPins(const Pins& pins) {
    if (!MyPool::pool) return;
    for (ConnectorPin* pin : pins) visPins_.push_back(MyPool::pool->get<PinVisualization>(pin, getTopLayer()));
}

void VisibleWorld::colorVisPins(const Pins& pins, uint32_t color) {
    // One call both paints and unpaints: with ten marks and two of their pins in the list, two get
    // the colour and the other eight get 0.
    for (const Ref<PinVisualization>& mark : visPins_)
        mark->setColor(std::ranges::count(pins, mark->pinDesc()) > 0 ? color : 0);
}

void VisibleWorld::clearVisPins() {
    for (const Ref<PinVisualization>& mark : visPins_) mark->back2Pool();
    visPins_.clear();
}

void VisibleWorld::blinkVisPinsAndButtons(double seconds) {
    // A pin may leave the world while it is marked. Such marks are dropped first, because the loop
    // below moves each mark to its pin.
    std::erase_if(visPins_, [](const Ref<PinVisualization>& mark) {
        if (mark->pinDesc()->isAlive()) return false;
        mark->back2Pool();
        return true;
    });
    for (const Ref<PinVisualization>& mark : visPins_) {
        mark->moveToPin();
        mark->animWithTime(seconds);
        mark->showOffScreen(*this);
    }
}

// ---- buttons -------------------------------------------------------------------------------------------------------

InterfaceButton* VisibleWorld::createVisButton(const VisButton& wanted) {
    const Ref<InterfaceButton> button = make<InterfaceButton>(wanted.icon, wanted.txtCode, wanted.intCode, wanted.at);
    button->subTxtCode = wanted.subTxtCode;
    button->setAssociatedMachine(wanted.machine);
    button->canBDragged = wanted.canBDragged;
    button->showShadow(true);
    button->setAlpha(.9);
    // The inverse of the zoom cancels it: at a zoom of 0.5 the button gets a scale of 2, and 2 x
    // 0.5 shows it at its own size.
    button->setScale(1 / zoom());
    add(button);
    // It must be in the list before the positions are adjusted, since only listed buttons are
    // moved apart.
    buttons_.push_back(button);
    adjustVisButtonsPositions();
    return button;
}

// If several buttons share the code, the one listed first is found; null means that there is none.
InterfaceButton* VisibleWorld::findInterfaceButtonOfSubCode(std::string_view subTxtCode) const {
    for (const Ref<InterfaceButton>& button : buttons_)
        if (button->subTxtCode == subTxtCode) return button;
    return nullptr;
}

// A hidden button does not count, even if it belongs to the machine.
bool VisibleWorld::hasMachineButtons(const Machine* machine) const {
    return std::ranges::any_of(buttons_, [machine](const Ref<InterfaceButton>& button) {
        return button->associatedMachine() == machine && button->visible();
    });
}

void VisibleWorld::adjustVisButtonsPositions() {
    VisButtonsLocController(screen_, menuHeight_).updateButtonsCoords2AvoidOverlapping(buttons_);
}

void VisibleWorld::clearExistingVisButtonsExcept(InterfaceButton* kept) {
    // The list is emptied before any button is removed, so the loop runs over its own copy. That
    // copy also holds on to `kept` until it is listed again.
    const std::vector<Ref<InterfaceButton>> old = std::exchange(buttons_, {});
    for (const Ref<InterfaceButton>& button : old)
        if (button != kept) button->removeFromParent();
    if (kept) buttons_.push_back(kept);
}

// ---- the search for a place ----------------------------------------------------------------------------------------

static void tellThatNothingFits() {
    Messages::notify({.caption = "No connections available",
                      .text = "Try the highlighted places",
                      .milliseconds = 1500,
                      .height = .7});
}

std::optional<PossiblePosition> VisibleWorld::buildAggregatePosAroundWorldPoint(Point at, ConnectorPin& dragged) const {
    // A frame of `REACH` around the bare point: pins that do not touch it are left out of the
    // search.
    const Rect area = Routines::addFrameAroundRect(Rect{} + at, SnapSearch::REACH);
    Pins still;
    // The machine that owns the dragged pin is skipped, or the link could be offered its own pins.
    for (const Machine* machine : realWorld->objects)
        if (machine != dragged.host)
            std::ranges::copy_if(machine->connectionPins(), std::back_inserter(still), [&](const ConnectorPin* pin) {
                return pin->isCompatibleWith(dragged) && pin->doesIntersectRect(area);
            });
    // Pins of floors and walls are not among the machines' pins, so they are gathered separately,
    // by the same two tests: they must fit and touch the area.
    for (const BGDObject* background : realWorld->bgds)
        background->pushCompatibleStaticPins2Vec({&dragged}, still, &area);
    // Only this case tells the player. If there are pins but no place wins, the answer is just
    // empty.
    if (still.empty()) {
        tellThatNothingFits();
        return {};
    }

    constexpr double FROM_MIDDLE_TO_RIM = 2 * SnapSearch::REACH;  // a chain may be dropped anywhere on a cog
    // Each place tried gets a group of its own. The size has to be worked out before the group is
    // returned, because `findBest` compares the groups by `maxNumOfChosenPositions`.
    const auto grid = SnapSearch::judgePlacesAround(
        at,
        [&](Point place) {
            GroupOfPossiblePositions group(place, {}, {&dragged}, {}, still);
            group.calcMaxUnconflictingPosGroupSize();
            return group;
        },
        FROM_MIDDLE_TO_RIM);
    const auto* best = SnapSearch::findBest(grid, at, &GroupOfPossiblePositions::maxNumOfChosenPositions);
    return best ? best->buildAggregatedPosition() : std::nullopt;
}
