#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

class ConnectorPin;
class ProcessorOfItems;

/// A link that carries rotation from one processor to another, times a ratio: each frame, right after its source was
/// stepped, or, when it is mechanical, as a rigid coupling inside a mechanical system. It holds its two ends, and leaves
/// their lists when it goes.
class Connection : public BasicGameObject {
public:
    ~Connection() override;

    Ref<ProcessorOfItems> obFrom, obTo;
    double coef = 1;
    double createdExtensionDist = 0;  ///< between the ends when it was made
    ConnectorPin* obFromPin() const;
    ConnectorPin* obToPin() const;
    bool hasPin(const ConnectorPin* pin) const;

    // How a kind behaves; set in its constructor
    bool isMechanical = false;
    bool isAbsValueOnly = false;              ///< its target always turns forwards
    bool isOnlyDecorative = false;            ///< neither stepped nor drawn with its source
    bool alwaysVisualize = false;             ///< drawn with both ends off screen too
    bool isModifiedWhenPartsDragged = false;  ///< stretches instead of breaking
    bool isFlexibleDirectionIfTowardsMechSystem = false;
    bool doesMoveChildrenWithParetMovement = false;  ///< its target moves with its source
    bool doesMoveParentsWithChildMovement = false;

    // While something is dragged
    bool isSleeping() const { return isSleeping_; }  ///< broken for the moment; its pins are free
    void setSleeping(bool isSleeping);
    bool isTemp = false;         ///< made by the drag, kept only if it is approved
    bool isModifiedNow = false;  ///< being reshaped by the drag
    virtual void rebuildVisuals() {}

    /// A link into a mechanical system pushes it forwards, whichever member it drives.
    void adjustDirection2System();

    bool isAnyEndOnScreen() const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;
    void prepare4Removal() override;

protected:
    void connect(ProcessorOfItems* from, ProcessorOfItems* to, bool isFirstTime);

private:
    void setPinsAvailability(bool areFree);
    void disconnect();

    int obFromPinId_ = -1, obToPinId_ = -1;
    bool isSleeping_ = false;
};
