/*
 * Puts labels over machines that have a point for one, and lets them follow. A step first drops
 * the labels of removed machines, then scans for unlabelled ones if that is due, and at last moves
 * each label. The text is refreshed just for labels in view at a sufficient zoom; the others are
 * hidden but kept.
 */
#include "ingame/newcore/controllers/hands/InformersLayerController.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/gui/RpmInformer.h"
#include "service/display.h"

static constexpr double LEGIBLE_ABOVE_ZOOM = .45;

InformersLayerController::InformersLayerController(const World& world) : world_(world) {}
InformersLayerController::~InformersLayerController() = default;

void InformersLayerController::doStep(double realMoment) {
    if (!world_.viewSettings.areSpeedLabelsShown) return clearVisualizations();
    Routines::takeOffDisplay(labels_, [](const auto& label) { return label.associatedMachine->isQueued4Removal; });
    if (betweenScans_.isDue(realMoment)) showRPMInformers();
    const VisibleWorld& view = *world_.visualization;
    for (const Ref<RpmInformer>& label : labels_) {
        label->followMachine();
        if (view.zoom() > LEGIBLE_ABOVE_ZOOM && view.screenRectWithFieldsInWorld.contains(label->position()))
            label->updateInfo();
        else
            label->setVisible(false);
    }
}

void InformersLayerController::showRPMInformers() {
    // Flags are indexed by arId, so a label whose machine has left the world must be gone by now;
    // doStep() drops those first.
    std::vector<bool> hasLabel(size_t(world_.objects.size()));
    for (const Ref<RpmInformer>& label : labels_) hasLabel[size_t(label->associatedMachine->arId)] = true;
    for (Machine* machine : world_.objects)
        if (machine->point4RPMInformer && !machine->canBRolledBack && !hasLabel[size_t(machine->arId)])
            world_.visualization->getTopLayer()->addAt(labels_.emplace_back(make<RpmInformer>(*machine)), 0);
}

void InformersLayerController::clearVisualizations() {
    Routines::takeOffDisplay(labels_);
    // Without this, labels that are switched on again could wait out the rest of the interval.
    betweenScans_.makeDue();
}
