// Links that only carry rotation and show nothing of their own. They differ in how they treat its direction.
#pragma once

#include "ingame/newcore/basics/Connection.h"

class EmptyConnector : public LinkWith<FORWARDS_ONLY | UNDRAWN> {};
class EmptySignedConnector : public LinkWith<UNDRAWN> {};
class SmallConnection2Cog : public LinkWith<FLEXIBLE | UNDRAWN> {};            ///< from a small engine
class ToothConnector : public LinkWith<MESHING | DECORATIVE> {};               ///< both cogs turn as one
class ClassicEngine2CogConnection : public LinkWith<MESHING | DECORATIVE> {};  ///< an engine that meshes with a cog

/// Joins processors of any kind, such as a belt to the machine that holds it.
class EmptyCrossVecsConnector : public LinkWith<FORWARDS_ONLY | UNDRAWN> {
public:
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    void readEnds(Arguments& from) override;
};

/// Pushes its target in whichever direction that already turns.
class EmptyConnector2MechSystem : public LinkWith<UNDRAWN> {
public:
    void calcStateInMoment(double ingameMoment) override;
};
