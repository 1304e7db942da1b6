#pragma once

#include "ingame/newcore/visuals/pinDecor.h"

class Machine;
class World;

/// The shelves under a world's machines and the scaffold behind its cogs. They are not objects of the world and are not
/// saved: they follow from the machines' pins.
class Basements {
public:
    enum Kind { SHELVES, SHELVES_AND_SCAFFOLD, ASSEMBLY_SHELVES };
    Basements(const World& world, Kind kind) : world_(world), kind_(kind) {}
    ~Basements() { clear(); }

    void drawBasement4Machine(const Machine& machine);  ///< it is new, or has moved
    void drawAll();
    void remove(const Machine& machine);  ///< it has left the world
    void clear();

private:
    void drawShelves(const Machine& machine);
    void drawScaffold();
    void removeShelves(const Machine& machine);

    const World& world_;
    const Kind kind_;
    std::multimap<const Machine*, Ref<WorkshopBasementVisual>> shelves_;
    std::map<const Machine*, Ref<CogCenterScaffoldVisual>> scaffolds_;
};
