#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"
#include "ingame/newcore/service/ConnectorPin.h"
#include "ingame/newcore/service/rotation/NewOmegaDampfer.h"

class BitBtn;
class BitBtnsController;
class Connection;
class InterfaceButton;
class ItemTransported;
class Joint;
class MachineSoundMaker;
class MechaSystem;
class OptimalOmegaChecker;

/// Where an item lands that leaves the end of a processor without a joint: distances are signed, y grows downwards.
struct EndDropProperty {
    double dropDist = -1, upFlyDist = 1;
    ProcessorOfItems* downReceiverObj = nullptr;  ///< worked out anew when something leaves the world
    ProcessorOfItems* upReceiverObj = nullptr;
};

/// Whatever turns or carries items. Rotation arrives through its damper or its mechanical system and leaves through its
/// connections; items stand in its slots, run along its path from 0 to 1 and leave through its joints.
class ProcessorOfItems : public BasicGameObject {
public:
    ProcessorOfItems();
    ~ProcessorOfItems() override;

    // Links, in the order in which they were made. They enter and leave these lists by themselves.
    const std::vector<Connection*>& incomingConnections() const { return incomingConnections_; }
    const std::vector<Connection*>& outgoingConnections() const { return outgoingConnections_; }
    const std::vector<Joint*>& incomingJoints() const { return incomingJoints_; }
    const std::vector<Joint*>& outgoingJoints() const { return outgoingJoints_; }
    virtual void registerIncomingConnection(Connection* link, bool isFirstTime);  ///< false: it was loaded
    virtual void registerOutgoingConnection(Connection* link, bool isFirstTime);
    virtual void registerIncomingJoint(Joint* link, bool isFirstTime);
    virtual void registerOutgoingJoint(Joint* link, bool isFirstTime);
    virtual void removeIncomingConnection(Connection* link);
    virtual void removeOutgoingConnection(Connection* link);
    virtual void removeIncomingJoint(Joint* link);
    virtual void removeOutgoingJoint(Joint* link);

    template <class T>
    T* findIncomingConnectionOfType(int number = 0) const;  ///< the number-th T or subclass of it
    template <class T>
    T* findOutgoingConnectionOfType(int number = 0) const;
    Connection* findConnectionWithMachine(const ProcessorOfItems* other) const;
    Connection* findNonSleepingConnectionWithMachine(const ProcessorOfItems* other) const;
    template <class T>  ///< at a connection's other end
    T* findConnectedObjectOfType(bool isIncoming = true, bool isOutgoing = true) const;
    void removeOutgoingSlotDependancyConnections();  ///< frees the slots that waited for it
    Joint* findJointTo(const ProcessorOfItems* other) const;
    Joint* findJointFrom(const ProcessorOfItems* other) const;
    virtual bool isModifiedWhenJointDragged(const Joint*) const { return false; }  ///< true: the joint does not break

    // The links that these remove leave the world at the end of the frame.
    void clearAllConnections();
    void clearAllJoints();
    void disconnectFromMachine(const ProcessorOfItems* other);
    void sleepConnectionsAndJointsFromPins(const std::vector<ConnectorPin*>& pins,
                                           std::vector<Ref<Connection>>& connections, std::vector<Ref<Joint>>& joints);

    // Rotation, in radians and radians per second. What is received acts in the next step.
    double ownOmega = 0;                ///< of its own motor
    bool mustBElementOfSystem = false;  ///< always turns rigidly with those linked to it mechanically
    Ref<MechaSystem> parentMechSystem;
    double coef2System = 1, coefFromSystem = 1;
    NewOmegaDampfer newOmegaDamper;
    std::unique_ptr<OptimalOmegaChecker> optimalOmegaChecker;
    virtual void receiveOmega(double omega, double senderStep, int linkId = -1);
    virtual void receivePhase(double phi, int linkId = -1);
    virtual void receiveImpulse2Transmit(double phi, double omega);
    virtual double getOmegaCoefFromParams() const { return 1; }
    virtual double getOutputCoefFromParams() const { return 1; }
    void stepOutgoingConnections();

