/*
 * Keeps buttons over machines that have something to offer, and markers at the screen's edge for
 * planned machines out of view. A periodic update decides which of them exist; each frame then
 * places them anew. Places are given out in order: the menu's gauges come first, then the markers,
 * then the buttons, and whatever comes later has to give way to what is already there. The list of
 * taken places is therefore rebuilt in each frame, before anything is placed.
 */
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/SomethingNewInformer.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/VisualInformers.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double NEAR = 200;  // to the screen
constexpr int MARKER_ICON = 1;

bool isSettled(const Machine& machine) { return !machine.isQueued4Removal && !machine.canBRolledBack; }

/// The selected machine has its offers on its panel; one with an upgrade window only offers to finish its setup.
uint32_t findOffers(const Machine& machine) {
    if (MenuCommandsPerformer::self && MenuCommandsPerformer::self->selectedMachine() == &machine) return 0;
    if (machine.isNewUpgradeSystem) return machine.hasSomething2DefineBeforeItCanWork ? uint32_t(QUICK_SELECT) : 0;
    return machine.getPossibleActionFlagsNow();
}

/// How far above or below the middle of a taken place a button has to stay. The corners are rounded off, so that a
/// passing button glides around them.
double findClearance(const Rect& taken, double x, double reach) {
    // For a place 100 wide and 40 high and a reach of 10, the half sizes become 60 and 30. At 30
    // from the middle, aside is .5 and the clearance almost the full 30; at 57 it is .95 and the
    // clearance about 26; from 60 on it is 0.
    const double aside = std::abs(x - taken.center().x) / (taken.width() / 2 + reach);
    return aside >= 1 ? 0 : (taken.height() / 2 + reach) * std::pow(1 - std::pow(aside, 8), 1. / 8);
}

bool isInTheWay(const Rect& taken, Point at, double reach) {
    const double apart = std::abs(at.y - taken.center().y);
    // The first test spares the costly powers for places that are far off. The .01 keeps a button
    // that was moved exactly to the clearance from counting as still in the way through rounding,
    // which would keep the search in takeFreePlace() from ending.
    return apart < taken.height() / 2 + reach && apart < findClearance(taken, at.x, reach) - .01;
}
}  // namespace

MomentaryButtonsController::MomentaryButtonsController(World& world) : world_(world) {}
MomentaryButtonsController::~MomentaryButtonsController() = default;

void MomentaryButtonsController::clear() {
    Routines::takeOffDisplay(informers_);
    Routines::takeOffDisplay(markers_);
    seenSlots_.clear();
}

void MomentaryButtonsController::doStep(double realMoment, double seconds) {
    if (untilSlotsAreForgotten_.isDue(realMoment)) seenSlots_.clear();
    if (betweenUpdates_.isDue(realMoment)) updateInformersOnObjects();
    // Runs in each frame, not just at updates, so that no button is stepped below for a machine
    // that is gone.
    Routines::takeOffDisplay(informers_, [](const auto& one) { return !isSettled(*one.associatedMachine); });
    takenPlaces_.clear();
    if (MenuController::menu)
        takenPlaces_ = MenuController::menu->gauges().findAreas(world_.visualization->getTopLayer());
    placeMarkers();
    const Rect near = Routines::addFrameAroundRect(world_.visualization->screenRectInWorld, NEAR);
    for (const Ref<SomethingNewInformer>& informer : informers_) {
        // Either position will do, as a button can float well away from its machine. Those far off
        // are neither stepped nor given a place.
        if (!near.contains(informer->associatedMachine->position()) && !near.contains(informer->position())) continue;
        informer->step(seconds);
        takeFreePlace(*informer, informer->getReach());
    }
}

/// No button covers another: a later one gives way up or down, whichever is shorter and keeps it on the screen.
void MomentaryButtonsController::takeFreePlace(DisplayObject& button, double reach) {
    // Moves a trial position past one obstacle after another, in one direction, until nothing is
    // in the way. Each move goes at least .01 further that way, so it cannot swing back and forth
    // between two places.
    const auto giveWay = [&](double direction) {
        for (Point at = button.position();;) {
            const auto other =
                std::ranges::find_if(takenPlaces_, [&](const Rect& one) { return isInTheWay(one, at, reach); });
            if (other == takenPlaces_.end()) return at.y;
            at.y = other->center().y + direction * findClearance(*other, at.x, reach);
        }
    };
    // An unchanged height means that the place was free, and the search downwards is spared.
    if (const double above = giveWay(-1); above != button.y()) {
        const Rect& screen = world_.visualization->screenRectWoMenuInWorld;
        const double below = giveWay(1);
        // Up is taken if it fits under the top edge and is at most 1 longer than down, or if down
        // would leave the screen. With 30 up and 29.5 down it goes up; the margin settles near
        // ties in favour of up. If up does not fit, down is used even when that does not fit
        // either.
        const bool isAboveBetter = above - reach >= screen.top &&
                                   (button.y() - above <= below - button.y() + 1 || below + reach > screen.bottom);
        button.setY(isAboveBetter ? above : below);
    }
    takenPlaces_.push_back(Rect::at(button.x() - reach, button.y() - reach, 2 * reach, 2 * reach));
}

