#pragma once

#include "ingame/newcore/service/placing/LiftedLinks.h"
#include "ingame/newcore/service/placing/PossiblePosition.h"

/// A pin that is moved while its machine stays: the aim of a drill, the far end of a bridge. The machine says which
/// pins go with it, where it may be and what it can reach, and changes its own shape to follow. It serves one drag.
class DraggedPin {
public:
    using Pins = std::vector<ConnectorPin*>;

    explicit DraggedPin(ConnectorPin& pin);  ///< the links of all moved pins sleep from now on

    const Ref<ConnectorPin> draggedPin;
    Pins findMovedPins() const { return findPinsMovedWith(*draggedPin); }  ///< `draggedPin` first
    Pins findSurroundingPins() const { return findPinsInReach(*draggedPin); }
    static Pins findPinsInReach(ConnectorPin& dragged);  ///< all free pins that `dragged` could be led to

    void setDraggedPin2Coords(Point place);  ///< unless its host refuses
    bool snap2ConnectedPosition();           ///< false: nothing fits nearby, and it stays where it is

    // The end
    void approvePreparedConnections4CurrentPosition();  ///< removes the sleeping links, even if no new ones are made
    void resetInitialPos();                             ///< with the links that it had there

private:
    static Pins findPinsMovedWith(ConnectorPin& pin);

    const Point startPoint_;
    LiftedLinks sleepingLinks_;
    std::optional<PossiblePosition> position2BAppliedOnConfirm_;
};
