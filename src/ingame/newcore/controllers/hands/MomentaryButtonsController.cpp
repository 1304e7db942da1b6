#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/VisButtonsLocController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/RpmInformer.h"
#include "ingame/newcore/gui/SomethingNewInformer.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/gui/menu/VisualInformers.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double NEAR = 200;  // to the screen
constexpr int MARKER_ICON = 1;

constexpr int MANY = 12, FEW = 9;  // buttons in view
constexpr double SMALL = 2. / 3;

// How far a button goes from its machine rather than hide another one, and rather than take the finger that is meant for it
constexpr double FAR = 80, FARTHER = 240;

bool isSettled(const Machine& machine) { return !machine.isQueued4Removal && !machine.canBRolledBack; }

/// The selected machine has its offers on its panel; one that grows in a window offers only to finish its setup.
uint32_t findOffers(const Machine& machine) {
    if (MenuCommandsPerformer::self && MenuCommandsPerformer::self->selectedMachine() == &machine) return 0;
    if (machine.isNewUpgradeSystem) return machine.hasSomething2DefineBeforeItCanWork ? uint32_t(QUICK_SELECT) : 0;
    return machine.getPossibleActionFlagsNow();
}

/// How far above or below the middle of a taken place a button has to stay. The corners are rounded off, so that one which
/// passes by glides around.
double findClearance(const Rect& taken, double x, double reach) {
    const double aside = std::abs(x - taken.center().x) / (taken.width() / 2 + reach);
    if (aside >= 1) return 0;
    const double squared = aside * aside, toTheFourth = squared * squared;
    return (taken.height() / 2 + reach) * std::sqrt(std::sqrt(std::sqrt(1 - toTheFourth * toTheFourth)));
}

bool isInTheWay(const Rect& taken, Point at, double reach) {
    const double apart = std::abs(at.y - taken.center().y);
    return apart < taken.height() / 2 + reach && apart < findClearance(taken, at.x, reach) - .01;
}
}  // namespace

MomentaryButtonsController::MomentaryButtonsController(World& world) : world_(world) {}
MomentaryButtonsController::~MomentaryButtonsController() = default;

void MomentaryButtonsController::clear() {
    Routines::takeOffDisplay(informers_);
    Routines::takeOffDisplay(markers_);
    seenSlots_.clear();
    keptFree_.clear();
}

void MomentaryButtonsController::doStep(double realMoment, double seconds) {
    if (untilSlotsAreForgotten_.isDue(realMoment)) seenSlots_.clear();
    if (betweenUpdates_.isDue(realMoment)) updateInformersOnObjects();
    Routines::takeOffDisplay(informers_, [](const auto& one) { return !isSettled(*one.associatedMachine); });
    takenPlaces_ = keptFree_;
    if (MenuController::menu)
        for (const Rect& gauge : MenuController::menu->gauges().findAreas(world_.visualization->getTopLayer()))
            takenPlaces_.push_back({gauge});
    placeMarkers();
    const VisibleWorld& view = *world_.visualization;
    const Rect& screen = view.screenRectInWorld;
    const Rect near = Routines::addFrameAroundRect(screen, NEAR);
    if (std::exchange(sight_, screen) != screen) sendBack();
    std::vector<SomethingNewInformer*> travellers;
    for (const Ref<SomethingNewInformer>& informer : informers_) {
        Machine& machine = *informer->associatedMachine;  // a row stays while its machines come and go
        const bool isInView =
            machine.getBoundsOfBiggestPart().meets(screen) || (machine.figureRect + machine.position()).meets(screen);
        informer->setVisible(machine.placeInButtonRow ? near.contains(informer->findPlace()) : isInView);
        if (!informer->visible()) continue;
        const Point before = informer->position() - Point{0, informer->detour};
        informer->step(seconds);
        if (Routines::isDistBetweenPointsSmallerThan(before, informer->position(), .01))
            takeFreePlace(*informer);
        else
            travellers.push_back(informer);
    }
    for (SomethingNewInformer* informer : travellers) {  // they make way for those that stand
        informer->detour = 0;
        takeFreePlace(*informer);
    }
}

