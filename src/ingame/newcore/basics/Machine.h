#pragma once

#include "ingame/newcore/basics/ProcessorOfItems.h"

class BasicMachineVisual;
class ImageModifier;
class Mover;

/// A processor with a work cycle: each time it has turned far enough it completes one, and produces.
class Machine : public ProcessorOfItems {
public:
    Machine();
    ~Machine() override;

    // The cycle
    double gatheredPhiInCurrentState = 0;
    double neededPhi2ChangeState = 2 * PI;  ///< always positive
    bool omitStateChangeFunction = false;   ///< only turns: the angle wraps, nothing is completed
    double numCyclesBetweenChecks = 0;      ///< completed in this step: a long one completes many at once
    int currentStateId = 0;
    double timeWithoutCycleCompletion = 0;
    double outputVal = 1;  ///< of one cycle, before `getOutputCoefFromParams`
    double numChargesPrepared = 0;

    bool omitProcessing = false;  ///< never stepped
    bool isBoostable = false;
    bool canHostGremlin = true;
    void receiveBoost(double seconds);

    // Geometry, around its position and before it is mirrored unless a name says otherwise
    Point inPoint, outPoint;  ///< where items enter and leave
    Rect enterZoneRect;       ///< where falling items are caught
    bool canReceiveItemsFromDrop = false;
    Rect eftRect{-50, -100, 50, 0};  ///< where effects on the machine are shown
    Point unModifiedPoint4MomentaryButtons, point4MomentaryButtons;
    std::optional<Point> point4RPMInformer;
    int numRequiredBasements = 1;
    bool isReflectionButtonNeeded = false;
    bool isGlued = false;  ///< like machines far away melt into one
    Rect getOuterCoordsOfEnterZone() const;
    Rect getIntersectingRect() const;
    void expandIntersectionRect(Rect& area) const;
    bool doesIntersectRect(const Rect& area) const;  ///< edges count
    virtual bool isPointInLongTapReactingRect(Point world) const;
    double getDistFromPoint2LongTapIntersectingRect(Point world) const;
    int getLayerIdOfMainPart() const { return layersIds.empty() ? -1 : layersIds[0]; }

    /// The strongest machine of its kit, which speaks for all; the machine itself when it was not bought.
    Machine* getMainMachineInPurchase() { return mainMachineInPurchase_ ? mainMachineInPurchase_.get() : this; }
    void setMainMachineInPurchase(Machine* main) { mainMachineInPurchase_ = main == this ? nullptr : main; }

    // Looks
    bool isMovingInAnimation = false;  ///< its pictures are refreshed off screen too
    ImageModifier* createModifier4Dob(DisplayObject* picture, double cycle, bool isPhiBased = false, bool isRelative = false);
    void embedVisual(BasicMachineVisual* visual, bool isPhiBased = false);
    void runAnimId(int animation, int cycles, double startPhi = 0);  ///< cycles below 1: for ever
    void stopAnimId(int animation);
    void highlight();
    void cancelHighlight();

    // Links and pins
    ConnectorPin* findPinOfType(ConnectionType type, int after = -1) const;
    Mover* findOutgoingMover() const;
    virtual void loadOtherDraggedPinsToghetherWith(ConnectorPin*, std::vector<ConnectorPin*>&) {}
    virtual bool canReachWithPin2OuterPin(const ConnectorPin*, const std::vector<ConnectorPin*>&, const ConnectorPin*) const {
        return true;
    }
    virtual void onSnapped2NewPosition() {}

    bool canBGluedOffScreen() const { return isGlued; }
    virtual bool canBGluedOnScreen() const { return false; }
    virtual bool canGlueMachine(const Machine* other) const { return other->myClass == myClass; }
    virtual void aggregatePropsFromGluebObjects(const std::vector<Machine*>&) {}

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() final;
    void calcStateInMoment(double ingameMoment) override;
    virtual void react2NewRealTime(double realMoment);
    void actualizeVisualsFromCurrentPhaseAndState() override;
    Point getMovedItemCoords(double progress) const override;

protected:
    virtual void handleCurrentStateCompletion();  ///< counts the cycles; a class that produces calls it first
    virtual void insideInitVisuals() {}           ///< builds the pictures
    virtual void applyObjScaleX2Visuals();
    virtual void applyObjScaleX2Params(bool alwaysReflect = false);
    void reflectVertically() override;

private:
    Ref<Machine> mainMachineInPurchase_;
    std::vector<Ref<ImageModifier>> animControllers_;
    std::vector<Ref<BasicMachineVisual>> embeddedViss_;
};
