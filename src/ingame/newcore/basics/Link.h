#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

class ConnectorPin;
class ProcessorOfItems;

/// What connections and joints have in common: two ends, which they hold, and the pins that they occupy there. A link
/// first reads its properties, then joins its ends, and stands in their lists for as long as it exists. One that lacks
/// an end, or does not suit it, leaves the world without being connected, drawn or stepped.
class Link : public BasicGameObject {
public:
    Link();
    ~Link() override;

    Ref<ProcessorOfItems> obFrom, obTo;
    bool doesMoveChildrenWithParentMovement = false;  ///< its target moves with its source
    bool doesMoveParentsWithChildMovement = false;    ///< its source moves with its target

    ConnectorPin* obFromPin() const;
    ConnectorPin* obToPin() const;
    bool hasPin(const ConnectorPin* pin) const;
    ProcessorOfItems* findOtherObject(const ProcessorOfItems* end) const { return end == obFrom ? obTo : obFrom; }

    bool isSleeping() const { return isSleeping_; }  ///< suspended by a drag; its pins are free
    void setSleeping(bool isSleeping);

    void enterWorld(bool isFirstTime) final;
    void prepare4Removal() override;

protected:
    virtual bool suits(const ProcessorOfItems&, const ProcessorOfItems&) const { return true; }  ///< source, target
    virtual void onConnected(bool) {}  ///< both ends are there and know of it; false: it was loaded

    void disconnect();  ///< the destructors of connections and joints call it
    virtual void enterListsOfEnds(bool isFirstTime) = 0;
    virtual void leaveListsOfEnds() = 0;

    /// An end as arguments and saves name it.
    struct End {
        int number = -1;
        int classId = -1;  ///< -1: any machine
    };
    End source_, target_;
    int obFromPinId_ = -1, obToPinId_ = -1;  // numbers on the ends; -1: none

private:
    void setPinsAvailability(bool areFree);

    bool isSleeping_ = false;
};
