#pragma once

class ItemTransported;

/// A machine that may lie on a ring of tracks and does the same to an item on every lap, so that a long step need not
/// play them all.
class IMetOnEveryLap {
public:
    virtual ~IMetOnEveryLap() = default;
    virtual void react2SkippedLaps(ItemTransported&, double) {}
};
