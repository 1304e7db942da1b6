// Links that record that two things belong together. The machines at their ends read them.
#pragma once

#include "ingame/newcore/basics/Connection.h"

// Where things stand
class JustPosition : public LinkWith<DECORATIVE | UNDRAWN> {};  ///< does nothing but occupy two pins
class SlotDependancyConnection : public LinkWith<DECORATIVE> {
};  ///< its target, a planned slot, stays hidden until this link is gone
class MachineFuelBase : public LinkWith<DECORATIVE | UNDRAWN> {};    ///< from a mine or a heap to what flies from there
class ExpansionSlot : public LinkWith<CARRIES_TARGET | UNDRAWN> {};  ///< turns a gas tank built onto its source
class InwardExpansionSlot : public LinkWith<CARRIES_SOURCE | UNDRAWN> {
};  ///< an engine turns the machine that it sits on

// Nothing makes these any more, but old saves hold them
class OuterBuildingOfPit : public LinkWith<DECORATIVE | UNDRAWN> {};
class DrillingAim : public LinkWith<DECORATIVE> {};
class ServiceUpgradeConnector : public LinkWith<DECORATIVE> {};
class BoostTransfer : public LinkWith<DECORATIVE | UNDRAWN> {};