void MomentaryButtonsController::sendBack() {
    for (const Ref<SomethingNewInformer>& informer : informers_)
        informer->setY(informer->y() - std::exchange(informer->detour, 0));
}

void MomentaryButtonsController::takeFreePlace(SomethingNewInformer& informer) {
    informer.detour = takeFreePlace(informer, informer.getReach(), informer.associatedMachine, informer.detour);
}

/// No button covers another: a later one gives way up or down, whichever is shorter and keeps it on the screen. Machines
/// are spared as far as there is room. The way that it has made before is kept while it leads to a free place, or the
/// button would leap away from under a finger.
double MomentaryButtonsController::takeFreePlace(DisplayObject& button, double reach, const Machine* owner,
                                                 double before) {
    placesInColumn_.clear();
    for (const Place& one : takenPlaces_)
        if (std::abs(button.x() - one.area.center().x) < one.area.width() / 2 + reach && (!owner || one.face != owner))
            placesInColumn_.push_back(one);
    const auto giveWay = [&](double direction, double detour) {
        for (Point at = button.position();;) {
            const auto other = std::ranges::find_if(placesInColumn_, [&](const Place& one) {
                return one.detour >= detour && isInTheWay(one.area, at, reach);
            });
            if (other == placesInColumn_.end()) return at.y;
            at.y = other->area.center().y + direction * findClearance(other->area, at.x, reach);
        }
    };
    const auto findPlace = [&](double detour) {
        const double above = giveWay(-1, detour);
        if (above == button.y()) return above;
        const Rect& screen = world_.visualization->screenRectWoMenuInWorld;
        const double below = giveWay(1, detour);
        const bool isAboveBetter = above - reach >= screen.top &&
                                   (button.y() - above <= below - button.y() + 1 || below + reach > screen.bottom);
        return isAboveBetter ? above : below;
    };
    const bool isKept =
        before != 0 && std::ranges::none_of(placesInColumn_, [&](const Place& one) {
            return one.detour > std::abs(before) && isInTheWay(one.area, button.position() + Point{0, before}, reach);
        });
    double way = before;
    for (const double detour : {FAR, FARTHER, double(INFINITY)}) {
        if (isKept) break;
        way = findPlace(detour) - button.y();
        if (std::abs(way) < detour) break;
    }
    button.setY(button.y() + way);
    takenPlaces_.push_back({Rect::at(button.x() - reach, button.y() - reach, 2 * reach, 2 * reach)});
    return way;
}

void MomentaryButtonsController::updateInformersOnObjects() {
    const VisibleWorld& view = *world_.visualization;
    Rect near = Routines::addFrameAroundRect(view.screenRectInWorld, NEAR);
    near.top += NEAR;  // machines rise from their position

    std::vector<bool> isServed(size_t(world_.objects.size()));
    Routines::takeOffDisplay(informers_, [&](SomethingNewInformer& informer) {
        const Machine& machine = *informer.associatedMachine;
        if (!isSettled(machine)) return true;
        isServed[size_t(machine.arId)] = true;
        if (!near.contains(machine.position()) && !near.contains(informer.position())) return false;
        const uint32_t offers = findOffers(machine);
        informer.showOffers(offers);
        return offers == 0 && !machine.isNewUpgradeSystem;
    });

    std::vector<Ref<SomethingNewInformer>> crowded;
    for (Machine* machine : world_.objects) {
        if (isServed[size_t(machine->arId)] || !isSettled(*machine) || !near.contains(machine->position())) continue;
        const uint32_t offers = findOffers(*machine);
        if (machine->isNewUpgradeSystem ? !deservesLevelButton(*machine) : offers == 0) continue;
        const Ref<SomethingNewInformer> informer = view.getTopLayer()->add(make<SomethingNewInformer>(*machine));
        informer->showOffers(offers);
        informer->step(0);
        informers_.push_back(informer);
        if (machine->crowdsWithItsLike) crowded.push_back(informer);
    }
    if (crowded.size() > 1) VisButtonsLocController(view.screenSize()).updateInformersCoords2AvoidOverlapping(crowded);
    makeRoom();
    updateMarkers();
}

