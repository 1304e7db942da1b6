/*
 * Moves ore from a deposit to a drill at the pace of the drill's rotation, and shows it as
 * platforms that climb in a loop. `calcStateInMoment` hands over the ore and sums up the rotation;
 * the visuals derive each platform's place from that sum. Once the deposit is empty, it is
 * removed.
 */
#include "ingame/newcore/descendants/connectors/underwater/ResourceElevator.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/shared/ContainerOfResources.h"
#include "ingame/newcore/visuals/BasicMachineVisual.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ResourceElevator> resourceElevator("ResourceElevator");

class ResourceElevator::OreElevatorPlatform : public BasicMachineVisual {
public:
    double phase = 0;  ///< the share of its way that it has climbed

    OreElevatorPlatform() {
        Routines::buildImageFromTexture(Assets::DPW_ORE_MINED, this, 0, -5, BOTTOM_CENTER);
        for (double side : {-1, 1})
            createImageModifier(Routines::buildImageFromTexture(Assets::DPW_COG_TINY, this, side * 45, -3).get(), 2)
                ->modNodeProperty(1, Property::Rotation, side * 2 * PI);
        Routines::buildImageFromTexture(Assets::DPW_SHELF_MINE, this, 0, 0, BOTTOM_CENTER);
        runAnimations(ImageModifier::FOREVER);
        setVisible(false);  // until it has been to the bottom
    }
};

ResourceElevator::ResourceElevator() {
    layersIds = {2};
    touchable = false;
}

// Defined here, where the platform class is complete; the header only declares it.
ResourceElevator::~ResourceElevator() = default;

bool ResourceElevator::suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const {
    return as<const ContainerOfResources>(&source) && as<const ResourceConsumer>(&target);
}

void ResourceElevator::calcStateInMoment(double ingameMoment) {
    // Passes over the step of `Connection`, since this link delivers ore and not rotation.
    BasicGameObject::calcStateInMoment(ingameMoment);
    const Ref<ContainerOfResources> deposit = as<ContainerOfResources>(obFrom);
    const Ref<ResourceConsumer> drill = as<ResourceConsumer>(obTo);
    // A negative product counts as 0, so the lift does not run backwards.
    phiGeneratedByThisFrame = std::max(0., drill->phiGeneratedByThisFrame * coef);
    totalPhiGeneratedByLifetime += phiGeneratedByThisFrame;
    drill->receiveResource(deposit->take(phiGeneratedByThisFrame), deposit->oreType);
    if (deposit->storedResources > 0) return;
    // The drill hears of it before the deposit's removal begins.
    drill->react2SpentSource();
    deposit->prepare4Removal();
}

void ResourceElevator::initVisuals() {
    for (int i = 0; i < 5; ++i) platforms_.push_back(add(make<OreElevatorPlatform>()));
}

void ResourceElevator::actualizeVisualsFromCurrentPhaseAndState() {
    const Point bottom = obFrom->position() - Point{0, 120}, way = obTo->position() - bottom;
    double turns = totalPhiGeneratedByLifetime / (2 * PI);
    for (OreElevatorPlatform* platform : platforms_) {
        const double share = turns - std::floor(turns);
        // The share falls when a platform starts again from the bottom, say from .95 to .05. Until
        // then it stays hidden, so none appears half-way up at the start.
        if (std::exchange(platform->phase, share) > share) platform->setVisible(true);
        platform->moveTo(bottom + way * share - position());
        // Stepped by rotation and not by time, so the cogs stand still when the lift does.
        platform->doAnimStep(phiGeneratedByThisFrame);
        // Spreads them evenly: 2.5 turns give the shares .5, .7, .9, .1 and .3.
        turns += 1. / double(platforms_.size());
    }
}
