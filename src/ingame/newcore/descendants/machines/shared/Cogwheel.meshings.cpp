// Cogs with several rings can mesh in several ways without moving. A button for each way lets the player change gear.
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "ingame/newcore/service/placing/GroupOfPossiblePositions.h"
#include "service/formatting.h"
#include "service/plane.h"

namespace {
GroupOfPossiblePositions findMeshings(Cogwheel& cog) {
    constexpr double REACH = 50;  // the footprint of a wheel ends a fifth of its radius before its teeth
    // A touching neighbour of radius 250 has its footprint begin 50 beyond this rim, so the frame
    // reaches wheels up to that size when they stand side by side.
    const Rect area = Routines::addFrameAroundRect(Rect::at(cog.x(), cog.y(), 1, 1), cog.radiuses[0] + REACH);
    const std::vector<Cogwheel*> around = cog.world().findIntersectingMachines<Cogwheel>(area, {&cog});
    std::vector<ConnectorPin*> own, others;
    for (const Ref<ConnectorPin>& pin : cog.connectionPins())
        if (pin->connectionType == CONN_COGSTOOTHCONNECTION) own.push_back(pin);
    // Pins of every type are gathered from the neighbours, whereas from the cog itself only the
    // tooth pins take part.
    for (const Cogwheel* other : around)
        others.insert(others.end(), other->connectionPins().begin(), other->connectionPins().end());
    return {cog.position(), {&cog}, own, {around.begin(), around.end()}, others};
}

bool isCurrent(const PinPair& meshing) {
    const ProcessorOfItems* cog = meshing.movedPin->host;
    const Connection* link = cog->findConnectionWithMachine(meshing.staticPin->host);
    if (!link) return false;
    // A link's coefficient runs from its source to its target, so the expected ratio depends on
    // which end this cog is. Signs are ignored in the comparison, and the tolerance absorbs
    // rounding.
    const double ratio =
        link->obFrom == cog ? meshing.gearRatio() : meshing.movedPin->inCoef * meshing.staticPin->outCoef;
    return std::abs(std::abs(link->coef) - ratio) <= .001;
}

struct CogAltConnectionActor : LongTapHandlingActor {
    void react2ButtonTouch(InterfaceButton& button) override {
        Cogwheel& cog = *as<Cogwheel>(button.associatedMachine());
        const GroupOfPossiblePositions meshings = findMeshings(cog);
        const size_t index = size_t(button.intCode);
        // The button carries only an index, and the list has been built anew since it was made. It
        // may have become shorter, or the chosen meshing may already be in force.
        if (index >= meshings.ppVec().size() || isCurrent(meshings.ppVec()[index])) return;
        const PossiblePosition& chosen = meshings.ppVec()[index];
        // Comes before the toothed links are collected, so that the old link to this neighbour is
        // not among those that may be woken again.
        cog.disconnectFromMachine(chosen.staticPin->host);
        // It lets go of all its neighbours, and takes back those that nothing else drives. The others could jam it.
        std::vector<Connection*> parted;
        for (const auto& links : {cog.incomingConnections(), cog.outgoingConnections()})
            std::ranges::copy_if(links, std::back_inserter(parted), &Connection::isToothed);
        // Sleeping links can still be restored, which the loop below does for some of them.
        for (Connection* link : parted) link->setSleeping(true);
        chosen.createConnections();
        for (Connection* link : parted) {
            // Needed on each pass, since waking one link can bring further neighbours into the
            // cog's system. If A and B mesh with each other, waking the link to A drives B as
            // well, and the link to B is then given up.
            cog.world().recalcMechSystems();
            const bool isDriven = link->findOtherObject(&cog)->parentMechSystem == cog.parentMechSystem;
            isDriven ? link->prepare4Removal() : link->setSleeping(false);
        }
        // The last pass may have woken or dropped a link after its own recalculation.
        cog.world().recalcMechSystems();
        Messages::notify({.caption = "connection ratio changed",
                          .text = Routines::ratio2String(chosen.gearRatio(), 5),
                          .milliseconds = 1500});
    }
};
const RegisteredActor<CogAltConnectionActor> changesMeshing("changeCogConnection");
}  // namespace

void Cogwheel::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    if (MenuCommandsPerformer::self && MenuCommandsPerformer::self->isModifyingObjects())
        return;  // the cog hangs in the air
    const GroupOfPossiblePositions meshings = findMeshings(*this);
    // The index counts every meshing, including the current one that gets no button, because the
    // actor looks it up in the same full list.
    for (size_t i = 0; i < meshings.ppVec().size(); ++i) {
        const PossiblePosition& meshing = meshings.ppVec()[i];
        if (isCurrent(meshing)) continue;
        const double own = meshing.movedPin->radius(), others = meshing.staticPin->radius();
        const Point at = (meshing.staticPin->host->position() - position()) * (others / (own + others));
        createVisButton({71, "changeCogConnection", mirrored(at), "Change cogs connection", false, int(i)});
    }
}
