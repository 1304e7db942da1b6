// Which link a pair of pins becomes. Nothing else in the game chooses one by a connection type.
#include "ingame/newcore/service/placing/PossiblePosition.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Machine.h"
#include "service/plane.h"

namespace {
// The class of a link and the connection types of the giving pin that lead to it. `sign` goes into
// the coefficient of a connection between two machines; a joint is given no such coefficient, so
// there it has no effect.
struct LinkKind {
    ClassName type;
    std::vector<ConnectionType> madeBy;
    double sign = 1;
};

// Meshing cogs turn opposite ways, hence the -1: pins with the coefficients 1.5 and 2 give a link
// of -3. LINKS copies this entry and PLAIN, so both must be defined before it.
const LinkKind TEETH{"ToothConnector",
                     {CONN_COGSTOOTHCONNECTION, CONN_COGSTOOTHCONNECTIONFROMGEARBOX, CONN_COGSTOOTHCONNECTIONTOGEARBOX},
                     -1};
// Keeps the sense of turning, as `sign` stays 1. Besides its own types, it serves as the
// substitute for teeth that cannot mesh, see `findKind`.
const LinkKind PLAIN{
    "EmptyConnector",
    {CONN_ENERGY2ISLAND, CONN_ENERGYFROMISLAND, CONN_TOPISLANDBUILDINGS, CONN_TOPPRODISLANDBUILDING_0,
     CONN_TOPPRODISLANDBUILDING_1, CONN_TOPPRODISLANDBUILDING_2, CONN_ISLENGINEPOINT, CONN_RESOURCESOURCE}};

/// Pins of the other types only hold a machine in its place.
const LinkKind LINKS[] = {
    TEETH,
    PLAIN,
    {"SmallConnection2Cog", {CONN_SMALLEENGINE2COG, CONN_COG2GGEARBOXCONNECTION}},
    {"DistantFieldConnection2Cog", {CONN_DISTANTFIELD, CONN_DISTANTFIELD2}},
    {"HammerHit", {CONN_HAMMERHIT}},
    {"PusherConnector", {CONN_COG2HAMMER}},
    {"RotatingTentacle", {CONN_TENTACLE}},
    {"JustPosition",
     {CONN_JUSTPOSITION, CONN_JUSTPOSITION2, CONN_JUSTPOSITION3, CONN_JUSTPOSITION4, CONN_JUSTPOSITION5,
      CONN_JUSTPOSITION6, CONN_JUSTPOSITION7, CONN_JUSTPOSITION7EXTENDED, CONN_JUSTPOSITION8, CONN_JUSTPOSITION9,
      CONN_ROOMFLOOR, CONN_BASEMENT4BUILDINS, CONN_BLDG_VERT, CONN_BLDG_TOWER, CONN_BLDG_BALCONY, CONN_BALCONYFLOOR,
      CONN_WAGONBOOSTERPOSITION, CONN_OLDWAGON}},
    {"EmptyJoint", {CONN_JOINTMAKER, CONN_TAKINGITEMFROMROLLER, CONN_GIVINGITEM2ROLLER}},
    {"BlitzActionJoint", {CONN_BLITZJOINTMAKER}},
    {"ExpansionSlot", {CONN_EXPANSIONSLOT}},
    {"InwardExpansionSlot", {CONN_INWEXPANSIONSLOT}},
    {"ChainConnector", {CONN_COGSCHAINCONNECTION, CONN_COGOLDSCHAINCONNECTION}},
    {"ResourceSucker", {CONN_DEPOSIT_EXTRACTION_COAL}},
    {"ResourceBringer", {CONN_CAVERN_INSIDE}},
    {"CablewayCoalFeeder", {CONN_TRANSITION_COAL_2ENGINE}},
    {"MachineFuelBase", {CONN_COALFUELBASE}},
    {"AnotherChain", {CONN_MECHDRILL_POINT}},
    {"StomperAdjacency", {CONN_STOMPERJOINTBOOST}},
    {"AdjGlassConnection", {CONN_GLASSJOINTBOOST}},
    {"ClassicEngine2CogConnection", {CONN_OLDENGINE2COG}, -1},
    {"ClassicMachineBoostConnection", {CONN_CLASSICBOOST}},
    {"ClassicRailWay", {CONN_CLASSICRAIL}},
    {"ClassicSteamLine", {CONN_CLASSICSTEAM}},
    {"ClassicHammerHit", {CONN_CLAS_HAMMER_SLOT, CONN_OLDHAMMERHIT}},
    {"VaporCollectingConn", {CONN_VAPOR}},
    {"PortalAmplificationConn", {CONN_PORTALAMPLIFIER}},
    {"StandardBoosterConnection", {CONN_PUMPATTACHBOOSTER}},
    {"HammerBoostingConnection", {CONN_HAMMERELECTRICBOOST}},
    {"WagonBoostingConnection", {CONN_WAGONBOOST}},
    {"ProxyBuildingConnection", {CONN_PROXYBUILDINGCONNECTION}},
    {"FromShakerCrystalConn", {CONN_CONNFROMSHAKERCRYSTAL}},
    {"ExpansionBuildingConnection", {CONN_BUILDINGEXPANSIONBASE}},
    {"ConnFromSun2Planet", {CONN_SUN2PLANET}},
    {"ConnFromPropeller2Sun", {CONN_PROPELLER2SUN}},
    {"BellowsFlowConnection", {CONN_BELLOWS}},
    {"LightningConnection", {CONN_TUNDERCLOUD}},
    {"ResTransferFromBridge", {CONN_BRIDGEBUILDER, CONN_CABLEWAYFROMISLAND, CONN_CABLEWAYTOISLAND}},
    {"EmptyConnector2MechSystem", {CONN_ISLANDBODY}},
    {"TopIslAdjacency", {CONN_TOPISLANDBUILDINGJOINT}},
    {"OldRailwayConnection", {CONN_OLDMINESCHAIN}},
};

// Only the type of the giving pin is looked up; that of the taking pin plays no part. The first
// entry that lists the type wins, so a type entered twice would count only where it stands first.
const LinkKind* findKind(const ConnectorPin& from, const ConnectorPin& to) {
    const LinkKind* kind = std::ranges::find_if(
        LINKS, [&](const LinkKind& one) { return std::ranges::count(one.madeBy, from.connectionType) > 0; });
    // Not an error: such a pair is joined by position alone, and the caller makes no link for it.
    if (kind == std::end(LINKS)) return nullptr;
    // Teeth need a turning system on both sides. If either host stays out of such systems, the
    // pair gets a plain connection, without the reversed sign.
    const bool canMesh = from.host->mustBElementOfSystem && to.host->mustBElementOfSystem;
    // Names are compared, not addresses: LINKS holds a copy of TEETH, so `kind` would never equal
    // `&TEETH`.
    return kind->type.id == TEETH.type.id && !canMesh ? &PLAIN : kind;
}

/// Each argument at its own index; where both pins give one, that of the static pin counts.
std::vector<Arguments::Argument> findExtraArguments(const PinPair& pair, Point place) {
    std::vector<Arguments::Argument> all;
    // Grows the list up to the index and leaves the gaps as default arguments. Setting index 5 in
    // an empty list makes six entries, of which the first five are unset.
    const auto set = [&all](size_t index, double value) {
        all.resize(std::max(all.size(), index + 1));
        all[index] = value;
    };
    // The order matters: the static pin comes second and so overwrites what the moved pin gave at
    // the same index.
    for (const ConnectorPin* pin : {pair.movedPin.get(), pair.staticPin.get()})
        for (size_t i = 0; i < pin->additionalParamsAr.size(); ++i)
            if (pin->additionalParamsAr[i]) set(i, *pin->additionalParamsAr[i]);
    // Done after the loop, so these two replace whatever the pins gave at 5 and 6. The caller puts
    // five arguments in front, so they end up at 10 and 11.
    if (pair.movedPin->connectionType == CONN_TENTACLE) {  // it grips the cog where it was dropped
        set(5, 0);
        set(6, Routines::getAngleFromTo(pair.staticPin->host->position(), place));
    }
    return all;
}

// A joint gets the ids of both hosts and pins and, for each side, the share of the pin's line at
// which it works. The shares are measured where the pins are now, so what was moved must already
// stand in its final place.
Arguments findJointArguments(const ConnectorPin& from, const ConnectorPin& to) {
    // A coefficient of -1 means that the share is to be found from the geometry; another value is
    // passed on as it is.
    const auto where = [](double given, const ConnectorPin& pin, const ConnectorPin& other) {
        return given == -1 ? fractionTowards(pin, other) : given;
    };
    return {from.host->arId,
            from.host->objCodeId(),
            to.host->arId,
            to.host->objCodeId(),
            where(from.outCoef, from, to),
            where(to.inCoef, to, from),
            from.arId,
            to.arId};
}

// Makes the one link of a pair, or none if a pin is dead, a host has no class, or the type only
// holds a position. The direction comes from `findWay`, not from which pin was moved.
void createConnectionBetweenPinPair(const PinPair& pair, Point place) {
    const auto [source, target] = pair.findWay();
    const ConnectorPin &from = *source, &to = *target;
    if (!from.isAlive() || !to.isAlive()) return;
    if (!from.host->myClass || !to.host->myClass) return;  // holds the pins of a background, which takes no links
    const LinkKind* kind = findKind(from, to);
    if (!kind) return;

    // The kind of the class, not the pins, decides which set of arguments is built below.
    const ObjectClass* type = ObjectClass::find(kind->type);
    MainFactory& factory = *from.host->myFactory;
    if (type->kind == ObjectKind::Joint) {
        factory.createObjectOfClass(type, findJointArguments(from, to));
    } else if (from.hostMachine() && to.hostMachine()) {
        // Reached only if both hosts are machines; otherwise the pair is left without a link.
        std::vector<Arguments::Argument> all = findExtraArguments(pair, place);
        // These five come first, so each extra argument of a pin lands five places after its own
        // index.
        all.insert(all.begin(),
                   {from.host->arId, to.host->arId, from.outCoef * to.inCoef * kind->sign, from.arId, to.arId});
        factory.createObjectOfClass(type, Arguments(std::move(all)));
    }
}
}  // namespace

// Each pair is handled by itself: one that yields no link does not keep the others from theirs.
// All share `posPt`, the place from which a tentacle's grip is measured.
void PossiblePosition::createConnections() const {
    for (const PinPair& pair : allPairs()) createConnectionBetweenPinPair(pair, posPt);
}
