#pragma once

#include "ingame/newcore/basics/World.h"

/// The game as it first was: one money machine, whittled and pegged together in a summer wood, and all that feeds it.
class OldWhorloWorld : public World {
public:
    OldWhorloWorld();

    void createInitialObjects() override;
    void createUnmovedParBGDs() override;
    void createTriggers4World() override;

protected:
    Point getHomeCorner() const override;
};
