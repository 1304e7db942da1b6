#pragma once

#include "ingame/newcore/basics/Connection.h"

/// A link between two chosen points of its machines. It lies at the first one; neither follows a mirrored machine.
class ConnWithDeltas : public Connection {
public:
    Point start() const;  ///< in the world
    Point end() const;    ///< in the world
    Point way() const { return end() - start(); }
    void updateDeltaFrom(Point delta);

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;

protected:
    void onConnected(bool) override { changePos(start()); }
    virtual void updateVisuals() {}  ///< its start has moved

private:
    Point fromDelta_, toDelta_;  // in whole units, from the positions of its ends
};
