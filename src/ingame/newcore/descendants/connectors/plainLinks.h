// Links that only carry rotation and show nothing of their own. They differ in how they treat its direction.
#pragma once

#include "ingame/newcore/basics/Connection.h"

/// Drives its target forwards, whichever way its source turns.
class EmptyConnector : public Connection {
public:
    EmptyConnector() { isAbsValueOnly = skipsVisualization = true; }
};

class EmptySignedConnector : public Connection {
public:
    EmptySignedConnector() { skipsVisualization = true; }
};

/// Joins processors of any kind, such as a belt to the machine that holds it.
class EmptyCrossVecsConnector : public Connection {
public:
    EmptyCrossVecsConnector() { isAbsValueOnly = skipsVisualization = true; }
    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;

protected:
    void connectSaved(int source, int target, SaveReader& from) override;
};

/// Pushes its target on in the direction in which it turns already.
class EmptyConnector2MechSystem : public Connection {
public:
    EmptyConnector2MechSystem() { skipsVisualization = true; }
    void calcStateInMoment(double ingameMoment) override;
};

/// From a small engine to a cog or a gearbox.
class SmallConnection2Cog : public Connection {
public:
    SmallConnection2Cog() { isFlexibleDirectionIfTowardsMechSystem = skipsVisualization = true; }
};

/// Two sets of teeth: both cogs turn as one.
class ToothConnector : public Connection {
public:
    ToothConnector() { isMechanical = isOnlyDecorative = isToothed = true; }
};

/// An engine that meshes with a cog.
class ClassicEngine2CogConnection : public Connection {
public:
    ClassicEngine2CogConnection() { isMechanical = isOnlyDecorative = isToothed = true; }
};
