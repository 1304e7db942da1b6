#include "ingame/newcore/descendants/machines/islands/IslandEngine.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/FloatingIsland.h"
#include "ingame/newcore/descendants/machines/islands/SideCW.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<IslandEngine> islandEngine("IslandEngine");

IslandEngine::IslandEngine() {
    layersIds = {4, 5};
    numRequiredBasements = 1;
}

double IslandEngine::speed() const { return CogEngine::speed() * FloatingIsland::getBoostUnder(*this); }

void IslandEngine::insideInitVisuals() {
    CogEngine::insideInitVisuals();
    blurredRotor_->setAlpha(.4);  // a rich island has ten of them, one over the other
    Routines::buildImageFromTexture(Assets::TEX_CENTRALCOGENGINE, addDistributedSprite());
}

void IslandEngine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    const double radius = radiuses[0];
    const auto rim = [this](ConnectionType type, PinType side, double reach) {
        makeRimPin(type, side, reach, reach)->isBasementWhenConnected = false;  // it needs the rock
    };
    rim(CONN_COGSTOOTHCONNECTION, TYPE_BOTH, radius);
    rim(CONN_COGSTOOTHCONNECTION, TYPE_ACCEPTOR, 15);
    makeFootPin({}, CONN_ISLANDBODY)->canHaveOnly1Connection = true;
    rim(CONN_ISLENGINEPOINT, TYPE_DONOR, radius);
}

/// The bank's wheel comes first. The slower the ring that it turns, the more all others gear it up on the way there.
double IslandEngine::rateSeat(const ConnectorPin& seat) const {
    const auto* const wheel = myFactory->find<SideCW>();
    const auto* const first = wheel ? wheel->findConnectedObjectOfType<IslandEngine>() : nullptr;
    if (!first) return seat.host == wheel ? 1 : NO_SEAT;
    const bool isGearedUp = seat.host->parentMechSystem == first->parentMechSystem;
    return isGearedUp ? std::abs(seat.inCoef * first->coefFromSystem / seat.host->coefFromSystem) : NO_SEAT;
}

/// Beside one that the others have geared up so far, another engine would hardly be felt.
std::string IslandEngine::warnNeighbour(const Machine& machine) const {
    constexpr double FAST = 20;
    if (!is<const IslandEngine>(&machine)) return "";
    const bool hasSlower = std::ranges::any_of(myFactory->findAll<IslandEngine>(), [this](const IslandEngine* other) {
        return other->parentMechSystem == parentMechSystem &&
               FAST * std::abs(other->coefFromSystem) < std::abs(coefFromSystem);
    });
    return hasSlower ? say("But it does more beside the slowest engine") : "";
}