void MomentaryButtonsController::updateInformersOnObjects() {
    const VisibleWorld& view = *world_.visualization;
    Rect near = Routines::addFrameAroundRect(view.screenRectInWorld, NEAR);
    near.top += NEAR;  // machines stand above their position

    std::vector<bool> isServed(size_t(world_.objects.size()));
    // Each settled machine that already has a button is marked as served, also when the button is
    // out of range and left as it is, so the loop below makes no second one. The button goes when
    // nothing is offered, except on machines with an upgrade window, which keep theirs.
    Routines::takeOffDisplay(informers_, [&](SomethingNewInformer& informer) {
        const Machine& machine = *informer.associatedMachine;
        if (!isSettled(machine)) return true;
        isServed[size_t(machine.arId)] = true;
        if (!near.contains(machine.position()) && !near.contains(informer.position())) return false;
        const uint32_t offers = findOffers(machine);
        informer.showOffers(offers);
        return offers == 0 && !machine.isNewUpgradeSystem;
    });

    // Collects only the buttons made in this pass; those that are already there are not spread out
    // again.
    std::vector<Ref<SomethingNewInformer>> crowded;
    for (Machine* machine : world_.objects) {
        if (isServed[size_t(machine->arId)] || !isSettled(*machine) || !near.contains(machine->position())) continue;
        const uint32_t offers = findOffers(*machine);
        // With an upgrade window the level button decides, even if there are no offers; other
        // machines need at least one offer.
        if (machine->isNewUpgradeSystem ? !deservesLevelButton(*machine) : offers == 0) continue;
        const Ref<SomethingNewInformer> informer = view.getTopLayer()->add(make<SomethingNewInformer>(*machine));
        informer->showOffers(offers);
        informer->step(0);
        informers_.push_back(informer);
        if (machine->crowdsWithItsLike) crowded.push_back(informer);
    }
    if (crowded.size() > 1) VisButtonsLocController(view.screenSize()).updateInformersCoords2AvoidOverlapping(crowded);
    updateMarkers();
}

/// Not while its first level is far out of reach.
bool MomentaryButtonsController::deservesLevelButton(const Machine& machine) const {
    // If the first upgrade costs 5,000, the button stays away below 500. A machine that still
    // needs its setup gets one regardless of money, unless upgrade buttons are switched off.
    const bool isTooPoor = machine.upgradeLevel == 0 && world_.money < .1 * machine.getNextUpgradePrice();
    return world_.upgradeButtonsMode != World::NO_UPGRADE_BUTTONS &&
           (!isTooPoor || machine.hasSomething2DefineBeforeItCanWork);
}

InterfaceButton* MomentaryButtonsController::findButtonOnMachine(const Machine* machine,
                                                                 std::string_view subCode) const {
    for (const Ref<SomethingNewInformer>& informer : informers_)
        if (informer->associatedMachine == machine) return informer->findButtonWithSubCode(subCode);
    return nullptr;
}

bool MomentaryButtonsController::hasButtonNear(Point place) const {
    constexpr double HALF_A_FINGER = 15;
    // The reach of the button is widened by half a finger, so a tap just beside it counts as well.
    return std::ranges::any_of(informers_, [place](const Ref<SomethingNewInformer>& one) {
        return Routines::isDistBetweenPointsSmallerThan(one->position(), place, one->getReach() + HALF_A_FINGER);
    });
}

// ---- markers -------------------------------------------------------------------------------------------------------

void MomentaryButtonsController::updateMarkers() {
    VisibleWorld& view = *world_.visualization;
    // The list holds references, so removed slots have to be dropped here or they would be kept
    // alive.
    std::erase_if(seenSlots_, [](const Machine* slot) { return slot->isQueued4Removal; });
    std::vector<Machine*> unmarked;
    for (Machine* machine : world_.objects) {
        const PlannedMachineSlot* slot = as<PlannedMachineSlot>(machine);
        if (!slot || !isSettled(*slot) || !slot->canBPurchased() || !view.zone().contains(slot->position()) ||
            std::ranges::count(seenSlots_, machine, &Ref<Machine>::get) > 0)
            continue;
        // Once in view, a slot counts as seen and loses its marker, and gets none after it leaves
        // the view until the seen slots are forgotten.
        if (view.screenRectInWorld.contains(slot->position()))
            seenSlots_.push_back(machine);
        else
            unmarked.push_back(machine);
    }
    // The erasing does two things at once. If the marker's slot is on the list, the marker stays
    // and the slot is struck off; if not, the count is 0 and the marker is removed. What is left
    // on the list are the slots that need a new marker.
    Routines::takeOffDisplay(
        markers_, [&](const InterfaceButton& marker) { return std::erase(unmarked, marker.associatedMachine()) == 0; });
    for (Machine* slot : unmarked) {
        const Ref<InterfaceButton> marker =
            view.getTopLayer()->add(make<InterfaceButton>(MARKER_ICON, "handlerInside"));
        marker->setAssociatedMachine(slot);
        marker->setOnClickHandler([&view, slot](InterfaceButton*) { view.lookAt(slot->position()); });
        markers_.push_back(marker);
    }
}

/// One marker per direction is enough.
void MomentaryButtonsController::placeMarkers() {
    const VisibleWorld& view = *world_.visualization;
    // Dividing by the zoom keeps the size on the screen constant: at a zoom of .5 the radius is
    // doubled in the world.
    const double radius = InterfaceButton::RADIUS / view.zoom();
    for (size_t i = 0; i < markers_.size(); ++i) {
        InterfaceButton& marker = *markers_[i];
        marker.setScale(1 / view.zoom());
        marker.moveTo(
            Routines::keepInsideRect(marker.associatedMachine()->position(), view.screenRectWoMenuInWorld, radius));
        // Compares with earlier markers only, which have already been placed in this frame. So of
        // several close together the first stays, and they cannot all hide one another.
        marker.setVisible(std::none_of(markers_.begin(), markers_.begin() + i, [&](const InterfaceButton* other) {
            return other->visible() &&
                   Routines::isDistBetweenPointsSmallerThan(other->position(), marker.position(), 2 * radius);
        }));
        // A hidden marker must not take a place, or the buttons would give way to something that
        // cannot be seen.
        if (marker.visible()) takeFreePlace(marker, radius);
    }
}
