// The mill itself. Its parts do no work: they offer places for machines.
#pragma once

#include "ingame/newcore/basics/Machine.h"

class Building : public Machine {
public:
    bool isSellable() const override;  ///< while it bears nothing

protected:
    explicit Building(const Rect& body);
    ConnectorPin* makeEdgePin(Point at, ConnectionType type, PinType side, Point halfSize);
};

/// Two walls, and a floor on which coins roll to and fro. Its origin is the middle of its lower edge.
class Storey : public Building {
public:
    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override;  ///< coins that fall beside it
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;

protected:
    Storey();
    void makeWallPins();
    void makeFloorAndDoorPins();
    void buildShell();
};

class BuildingRoom : public Storey {
public:
    BuildingRoom();
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};

class BuildingCellar : public Storey {
public:
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};

/// Bears two electric generators.
class BuildingTower : public Building {
public:
    BuildingTower();
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};

/// Bears a balloon pump; what falls on it rolls into the room.
class BuildingBalcony : public Building {
public:
    BuildingBalcony();
    void createConnectionPointsAndPins() override;

protected:
    void insideInitVisuals() override;
};
