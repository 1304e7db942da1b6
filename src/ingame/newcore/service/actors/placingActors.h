// The actors that move machines. Those that no other file needs are in the .cpp file.
#pragma once

#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "platform/geometry.h"

class DraggedGroup;

/// A finger's hold on the dragged group, which moves exactly as far as the finger does. It ends with the group.
class Grip {
public:
    Grip();
    ~Grip();

    void take(DraggedGroup* group, Point finger);
    void move(Point finger);
    bool release();  ///< false: there was nothing in it any more

private:
    Ref<DraggedGroup> group_;
    Point offset_;
};

/// Moves the button's machine and all that belongs to it, be it placed or still to be bought.
class GroupDragActor : public LongTapHandlingActor {
public:
    void react2ButtonDragStart(InterfaceButton& button) override;
    void react2ButtonDrag(InterfaceButton& button) override;
    void react2ButtonDragStop(InterfaceButton&) override;

private:
    Grip grip_;
};

/// For a machine that is dragged by the finger that is on it, without a button. All points are in the world's space.
class DirectDragActor {
public:
    void react2DirectDragStart(Machine* machine, Point finger);
    void react2DirectDrag(Point finger) { grip_.move(finger); }
    void react2DirectDragStop();

private:
    Grip grip_;
    Point home_;  // of the machine
};
