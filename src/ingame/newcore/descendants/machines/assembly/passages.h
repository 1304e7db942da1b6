// Ways for coins from one room to another. A tap switches them; they are never stepped, as coins move by themselves.
#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/IMetOnEveryLap.h"

class Passage : public Machine, public IMetOnEveryLap {
protected:
    explicit Passage(const Rect& body);
    void soundLatch(bool hasClosed) { initiateSound(hasClosed ? "doorClose" : "doorOpen", 0, 0, .2); }

    Ref<DisplayObject> cover_;  // shown while it is closed
};

/// The trapdoor.
class HoleInFloor : public Passage {
public:
    HoleInFloor();

    bool isClosed = false;

    bool canTakeMovedObjectFromDrop(const ItemTransported*) const override { return !isClosed; }
    bool canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint*) const override { return !isClosed; }
    bool isSellable() const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;
};

class DoorBetweenRooms : public Passage {
public:
    DoorBetweenRooms();

    int transferDirection = 1;  ///< to the right; -1: to the left; 0: closed

    bool canTakeMovedObjectThroughJoint(const ItemTransported*, const Joint* joint) const override;

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;

protected:
    bool reaction2MouseDown() override;
    void insideInitVisuals() override;

private:
    void layPath();
    void showDirection();

    Ref<DisplayObject> arrow_;
};