/// Many buttons are small ones, and none hides the speed of a wheel, another figure or the face of another machine.
void MomentaryButtonsController::makeRoom() {
    const VisibleWorld& view = *world_.visualization;
    const auto isSeen = [&](const Ref<SomethingNewInformer>& one) {
        return view.screenRectInWorld.contains(one->position());
    };
    isCrowded_ = std::ranges::count_if(informers_, isSeen) > (isCrowded_ ? FEW : MANY);
    for (const Ref<SomethingNewInformer>& informer : informers_) informer->size = isCrowded_ ? SMALL : 1;
    if (const int count = int(world_.objects.size()); std::exchange(machineCount_, count) != count) sendBack();

    keptFree_.clear();
    for (const Ref<DisplayObject>& label : view.getTopLayer()->children())
        if (is<const RpmInformer>(label) && label->visible())
            keptFree_.push_back({label->boundsIn(view.getTopLayer())});
    for (const Machine* machine : world_.objects) {
        if (!machine->figureRect.isEmpty()) keptFree_.push_back({machine->figureRect + machine->position()});
        if (machine->isMovingInAnimation || is<const PlannedMachineSlot>(machine) || is<const Cogwheel>(machine))
            continue;
        const Rect face = Routines::scaleRect(machine->eftRect, machine->objScaleX, 1) + machine->position();
        if (view.screenRectInWorld.meets(face))
            keptFree_.push_back({face, machine->hearsTouches() ? FARTHER : FAR, machine});
    }
}

/// Not while its first level is far out of reach.
bool MomentaryButtonsController::deservesLevelButton(const Machine& machine) const {
    const bool isTooPoor = machine.upgradeLevel == 0 && world_.money < .1 * machine.getNextUpgradePrice();
    return world_.upgradeButtonsMode != World::NO_UPGRADE_BUTTONS &&
           (!isTooPoor || machine.hasSomething2DefineBeforeItCanWork);
}

InterfaceButton* MomentaryButtonsController::findButtonOnMachine(const Machine* machine,
                                                                 std::string_view subCode) const {
    for (const Ref<SomethingNewInformer>& informer : informers_)
        if (informer->associatedMachine == machine)
            return informer->visible() ? informer->findButtonWithSubCode(subCode) : nullptr;
    return nullptr;
}

bool MomentaryButtonsController::hasButtonNear(Point place) const {
    constexpr double HALF_A_FINGER = 15;
    return std::ranges::any_of(informers_, [place](const Ref<SomethingNewInformer>& one) {
        return one->visible() &&
               Routines::isDistBetweenPointsSmallerThan(one->position(), place, one->getReach() + HALF_A_FINGER);
    });
}

// ---- markers -------------------------------------------------------------------------------------------------------

void MomentaryButtonsController::updateMarkers() {
    VisibleWorld& view = *world_.visualization;
    std::erase_if(seenSlots_, [](const Machine* slot) { return slot->isQueued4Removal; });
    std::vector<Machine*> unmarked;
    for (Machine* machine : world_.objects) {
        const PlannedMachineSlot* slot = as<PlannedMachineSlot>(machine);
        if (!slot || !isSettled(*slot) || !slot->canBPurchased() ||
            std::ranges::count(seenSlots_, machine, &Ref<Machine>::get) > 0)
            continue;
        if (view.screenRectInWorld.contains(slot->position()))
            seenSlots_.push_back(machine);
        else
            unmarked.push_back(machine);
    }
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

/// One is enough for a direction.
void MomentaryButtonsController::placeMarkers() {
    const VisibleWorld& view = *world_.visualization;
    const double radius = InterfaceButton::RADIUS / view.zoom();
    for (size_t i = 0; i < markers_.size(); ++i) {
        InterfaceButton& marker = *markers_[i];
        marker.setScale(1 / view.zoom());
        marker.moveTo(
            Routines::keepInsideRect(marker.associatedMachine()->position(), view.screenRectWoMenuInWorld, radius));
        marker.setVisible(std::none_of(markers_.begin(), markers_.begin() + i, [&](const InterfaceButton* other) {
            return other->visible() &&
                   Routines::isDistBetweenPointsSmallerThan(other->position(), marker.position(), 2 * radius);
        }));
        if (marker.visible()) takeFreePlace(marker, radius);
    }
}
