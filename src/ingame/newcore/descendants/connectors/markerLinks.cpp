/*
 * Registers the marker links under their class names. None of them adds behaviour of its own; they
 * differ in the flags they pass to `LinkWith`, and all but the two expansion slots are decorative.
 */
#include "ingame/newcore/descendants/connectors/markerLinks.h"

#include "ingame/newcore/basics/registration.h"

static const Registered<JustPosition> justPosition("JustPosition");
static const Registered<SlotDependancyConnection> slotDependancyConnection("SlotDependancyConnection");
static const Registered<MachineFuelBase> machineFuelBase("MachineFuelBase");
static const Registered<ExpansionSlot> expansionSlot("ExpansionSlot");
static const Registered<InwardExpansionSlot> inwardExpansionSlot("InwardExpansionSlot");
static const Registered<OuterBuildingOfPit> outerBuildingOfPit("OuterBuildingOfPit");
static const Registered<DrillingAim> drillingAim("DrillingAim");
static const Registered<ServiceUpgradeConnector> serviceUpgradeConnector("ServiceUpgradeConnector");
static const Registered<BoostTransfer> boostTransfer("BoostTransfer");

// Only old saves hold these.
class TmpChainConnector : public LinkWith<DECORATIVE | UNDRAWN> {};
class ChainRemover : public LinkWith<DECORATIVE | UNDRAWN> {};
// Both classes are declared in this file alone, so the registered names are how the rest of the
// program can reach them.
static const Registered<TmpChainConnector> tmpChainConnector("TmpChainConnector");
static const Registered<ChainRemover> chainRemover("ChainRemover");
