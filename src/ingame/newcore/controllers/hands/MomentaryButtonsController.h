#pragma once

#include "platform/Ref.h"
#include "platform/geometry.h"
#include "service/Interval.h"

class DisplayObject;
class InterfaceButton;
class Machine;
class SomethingNewInformer;
class World;

/// Decides once a second which of the machines near the screen have buttons floating over them. A planned machine that
/// can be bought and was not seen lately gets a marker at the screen's edge, which leads to it.
class MomentaryButtonsController {
public:
    explicit MomentaryButtonsController(World& world);
    ~MomentaryButtonsController();

    void doStep(double realMoment, double seconds);
    void updateInformersOnObjects();  ///< without waiting for the next second
    void clear();

    /// `subCode`: such as "upgrade", "newUpgradePanel", "purchFromPlan". Nullptr: the machine has no such button now.
    InterfaceButton* findButtonOnMachine(const Machine* machine, std::string_view subCode) const;
    bool hasButtonNear(Point place) const;  ///< that would catch a tap on this place in the world

private:
    bool deservesLevelButton(const Machine& machine) const;
    void updateMarkers();
    void placeMarkers();
    void takeFreePlace(DisplayObject& button, double reach);

    World& world_;
    std::vector<Ref<SomethingNewInformer>> informers_;
    std::vector<Ref<InterfaceButton>> markers_;
    std::vector<Ref<Machine>> seenSlots_;
    std::vector<Rect> takenPlaces_;  // in this frame
    Interval betweenUpdates_{1}, untilSlotsAreForgotten_{1800};
};
