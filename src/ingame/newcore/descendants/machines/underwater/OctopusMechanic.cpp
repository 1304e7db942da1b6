#include "ingame/newcore/descendants/machines/underwater/OctopusMechanic.h"

#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/underwater/RotatingTentacle.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/TentacleVis.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<OctopusMechanic> octopusMechanic("OctopusMechanic");

static const UpgradeRule OCTOPUS_POWER{
    .paramName = "Rotation power",
    .paramExpl = "Rotation power",
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 5},
    .simpleStep = [](double power, int, int) { return power + .5; },
    .nodeStep = [](double power, int) { return power * 1.5; },
};
static const UpgradeRule NUMBER_OF_TENTACLES{
    .paramName = "Tentacles number",
    .paramExpl = "Tentacles number",
    .startValue = 2,
    .nodes = {NodeFunctionParams::SQUARE},
    .simpleStep = [](double number, int, int) { return number; },
    .nodeStep = [](double number, int) { return number + 1; },
};

/// Where tentacles grow, and where each drifts while it has nothing to do: far enough apart for a finger to pick one.
static constexpr struct TentaclePlace {
    Point root, rest;
} TENTACLE_PLACES[] = {{{-119, -7}, {-215, -135}}, {{-16, 82}, {150, 125}},    {{-152, 51}, {-300, 35}},
                       {{-85, 60}, {-205, 150}},   {{-85, -10}, {-105, -185}}, {{-52, 51}, {-60, 190}},
                       {{-108, 37}, {-285, -60}},  {{-58, 22}, {55, 175}}};

OctopusMechanic::OctopusMechanic()
    : paramRotPower(*this, OCTOPUS_POWER), paramNumTentacles(*this, NUMBER_OF_TENTACLES) {
    ownOmega = 1;
    isReflectionButtonNeeded = omitStateChangeFunction = isNewUpgradeSystem = true;
    unModifiedPoint4MomentaryButtons = {0, -135};
    initLongTapController({-111, -87, 164, 93});
}

OctopusMechanic::~OctopusMechanic() = default;

void OctopusMechanic::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(numFreeTentacles_);
}

void OctopusMechanic::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    numFreeTentacles_ = std::clamp(from.whole(), 0, toWhole(paramNumTentacles.value()));
}

void OctopusMechanic::afterLoadProcessing() {
    Machine::afterLoadProcessing();
    Routines::takeOffDisplay(tentacleVisuals_);  // only now is it known which roots the links have taken
    growFreeTentacles();
}

void OctopusMechanic::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION);
}

void OctopusMechanic::modParamsFromUpgradeLevel(int levels) {
    const double before = paramNumTentacles.getValue4Level(upgradeLevel - levels);
    numFreeTentacles_ += toWhole(paramNumTentacles.value() - before);
    growFreeTentacles();
    game().react2NewActions(*this);
}

std::string OctopusMechanic::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(),
                      say("Tentacles: ") + std::to_string(numFreeTentacles_ + int(findConnectedTentacles().size())),
                      buildOwnRPMInfo(), buildBoostInfo()});
}

// ---- tentacles -----------------------------------------------------------------------------------------------------

std::vector<RotatingTentacle*> OctopusMechanic::findConnectedTentacles() const {
    std::vector<RotatingTentacle*> found;
    for (Connection* link : outgoingConnections())
        if (auto* tentacle = as<RotatingTentacle>(link)) found.push_back(tentacle);
    return found;
}

void OctopusMechanic::addFreeTentacle(Point root, Point tip) {
    ++numFreeTentacles_;
    tentacleVisuals_.push_back(add(make<TentacleVis>(root, tip)));
    initBorderRect();
}

void OctopusMechanic::growFreeTentacles() {
    const std::vector<RotatingTentacle*> connected = findConnectedTentacles();
    const auto countAt = [&](const TentaclePlace& place) {
        const auto isThere = [&](Point root) { return Routines::isDistBetweenPointsSmallerThan(root, place.root, 1); };
        return std::ranges::count_if(tentacleVisuals_, isThere, [](const auto& free) { return free->position(); }) +
               std::ranges::count_if(connected, isThere, &RotatingTentacle::getRoot);
    };
    while (std::ssize(tentacleVisuals_) < numFreeTentacles_) {
        const TentaclePlace& place = *std::ranges::min_element(TENTACLE_PLACES, {}, countAt);
        const Point reach = Routines::rotatePointByAngle(place.rest - place.root, .3 * double(countAt(place)));
        tentacleVisuals_.push_back(add(make<TentacleVis>(place.root, place.root + reach)));
    }
    initBorderRect();
}

void OctopusMechanic::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (!game().isModifyingObjects()) {
        for (int number = 0; const RotatingTentacle* link : findConnectedTentacles())
            createVisButton({73, "dragExistingTentacleConnection", link->getTip(),
                             "Drag the tentacle to modify this connection", true, number++});
        for (int number = 0; const TentacleVis* free : tentacleVisuals_)
            createVisButton({72, "dragFreeTentacle", free->getEndCoords(),
                             "Drag the tentacle to connect with the cogwheel", true, number++});
    }
    createVisButton({Icon::HANDLE, "dragEntireObjectGroup", {}, "Drag the octopus", true});
}

class TentacleDragActor : public LooseEndActor {
    OctopusMechanic& octopus() const { return host<OctopusMechanic>(); }

    void take(const InterfaceButton& button) override {
        RotatingTentacle* link = nullptr;
        if (button.subTxtCode == "dragFreeTentacle") {
            if (button.intCode < octopus().numFreeTentacles_)
                held_ = octopus().tentacleVisuals_[size_t(button.intCode)];
        } else if ((link = octopus().findOutgoingConnectionOfType<RotatingTentacle>(button.intCode))) {
            held_ = standIn_ = octopus().add(make<TentacleVis>(link->getRoot(), link->getTip()));
        }
        if (held_) takeEnd(CONN_TENTACLE, 30, {held_->x(), held_->y()}, link);
    }

    bool isIntact() const override { return held_ && LooseEndActor::isIntact(); }

    void lead(Point to) override {
        held_->setEndCoords(octopus().mirrored(to - octopus().position()));
        held_->updateState();
    }

    void onEnded(Outcome outcome) override {
        std::vector<Ref<TentacleVis>>& free = octopus().tentacleVisuals_;
        if (standIn_) {
            standIn_->removeFromParent();
            if (outcome == PUT_BACK) return;
            held_ = free.back();  // the free tentacle that the link has just become
            held_->setEndCoords(standIn_->getEndCoords());
        }
        if (outcome == PUT_BACK && held_) lead(home());
        if (outcome == LINKED) {
            Routines::takeOffDisplay(free, [this](const TentacleVis& one) { return &one == held_; });
            --octopus().numFreeTentacles_;
        }
        octopus().initBorderRect();
    }

    Ref<TentacleVis> held_;
    Ref<TentacleVis> standIn_;  // in place of a link, which is asleep and hidden until the drop
};
static const RegisteredActor<TentacleDragActor> leadsFreeTentacle("dragFreeTentacle"),
    leadsBusyTentacle("dragExistingTentacleConnection");

// ---- looks ---------------------------------------------------------------------------------------------------------

void OctopusMechanic::insideInitVisuals() {
    Sways::of(*this).swing(Routines::buildImageFromTexture(Assets::DPW_OCTOPUSBODY, this), Property::ScaleY, -.02, .02,
                           5);
    growFreeTentacles();
}

void OctopusMechanic::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    for (TentacleVis* free : tentacleVisuals_) free->updateState();
}