    /// Called when it has joined a mechanical system through this link; nullptr: its system is being taken apart.
    virtual void react2SystemChange(const Connection*) {}
    virtual const ConnectorPin* findMeshingPin() const { return nullptr; }  ///< the teeth of its largest ring

    // Items. Progress runs from 0 at the start of the path to 1 at its end.
    std::vector<Ref<ItemTransported>> slots4MovedObjects;  ///< empty ones stay and are filled first
    bool isNumberOfSlotsFixed = false;
    bool willPassItemIfUnavailable = true;  ///< when full, items pass on beyond it; false: they wait before it
    bool isProcessingPhaseBased = false;
    double time4FullProcessing = 10, phase4FullProcessing = 10;
    double mergingPercent = .05;  ///< items of one kind merge when closer than this
    bool smoothesPrevItemPosition = true;
    bool canReceiveItemsFromDrop = false;  ///< catches what falls
    const EndDropProperty* endDropProp();  ///< none where a joint takes items at the end
    void forgetEndDrop() { endDrop_.reset(); }
    bool hasFreeSlot4NewMovedObject() const;
    bool areAllSlotsClear() const;
    virtual bool registerMovedObjectAtNextFreeSlot(ItemTransported* item);  ///< false: no room
    virtual void clearSlotFromItem(const ItemTransported* item);
    virtual void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false);
    virtual bool try2Merge2CurrentProcessedObjects(ItemTransported* item);
    virtual void initializeItemProcessing(ItemTransported* item);
    virtual void finalizeItemProcessing(ItemTransported* item);
    void consumeItem(ItemTransported* item);
    void releaseAllProcessedItems();
    void mergeProcessedItems();
    virtual void performBlitzEffectOnItem(ItemTransported*) {}
    virtual bool processedSpecificTapOnItem(ItemTransported*) { return false; }
    virtual double calcNewProceedingPercentage4Item(const ItemTransported* item, double progress, double seconds) const;
    virtual Point getMovedItemCoords(double progress) const;  ///< on its path, in the world
    virtual void defineItemPosition(ItemTransported* item);
    virtual bool canTakeMovedObjectFromDrop(const ItemTransported*) const { return true; }
    virtual bool canTakeMovedObjectThroughJoint(const ItemTransported* item, const Joint* joint) const;
    virtual double calcEnterPercentageOfVerticalDrop(double) const { return 0; }
    Joint* getClosestExitJoint4Item(const ItemTransported* item) const;
    Joint* findFinalJointAfterPerc(double progress) const;
    Joint* getOutgoingJointAt(double exitProgress) const;
    virtual void dropItem2FirstOutJoint(ItemTransported* item);

    // Pins. Their order is part of the save format, as links find them by number.
    const std::vector<Ref<ConnectorPin>>& connectionPins() const { return connectionPins_; }
    virtual void createConnectionPointsAndPins();
    ConnectorPin* makeOneConnectionPin(double x, double y, ConnectionType type, PinType pinType, double outCoef);
    ConnectorPin* getPin(int number) const;
    void makePinsCacheDirty();
    bool try2PlacePin2WorldPositions(ConnectorPin* pin, Point place, bool wasCheckAlreadyMade = false);
    virtual bool canPlacePin2WorldPositions(const ConnectorPin*, Point) const { return false; }
    virtual void updatePinsDataAfterGeomChanges() {}
    double objScaleX = 1, objScaleY = 1;  ///< -1: mirrored
    Point mirrored(Point own) const { return {own.x * objScaleX, own.y}; }
    double rotAngle = 0;
    uint32_t intersectionFlags = 0;  ///< objects that share a bit must not overlap
    Rect intersectionRect;           ///< the footprint, around its position

    // Boosts, upgrades, earnings
    double boostTimeLeft = 0, boostTimeMax = 0;
    double percentageOfCurrentTimeIntervalBoosted = 0;  ///< share of the last step
    double getBoostFactor() const { return 1 + percentageOfCurrentTimeIntervalBoosted; }
    double storedBonuses = 0;
    double lifetimeEarnings = 0;
    bool hasSomething2DefineBeforeItCanWork = false;  ///< waits for a choice of the player
    virtual void upgrade(int levels);
    virtual void prestigeReset(double share) { upgradeLevel = toWhole(share * upgradeLevel); }
    double getNextUpgradePrice(int levels = 1) const;  ///< -1: there is nothing to upgrade
    int calcMaxNumberOfUpgrades4Money(double money) const;
    virtual int getNumOfUpgradesAccording2WorldUpgradingMode() const { return 0; }
    virtual void receiveAdsView(std::string_view) {}
    virtual void clickEffect() {}

    // Buttons. A long tap opens those that float over it; push buttons are part of its picture.
    void initLongTapController(const Rect& sensitive) { longTapSensitiveRect_ = sensitive; }
    bool canReact2LongTap() const { return longTapSensitiveRect_.has_value(); }
    Rect longTapSensitiveRect() const { return longTapSensitiveRect_.value_or(Rect{}); }
    virtual void createOnscreenButtons4PossibleActions();  ///< removes all existing ones first
    void registerPushButton(BitBtn* button);               ///< the machine passes its touches on to it from now on
    bool react2Touch(const Touch& touch, TouchInfo& finger) override;
    void react2TouchLeave(TouchInfo& finger) override;

    /// Heard where the machine stands on the screen; silent off screen and while missed time is played.
    void initiateSound(std::string_view code, double secondsAfter = 0, double phiAfter = 0, double volume = 1,
                       int variant = -1);

    // Functions of the world for this class
    ProcessorCallback specificWorldObjectCreationCallback, specificWorldCycleCompletionCallback;
    void performStartWorldCallback();
    void performCompletionWorldCallback();

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    virtual void afterLoadProcessing();  ///< items return to their slots
    void setCreatedAndCurrentMoment(double ingameMoment) override;
    void calcStateInMoment(double ingameMoment) override;
    void changePos(Point to) override;  ///< pins, other sprites and what is bound to it come along
    void getRotatedRelativelyByAngle(double angle) override { getRotatedBy(rotAngle + angle); }
    void prepare4Removal() override;

