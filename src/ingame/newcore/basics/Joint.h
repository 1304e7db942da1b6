#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

class ConnectorPin;
class ItemTransported;
class ProcessorOfItems;

/// A passage for items: they leave its source at one progress and enter its target at another. It acts when an item
/// reaches it, holds its two ends, and leaves their lists when it goes.
class Joint : public BasicGameObject {
public:
    ~Joint() override;

    Ref<ProcessorOfItems> obFrom, obTo;
    double percentage2Get = 1;   ///< where items leave the source
    double percentage2Drop = 0;  ///< where they enter the target
    bool doesMoveChildrenWithParetMovement = false;
    bool doesMoveParentsWithChildMovement = false;
    ConnectorPin* obFromPin() const;
    ConnectorPin* obToPin() const;
    bool hasPin(const ConnectorPin* pin) const;
    ProcessorOfItems* findOtherObject(const ProcessorOfItems* end) const;

    bool isSleeping() const { return isSleeping_; }  ///< broken for the moment; its pins are free
    void setSleeping(bool isSleeping);
    bool isTemp = false;

    virtual void handleItemTransition(ItemTransported* item);

    /// Beyond a target that cannot take the item: the first joint further on that can.
    Joint* findNextJointWhichCanPassObject(const ItemTransported* item);

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void prepare4Removal() override;

private:
    void connect(ProcessorOfItems* from, ProcessorOfItems* to, bool isFirstTime);
    void setPinsAvailability(bool areFree);
    void disconnect();

    int obFromPinId_ = -1, obToPinId_ = -1;
    bool isSleeping_ = false;
};
