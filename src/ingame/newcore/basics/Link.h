#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

class ConnectorPin;
class ProcessorOfItems;

/// What connections and joints have in common: two ends, which they hold, and the pins that they occupy there. A link
/// stands in the lists of its ends for as long as it exists; one that would lack an end leaves the world at once.
class Link : public BasicGameObject {
public:
    Ref<ProcessorOfItems> obFrom, obTo;
    bool doesMoveChildrenWithParentMovement = false;  ///< its target moves with its source
    bool doesMoveParentsWithChildMovement = false;    ///< its source moves with its target

    ConnectorPin* obFromPin() const;
    ConnectorPin* obToPin() const;
    bool hasPin(const ConnectorPin* pin) const;
    ProcessorOfItems* findOtherObject(const ProcessorOfItems* end) const { return end == obFrom ? obTo : obFrom; }

    // While something is dragged
    bool isTemp = false;                             ///< made by the drag, kept only if it is approved
    bool isSleeping() const { return isSleeping_; }  ///< broken for the moment; its pins are free
    void setSleeping(bool isSleeping);

    void prepare4Removal() override;

protected:
    void connect(ProcessorOfItems* from, ProcessorOfItems* to, bool isFirstTime);
    void disconnect();  ///< every kind's destructor calls it
    virtual void enterListsOfEnds(bool isFirstTime) = 0;
    virtual void leaveListsOfEnds() = 0;

    int obFromPinId_ = -1, obToPinId_ = -1;  // numbers on the ends; -1: none

private:
    void setPinsAvailability(bool areFree);

    bool isSleeping_ = false;
};
