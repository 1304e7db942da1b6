#include "ingame/newcore/service/rotation/MechaSystem.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"

static constexpr double STEEPEST_GEARING = 1e60;  // beyond it, speeds would overflow

void MechaSystem::registerObjectWithCoef(ProcessorOfItems* member, double coefFromSystem, double coef2System) {
    elements_.push_back(member);
    member->parentMechSystem = this;
    member->coefFromSystem = coefFromSystem;
    member->coef2System = coef2System;
}

/// `reach`: gets each one that meshes with it, its speed for one of the member's, and the link, if that is made already.
static void walkMeshes(const ProcessorOfItems& member, const std::vector<MechaSystem::Mesh>& planned,
                       const auto& reach) {
    const auto pass = [&](const Connection* link, double ratio) {
        ProcessorOfItems* const next = link->findOtherObject(&member);
        if (link->isMechanical && !link->isSleeping() && next && next->mustBElementOfSystem) reach(next, ratio, link);
    };
    for (const Connection* link : member.outgoingConnections()) pass(link, link->coef);
    for (const auto& [from, to, ratio] : planned)
        if (from == &member) reach(to, ratio, nullptr);
    for (const Connection* link : member.incomingConnections()) pass(link, 1 / link->coef);
    for (const auto& [from, to, ratio] : planned)
        if (to == &member) reach(from, 1 / ratio, nullptr);
}

std::vector<Ref<MechaSystem>> MechaSystem::build(const std::vector<ProcessorOfItems*>& members, double moment) {
    for (ProcessorOfItems* member : members) {
        member->react2SystemChange(nullptr);
        member->parentMechSystem = nullptr;
    }
    std::vector<Ref<MechaSystem>> systems;
    for (ProcessorOfItems* seed : members) {
        if (seed->parentMechSystem) continue;
        MechaSystem* system = systems.emplace_back(make<MechaSystem>(moment)).get();
        system->registerObjectWithCoef(seed, 1, 1);
        for (size_t i = 0; i < system->elements_.size(); ++i) {  // it grows while it is walked
            const ProcessorOfItems* member = system->elements_[i];
            walkMeshes(*member, {}, [&](ProcessorOfItems* next, double ratio, const Connection* link) {
                const double gearing = std::abs(member->coefFromSystem * ratio);
                const bool canTurn = gearing > 1 / STEEPEST_GEARING && gearing < STEEPEST_GEARING;
                if (!canTurn || next->parentMechSystem) return;
                system->registerObjectWithCoef(next, member->coefFromSystem * ratio, member->coef2System / ratio);
                next->react2SystemChange(link);
            });
        }
        system->initOmegaFromComponentsOmegas();
    }
    return systems;
}

/// Whether it turns something beside its own system.
static bool hasLoad(const ProcessorOfItems& member) {
    return std::ranges::any_of(member.outgoingConnections(), [](const Connection* link) {
        return !link->isMechanical && !link->isOnlyDecorative && !link->isSleeping();
    });
}

// Its members are walked from the same one and in the same order as in `build`: in a ring of cogs that are at odds, it is
// the shortest way that counts.
bool MechaSystem::wouldBrake(const ProcessorOfItems& neighbour, const std::vector<Mesh>& planned) {
    struct Geared {
        const ProcessorOfItems* member;
        double speed;
    };
    const Machine* first = nullptr;
    for (const Machine* one : neighbour.world().objects)
        if (!first && one->parentMechSystem == neighbour.parentMechSystem) first = one;
    const auto findSpeeds = [first](const std::vector<Mesh>& more) {
        std::vector<Geared> all{{first, 1}};
        double drive = 0;
        for (size_t i = 0; i < all.size(); ++i) {  // it grows while it is walked
            const auto [member, speed] = all[i];
            walkMeshes(*member, more,
                       [&all, speed = speed](const ProcessorOfItems* next, double ratio, const Connection*) {
                           if (!std::ranges::count(all, next, &Geared::member)) all.push_back({next, speed * ratio});
                       });
            drive += std::abs(member->ownOmega * member->getOmegaCoefFromParams() / speed);
        }
        for (Geared& one : all) one.speed = std::abs(one.speed * drive);
        return all;
    };
    const std::vector<Geared> then = findSpeeds(planned);
    return std::ranges::any_of(findSpeeds({}), [&then](const Geared& now) {
        return hasLoad(*now.member) && std::ranges::find(then, now.member, &Geared::member)->speed < .9 * now.speed;
    });
}

void MechaSystem::calcStateInMoment(double moment) {
    newOmegaDamper.processNewTime(moment);
    phi_ += newOmegaDamper.phi2Self;
}

void MechaSystem::initOmegaFromComponentsOmegas() {
    const auto mean = [this](double NewOmegaDampfer::*value) {
        double sum = 0;
        for (const ProcessorOfItems* member : elements_) sum += member->newOmegaDamper.*value * member->coef2System;
        return sum / double(elements_.size());
    };
    for (double NewOmegaDampfer::*value :
         {&NewOmegaDampfer::omega2TransmitThisStep, &NewOmegaDampfer::phi2TransmitThisStep,
          &NewOmegaDampfer::phiTotAtImpulse, &NewOmegaDampfer::omega0AtImpulse})
        newOmegaDamper.*value = mean(value);
}

// The cog that meshes through one of its smaller rings lies beneath the other one.
void MechaSystem::arrangeCogsLayersInOrderOfConnections() {
    const auto arrange = [this](const Connection* link) {
        ProcessorOfItems *from = link->obFrom, *to = link->obTo;
        if (to->parentMechSystem != this) return false;
        const ConnectorPin *out = from->findMeshingPin(), *in = to->findMeshingPin();
        const double ratio = std::abs(link->coef), ofLargest = (out ? out->outCoef : 1) * (in ? in->inCoef : 1);
        if (std::abs(ratio - ofLargest) <= .001) return false;
        return ratio < ofLargest ? from->world().putFirstObjectsHigher(to, from)
                                 : from->world().putFirstObjectsHigher(from, to);
    };
    bool hasChanged = true;
    for (size_t pass = 0; pass < elements_.size() && hasChanged; ++pass) {
        hasChanged = false;
        for (const ProcessorOfItems* member : elements_)
            for (const Connection* link : member->outgoingConnections()) hasChanged |= arrange(link);
    }
}
