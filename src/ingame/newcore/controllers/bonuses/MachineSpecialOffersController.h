#pragma once

#include "platform/Ref.h"
#include "service/Interval.h"

class Machine;
class World;

/// Picks anew, every few minutes, the machine that may be boosted for nothing, the one that may be boosted for longer
/// after a video, and the one that may be upgraded for less after a video.
class MachineSpecialOffersController {
public:
    explicit MachineSpecialOffersController(const World& world);
    ~MachineSpecialOffersController();

    void doStep(double realMoment);
    void clear();

    bool isBoostAvailable4Machine(const Machine* machine) const { return boost_.machine == machine; }
    bool isRewBoostAvailable4Machine(const Machine* machine) const { return rewBoost_.machine == machine; }
    bool isRewUpgradeAvailable4Machine(const Machine* machine) const { return rewUpgrade_.machine == machine; }

private:
    struct Offer {
        Interval betweenPicks;
        Ref<Machine> machine = {};
    };

    const World& world_;
    Offer boost_, rewBoost_, rewUpgrade_;
};