protected:
    virtual void modParamsFromUpgradeLevel(int) {}
    virtual void modifyGeometry2PlacePin2WorldCoords(ConnectorPin* pin, Point place);
    int getFreeSlotId();  ///< -1: full

private:
    friend class World;  // `moveGroup` sets `isCarried_`

    void dropPins();
    std::vector<ProcessorOfItems*> findConnectedObjects(bool isIncoming, bool isOutgoing) const;

    std::vector<Connection*> incomingConnections_, outgoingConnections_;
    std::vector<Connection*> outgoingProcessedConnections_;  // those that are more than decoration
    std::vector<Joint*> incomingJoints_, outgoingJoints_;
    std::vector<Ref<ConnectorPin>> connectionPins_;
    std::optional<EndDropProperty> endDrop_;  // found when the first item needs it
    bool isCarried_ = false;                  // while a move of its whole group takes care of its place
    std::vector<int> savedSlots_;             // numbers of items, between loading and afterLoadProcessing
    std::optional<Rect> longTapSensitiveRect_;
    std::unique_ptr<BitBtnsController> btnsController_;
    std::unique_ptr<MachineSoundMaker> soundMaker_;
};

template <class T, class Any>
T* nthOfType(const std::vector<Any*>& links, int number) {
    for (Any* link : links)
        if (T* found = as<T>(link); found && number-- == 0) return found;
    return nullptr;
}

template <class T>
T* ProcessorOfItems::findIncomingConnectionOfType(int number) const {
    return nthOfType<T>(incomingConnections_, number);
}

template <class T>
T* ProcessorOfItems::findConnectedObjectOfType(bool isIncoming, bool isOutgoing) const {
    return nthOfType<T>(findConnectedObjects(isIncoming, isOutgoing), 0);
}

template <class T>
T* ProcessorOfItems::findOutgoingConnectionOfType(int number) const {
    return nthOfType<T>(outgoingConnections_, number);
}
