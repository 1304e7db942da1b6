#pragma once

#include "ingame/newcore/basics/Connection.h"

/// A link from a point of one machine to a point of another, placed at the first. Mirroring a machine moves neither.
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
    virtual void updateVisuals() {}  ///< called when its start has moved

private:
    Point fromDelta_, toDelta_;  // in whole units, from the position of the machine at each end
};
