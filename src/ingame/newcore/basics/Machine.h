#pragma once

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/service/UpgradePriceCacher.h"
#include "service/ImageModifier.h"

class BasicMachineVisual;
class Mover;
class OutputBatch;
class UpgradedParam;
enum class Earning;

/// What a machine can be asked to do now, as bits.
enum MachineAction : uint32_t {
    UPGRADE = 1,
    BOOST = 2,
    UPGRADE_WITH_ADS = 4,
    BOOST_WITH_ADS = 8,
    QUICK_SELECT = 64,
    PURCHASE_FROM_PLAN = 128,
    INFORM_OF_PLAN = 256,
};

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
    double outputVal = 1;  ///< of one cycle, before `getOutputCoefFromParams`
    double numChargesPrepared = 0;
    OutputBatch* output = nullptr;  ///< a member of the subclass, if that has one
    double getHeldMoney() const;    ///< money that it has made and not paid out yet

    double getCyclesPerMinute() const;                ///< as it turns now
    void countOutput(double amount, Earning source);  ///< adds it to the statistics and its own total; pays nothing
    void earn(double amount, Earning source);         ///< counts it likewise, and pays it at once

    bool omitProcessing = false;  ///< never stepped
    bool isBoostable = false;
    bool canHostGremlin = true;
    void receiveBoost(double seconds);

    // Geometry, around its position and before it is mirrored unless a name says otherwise
    Point inPoint, outPoint;         ///< where items enter and leave
    Rect enterZoneRect;              ///< where falling items are caught
    double insideHeight = 0;         ///< above that zone: what rises and is let go in there is caught at once
    Rect eftRect{-50, -100, 50, 0};  ///< where effects on the machine are shown
    Point unModifiedPoint4MomentaryButtons, point4MomentaryButtons;
    bool crowdsWithItsLike = false;  ///< several may be in one place: their momentary buttons are spread out
    std::optional<Point> point4RPMInformer;
    int numRequiredBasements = 1;
    bool isReflectionButtonNeeded = false;
    bool canBTurned = false;  ///< picture, pins and momentary buttons follow `getRotatedBy`
    bool isGlued = false;     ///< machines of one kind merge while they are off screen
    /// Sets the area that machines sharing a flag must keep clear of, and that shows its effects and takes long taps.
    void setFootprint(const Rect& area, uint32_t flags);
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

    // Growth
    bool isNewUpgradeSystem = false;  ///< upgraded in a window that lists its parameters, not by a plain button
    virtual std::vector<const UpgradedParam*> getUpgradedParams() const { return {}; }  ///< in the window's order
    UpgradePriceCacher priceCacher{*this};
    bool hasMoney4NextUpgrade();
    void upgrade(int levels) override;
    int getNumOfUpgradesAccording2WorldUpgradingMode() const override;

    // What it tells the player
    virtual std::string getLocalizedName() const;
    virtual std::string getLocalizedExplanation() const;
    virtual std::string buildInfoTextString() const;  ///< made of the lines below and some of its own
    virtual uint32_t getPossibleActionFlagsNow(bool isCalledFromPanel = false) const;
    virtual bool isSellable() const { return purchaseCode != 0; }
    static std::string joinLines(std::initializer_list<std::string_view> lines);
    std::string buildOwnRPMInfo() const;
    std::string buildCurrentRPMInfo() const;
    std::string buildUpgradeLevelInfo() const;
    std::string buildOptimalRPMInfo() const;
    static std::string buildProductionInfo(double perMinute, const std::string& unit);
    std::string buildTotalEarningsInfo() const;
    std::string buildBoostInfo() const;
    // The whole text of a mint, a balloon pump and a hammer; `coin` is the value of the coin that it brings
    std::string buildMintInfo(double coin) const;
    std::string buildPumpInfo(double coin, double perMinute) const;
    std::string buildHammerInfo() const;

    // Its buttons: the one that moves it, and those that an override adds after calling its base
    std::optional<Point> moveButtonPoint;  ///< none: no such button, unless an override adds it
    void createOnscreenButtons4PossibleActions() override;
    struct Button {
        int icon;
        std::string subTxtCode;  ///< tells which actor handles it
        Point at;                ///< around the machine's position, before it is mirrored
        std::string hint = {};   ///< in English
        bool canBDragged = false;
        int intCode = 0;
    };
    InterfaceButton* createVisButton(const Button& button);

    // Looks
    virtual double getDrawnAngle() const { return gatheredPhiInCurrentState; }  ///< rods and chains follow it
    bool isMovingInAnimation = false;  ///< its pictures are refreshed off screen too
    ImageModifier* createModifier4Dob(DisplayObject* picture, double cycle, bool isPhiBased = false,
                                      bool isRelative = false);
    // Key frames are relative to how the piece looks. Gestures wait to be started; driven loops follow the rotation.
    ImageModifier* addGesture(Ref<DisplayObject> piece, double seconds, KeyFrames frames);
    ImageModifier* addLoop(Ref<DisplayObject> piece, double seconds, KeyFrames frames, double start = 0);
    ImageModifier* addDrivenLoop(Ref<DisplayObject> piece, double phi, KeyFrames frames);
    void embedVisual(BasicMachineVisual* visual, bool isPhiBased = false);
    void runAnimId(int animation, int cycles, double startPhi = 0);  ///< cycles below 1: for ever
    void stopAnimId(int animation);
    void highlight();
    void cancelHighlight();

    // Kinds of pins
    ConnectorPin* makeFootPin(Point at, ConnectionType type, PinType side = TYPE_ACCEPTOR);  ///< its host stands on it
    /// A foot that turns the machine to the direction of the pin that it meets.
    ConnectorPin* makeTurningPin(Point at, ConnectionType type, PinType side, double direction, double outCoef = 1);
    /// A foot all round a wheel, for any number of neighbours.
    ConnectorPin* makeRimPin(ConnectionType type, PinType side, double radius, double reach);
    /// What is mounted on it faces right, or left if `facing` is -1.
    ConnectorPin* makeSeatPin(Point at, ConnectionType type, PinType side, int facing);
    void makeHammerSeats(ConnectionType type, std::initializer_list<Point> seats);  ///< each faces the middle
    void makeFieldPin(Point at, ConnectionType type, Point halfSize);               ///< for every machine within it
    void makePin4Fields(ConnectionType type);                                       ///< for any number of fields
    void makeShelfPin(Point at, double halfWidth);                                  ///< its world draws a shelf there

    // Links and pins
    ConnectorPin* findPinOfType(ConnectionType type, int after = -1) const;
    Mover* findOutgoingMover() const;
    virtual void loadOtherDraggedPinsTogetherWith(ConnectorPin*, std::vector<ConnectorPin*>&) {}
    virtual bool canReachWithPin2OuterPin(const ConnectorPin*, const std::vector<ConnectorPin*>&,
                                          const ConnectorPin*) const {
        return true;
    }
    virtual void onSnapped2NewPosition() {}

    bool canBGluedOffScreen() const { return isGlued; }
    virtual bool canBGluedOnScreen() const { return false; }
    virtual bool canGlueMachine(const Machine* other) const { return other->myClass == myClass; }
    virtual void aggregatePropsFromGluedObjects(const std::vector<Machine*>& group);  ///< it is the first of the group

    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() final;
    void calcStateInMoment(double ingameMoment) override;
    virtual void react2NewRealTime(double realMoment);
    void actualizeVisualsFromCurrentPhaseAndState() override;
    Point getMovedItemCoords(double progress) const override;
    void getRotatedBy(double angle) override;
    void prepare4Removal() override;

protected:
    virtual void handleCurrentStateCompletion();  ///< counts the cycles; overrides call it before they produce
    virtual void insideInitVisuals() {}           ///< builds the pictures
    virtual void applyObjScaleX2Visuals();
    virtual void applyObjScaleX2Params(bool alwaysReflect = false);
    void reflectVertically() override;

private:
    Ref<Machine> mainMachineInPurchase_;
    std::vector<Ref<ImageModifier>> animControllers_;
    std::vector<Ref<BasicMachineVisual>> embeddedViss_;
};
