#pragma once

#include "ingame/newcore/basics/ObjectClass.h"
#include "platform/Sprite.h"
#include "service/Interval.h"
#include "service/SavedNumbers.h"

class Arguments;
class MainFactory;
class MouseController;
class TouchInfo;
class World;
struct Touch;

/// The root of everything that stands in a world: machines, tracks, items, connections, joints and backgrounds. Its
/// state is worked out for a moment, not for a frame, so a long interval takes one step like a short one.
class BasicGameObject : public Sprite {
public:
    BasicGameObject();
    ~BasicGameObject() override;

    // Who it is
    int arId = 0;                          ///< its place in its world list
    const ObjectClass* myClass = nullptr;  ///< its very class, not a base; set by the factory
    MainFactory* myFactory = nullptr;
    int objCodeId() const { return myClass ? myClass->id : -1; }
    World& world() const;

    // The purchase that it came with
    uint32_t purchaseCode = 0;        ///< catalogue id + 10000 x ordinal, shared by the whole kit; 0: not bought
    uint32_t purchasedNumber = 0;     ///< ordinal within the shop entry, on the main machine of a kit
    double purchasedPrice = 0;        ///< with its upgrades
    int strengthInPurchaseGroup = 1;  ///< the strongest object leads its kit
    bool canBRolledBack = false;      ///< not approved by the player yet: neither stepped nor found by searches
    bool isQueued4Removal = false;    ///< leaves the world at the end of the frame

    // Its clocks, in seconds, and its rotation, in radians
    double timeOfCreation = 0;                 ///< in-game
    double lastCalculatedMomentInSeconds = 0;  ///< in-game: up to here its state is known
    double timePassedSinceLastCheck = 0;       ///< in-game, never negative
    double totalLifeTime = 0;                  ///< in-game
    double timeOfCreationInRealTime = 0;
    double lastCalculatedRealTimeMoment = 0;
    double realTimePassedSinceLastCheck = 0;
    double stabilizedOmega = 0;
    double phiGeneratedByThisFrame = 0;
    double totalPhiGeneratedByLifetime = 0;
    bool isClockWise = true;

    static constexpr int MAX_UPGRADE_LEVEL = 10'000;  ///< no money in the world buys more
    int upgradeLevel = 0;
    bool skipsVisualization = false;              ///< the frame does not refresh its pictures
    std::vector<int> layersIds{0};                ///< layers of the view: its own, then one for each distributed sprite
    std::vector<Ref<Sprite>> distributedSprites;  ///< parts of it in other layers; they move, hide and fade with it
    Sprite* addDistributedSprite();               ///< adds one, at the object's position

    // Made by the factory, in this order: setFactory, initProperties or loadProperties, enterWorld, initVisuals,
    // distribute2Layers, its place in a list, its moments, and, unless it was loaded or waits for approval, onCreated.
    // Every override calls its base first; what `saveProperties` writes, `loadProperties` reads, number by number.
    virtual void setFactory(MainFactory* factory);
    virtual void initProperties(Arguments& from);
    virtual void saveProperties(SaveWriter& to) const;
    virtual void loadProperties(SaveReader& from);
    virtual void enterWorld(bool) {}  ///< false: it was loaded
    virtual void initVisuals() {}
    virtual void distribute2Layers(const std::vector<Sprite*>& layers);
    virtual void onCreated() {}
    virtual void setCreatedAndCurrentMoment(double ingameMoment);
    void setCreatedAndCurrentRealTimeMoment(double realMoment);

    // Every frame
    virtual void calcStateInMoment(double ingameMoment);
    virtual void actualizeVisualsFromCurrentPhaseAndState();

    // Place
    virtual void changePos(Point to);      ///< with its parts in other layers, its pins and all that is bound to it
    void moveTo(double, double) = delete;  // these would leave all that behind
    void moveTo(Point) = delete;
    void setX(double) = delete;
    void setY(double) = delete;
    /// Mirrors it, and, if an area is given, also moves it to the mirrored place in there.
    virtual void reflectInsideRect(const Rect* area);
    virtual void getRotatedBy(double) {}
    virtual void getRotatedRelativelyByAngle(double) {}
    virtual Rect getBoundsOfBiggestPart();  ///< in the world; measured at the first call
    void initBorderRect();                  ///< measures it again
    void setVisible(bool visible);          ///< with its parts in other layers
    void setAlpha(double alpha);
    void moveAll2Layer(Sprite* layer);

    // Touches: the answer tells whether the object took the finger, which then does not move the view.
    virtual bool react2Touch(const Touch& touch, TouchInfo& finger);
    virtual void react2TouchLeave(TouchInfo& finger);

    virtual bool hasActualParams(const std::vector<double>&) const { return true; }  ///< for searches by subtype
    virtual void setPurchaseCode(uint32_t code) { purchaseCode = code; }

    /// Marks it and lets go of links, pins and items: from now on nothing in the world refers to it.
    virtual void prepare4Removal();
    virtual void getRemovedFromScreenCompletely();

protected:
    virtual void reflectVertically() {}
    virtual void seldomActualizeParams() {}     ///< about twice a second of real time
    virtual void seldomActualizeInterface() {}  ///< about twice a second while its pictures are refreshed

    void initMouseController();  ///< from now on it hears touches
    MouseController* mouseController() const { return mouseController_.get(); }
    virtual bool reaction2MouseDown() { return false; }
    virtual bool reaction2MouseUp() { return false; }
    virtual bool reaction2MouseEnter() { return false; }
    virtual bool reaction2MouseExit() { return false; }
    virtual bool reaction2MouseMoveTouched() { return false; }
    virtual bool reaction2MouseMoveUntouched() { return false; }

    void refreshParamsWhenDue();

private:
    Ref<MouseController> mouseController_;
    std::optional<Rect> cachedRect_;
    Interval betweenParams_, betweenInterfaces_;
};
