// Base classes for the actors that set up a machine after it has been placed.
#pragma once

#include "ingame/newcore/service/actors/LongTapHandlingActor.h"
#include "ingame/newcore/service/placing/DraggedPin.h"

/// Drags one point of the button's machine, which is then either dropped or put back. Meanwhile, the world is not
/// saved, and nothing merges or is sold. A point without links needs only `lead`. All points are in the world's space.
class PointDragActor : public LongTapHandlingActor {
public:
    PointDragActor();
    ~PointDragActor() override;

    void react2ButtonDragStart(InterfaceButton& button) final;
    void react2ButtonDrag(InterfaceButton& button) final;
    void react2ButtonDragStop(InterfaceButton& button) final;
    void react2ButtonDragCancel(InterfaceButton&) final { cancel(); }
    void cancel();

    template <class T = Machine>
    T& host() const {
        return static_cast<T&>(*host_);
    }

protected:
    Point home() const { return home_; }  ///< where the button was placed

    virtual void take(const InterfaceButton&) {}
    virtual void lead(Point to) = 0;
    virtual void drop(Point) {}
    virtual void putBack() { lead(home_); }
    virtual bool isIntact() const;  ///< false: what it holds has gone

private:
    bool isUnderWay() const;
    void end();

    Ref<Machine> host_;
    Point home_;
};

/// Drags the pin whose number is the button's integer code; the machine must have the hooks that `DraggedPin` calls.
class PinDragActor : public PointDragActor {
protected:
    virtual int getPinNumber(const InterfaceButton& button) const;

private:
    void take(const InterfaceButton& button) override;
    void lead(Point to) override { pin_->setDraggedPin2Coords(to); }
    void drop(Point) override;
    void putBack() override { pin_->resetInitialPos(); }
    bool isIntact() const override { return pin_->draggedPin->isAlive(); }

    std::optional<DraggedPin> pin_;
};

/// Leads the end of a link that spans any distance, such as a chain or a tentacle. The link begins in the middle of the
/// machine, at a pin that is made for the drag. A subclass calls `takeEnd` in its `take`, and shows the end in `lead`.
class LooseEndActor : public PointDragActor {
protected:
    /// `old`: the existing link whose end is moved, if any. It sleeps unseen, and is removed at the drop.
    void takeEnd(ConnectionType type, double outCoef, std::vector<std::optional<double>> arguments, Link* old);

    enum Outcome { LINKED, LOOSE, PUT_BACK };
    virtual void onEnded(Outcome) = 0;

private:
    void drop(Point at) final;
    void putBack() final;

    Ref<ConnectorPin> pin_;
    LiftedLinks old_;
};

/// The last step of a setup: the machine begins to work, and the game returns to its normal state.
class SetupApproveActor : public LongTapHandlingActor {
public:
    void react2ButtonTouch(InterfaceButton& button) final;

protected:
    virtual void approve(Machine& machine) = 0;
};
