#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"
#include "ingame/newcore/service/FreeFallController.h"
#include "ingame/newcore/service/RollController.h"

class Joint;
class ProcessorOfItems;

/// A coin or another good on its way: it rides on processors, passes through joints, falls when nothing carries it, and
/// merges with others of its kind. In the pool it waits to be used again, but stays in the world's list.
class ItemTransported : public BasicGameObject {
public:
    ItemTransported();

    double numItemsMerged = 1;
    int objType = 0;  ///< only items of one class and type merge
    std::vector<double> additionalBonuses;
    bool isHeavierThanAir = true;  ///< false: it rises
    bool canBRotated = false;
    double transportedValue() const { return transportedValue_; }
    virtual void setTransportedValue(double value);  ///< ignores infinity and NaN

    virtual bool isMoney() const { return false; }  ///< its value counts as the player's money

    // Where it is in its life
    bool mustGo2Pool = false;  ///< goes there after its next step
    bool isInPool = false;
    bool isPooled() const { return isInPool || mustGo2Pool; }
    int savedId = -1;  ///< its number in the save being written; -1: left out
    void back2Pool();

    // What carries it
    double proceedingPercentage = 0;
    ProcessorOfItems* getMoverObject() const { return moverObject_; }
    void attach2Mover(ProcessorOfItems* processor, double progress);
    void completeActionsAtCurrentMoverObject();
    void startFreeFall(double speed = 200);
    void startParabolicFall(Point end, double speed = 200, double arc = .25);
    double getFallDist2ReachWorldEnd(double fromY) const;
    double getVerticalOfFall() const { return ffCont_.getX0(); }
    ProcessorOfItems* objWhereImFalling() const { return ffCont_.objWhereImFalling(); }
    void setRolling(double omega);  ///< 0 holds its angle
    void pauseMovementFor(double seconds) { time2StayOnPlace_ -= seconds; }

    bool canMergeWithItem(const ItemTransported* other) const;
    void acquireItem(ItemTransported* other);  ///< the other one goes to the pool
    void mergeWithItem(const ItemTransported* other);
    void reserveItemParams(double value, double number);

    /// Takes effect with its next step.
    void jump2NewParent(Sprite* container);
    void restorePrevParent() { orderedNewParent_ = prevParent_; }
    void orderRedraw() { hasOrder2UpdateVisual_ = true; }

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void distribute2Layers(const std::vector<Sprite*>& layers) override;
    void calcStateInMoment(double ingameMoment) override;
    void prepare4Removal() override;
    void getRemovedFromScreenCompletely() override;

protected:
    void redrawIfOrdered();

private:
    friend class ProcessorOfItems;  // whose destructor clears `moverObject_`

    // Each moves it along one stretch of its way and returns the seconds that are left
    double moveFor(double seconds, Joint* exit);
    double fallFor(double seconds);

    double transportedValue_ = 1;
    double time2StayOnPlace_ = 0;  // minus the seconds that it still waits
    ProcessorOfItems* moverObject_ = nullptr;
    Ref<Sprite> orderedNewParent_, freeFallParent_, prevParent_;
    bool hasOrder2UpdateVisual_ = false;
    FreeFallController ffCont_;
    RollController rollController_;
};
