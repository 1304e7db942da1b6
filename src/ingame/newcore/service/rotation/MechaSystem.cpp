/*
 * Gathers processors joined by mechanical links into systems that turn as one. `build` clears the
 * old membership, walks the links from each member that is still free, and gives each one it
 * reaches its ratio to the first. The new system then takes over the mean motion of its members,
 * and `calcStateInMoment` advances it from there. `parentMechSystem` on the members also serves as
 * the mark that a member has been reached.
 */
#include "ingame/newcore/service/rotation/MechaSystem.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"

static constexpr double STEEPEST_GEARING = 1e60;  // beyond it, speeds would overflow

// The two coefficients are reciprocal: the system's speed times `coefFromSystem` is the member's,
// and `coef2System` leads back.
void MechaSystem::registerObjectWithCoef(ProcessorOfItems* member, double coefFromSystem, double coef2System) {
    elements_.push_back(member);
    member->parentMechSystem = this;
    member->coefFromSystem = coefFromSystem;
    member->coef2System = coef2System;
}

std::vector<Ref<MechaSystem>> MechaSystem::build(const std::vector<ProcessorOfItems*>& members, double moment) {
    // All are released before the first walk. A linked processor that still had an old system
    // would be taken for one already reached and left out.
    for (ProcessorOfItems* member : members) {
        member->react2SystemChange(nullptr);
        member->parentMechSystem = nullptr;
    }
    std::vector<Ref<MechaSystem>> systems;
    for (ProcessorOfItems* seed : members) {
        if (seed->parentMechSystem) continue;
        MechaSystem* system = systems.emplace_back(make<MechaSystem>(moment)).get();
        system->registerObjectWithCoef(seed, 1, 1);
        // Goes by index, as registering may move the list's storage. Neighbours are appended, so
        // the walk spreads outwards from the seed.
        for (size_t i = 0; i < system->elements_.size(); ++i) {  // it grows while it is walked
            const ProcessorOfItems* member = system->elements_[i];
            const auto reach = [&](const Connection* link, double ratio) {
                ProcessorOfItems* next = link->findOtherObject(member);
                // Also stops a ratio of 0, and the infinite one that it gives when walked
                // backwards.
                const double gearing = std::abs(member->coefFromSystem * ratio);
                const bool canTurn = gearing > 1 / STEEPEST_GEARING && gearing < STEEPEST_GEARING;
                if (!link->isMechanical || link->isSleeping() || !canTurn) return;
                // The first path to a member sets its ratio; a second link that closes a ring
                // changes nothing.
                if (!next || !next->mustBElementOfSystem || next->parentMechSystem) return;
                // From a member at 1, a link of -2 gives the next one -2 from the system and -.5
                // back to it.
                system->registerObjectWithCoef(next, member->coefFromSystem * ratio, member->coef2System / ratio);
                next->react2SystemChange(link);
            };
            for (const Connection* link : member->outgoingConnections()) reach(link, link->coef);
            // Walked against its direction, a link has the inverse ratio.
            for (const Connection* link : member->incomingConnections()) reach(link, 1 / link->coef);
        }
        system->initOmegaFromComponentsOmegas();
    }
    return systems;
}

void MechaSystem::calcStateInMoment(double moment) {
    newOmegaDamper.processNewTime(moment);
    phi_ += newOmegaDamper.phi2Self;
}

void MechaSystem::initOmegaFromComponentsOmegas() {
    const auto mean = [this](double NewOmegaDampfer::*value) {
        double sum = 0;
        // Brings each value into the system's units first. A seed at 10 and a member at -20 with
        // `coef2System` -.5 both count as 10; were the second at rest, the mean would be 5.
        for (const ProcessorOfItems* member : elements_) sum += member->newOmegaDamper.*value * member->coef2System;
        return sum / double(elements_.size());
    };
    for (double NewOmegaDampfer::*value :
         {&NewOmegaDampfer::omega2TransmitThisStep, &NewOmegaDampfer::phi2TransmitThisStep,
          &NewOmegaDampfer::phiTotAtImpulse, &NewOmegaDampfer::omega0AtImpulse})
        newOmegaDamper.*value = mean(value);
    // The engines' last push went with the old systems. Without one, all would stand still for a step, and the engines,
    // which push the way their train turns, could start it the other way.
    newOmegaDamper.receiveOmega(newOmegaDamper.omega2TransmitThisStep);
}

// The cog that meshes through one of its smaller rings lies beneath the other one.
void MechaSystem::arrangeCogsLayersInOrderOfConnections() {
    // Tells whether it changed the order. Links that lead out of this system are left alone.
    const auto arrange = [this](const Connection* link) {
        ProcessorOfItems *from = link->obFrom, *to = link->obTo;
        if (to->parentMechSystem != this) return false;
        const ConnectorPin *out = from->findMeshingPin(), *in = to->findMeshingPin();
        // What the link's ratio would be if both cogs meshed through the pins that
        // `findMeshingPin` gives; a cog without one counts as 1. A smaller ratio puts the taking
        // cog on top, a larger one the giving cog.
        const double ratio = std::abs(link->coef), ofLargest = (out ? out->outCoef : 1) * (in ? in->inCoef : 1);
        if (std::abs(ratio - ofLargest) <= .001) return false;
        return ratio < ofLargest ? from->world().putFirstObjectsHigher(to, from)
                                 : from->world().putFirstObjectsHigher(from, to);
    };
    bool hasChanged = true;
    // Lifting one cog can upset a pair already arranged, so passes repeat until nothing changes.
    // Their number is limited, so that a ring of contradictory demands also ends.
    for (size_t pass = 0; pass < elements_.size() && hasChanged; ++pass) {
        hasChanged = false;
        for (const ProcessorOfItems* member : elements_)
            for (const Connection* link : member->outgoingConnections()) hasChanged |= arrange(link);
    }
}
