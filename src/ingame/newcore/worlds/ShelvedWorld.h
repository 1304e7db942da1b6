/*
 * Ties a Basements to the events of a world: loading, clearing, and the snapping and removal of
 * machines, with the base class's step run first in the first three.
 */
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/worlds/Basements.h"

/// A world whose machines stand on shelves.
class ShelvedWorld : public World {
public:
    ShelvedWorld(int id, Basements::Kind kind) : World(id), basements_(*this, kind) {}

    void afterLoadFunctions(std::string_view loadedVersion) override {
        World::afterLoadFunctions(loadedVersion);
        basements_.drawAll();
    }
    void clearEverything() override {
        World::clearEverything();
        basements_.clear();
    }
    void onMachineSnapped2NewPosition(Machine* machine) override {
        World::onMachineSnapped2NewPosition(machine);
        basements_.drawBasement4Machine(*machine);
    }
    void onMachineRemoved(Machine* machine) override { basements_.remove(*machine); }

private:
    // As a member it is destroyed before the World base, so its sprites come down while that base
    // still exists.
    Basements basements_;
};
