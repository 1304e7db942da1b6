#pragma once

class ItemTransported;

/// A machine that may lie on a ring of tracks, and treats an item alike each time it comes round: a long step need not
/// play every lap.
class IMetOnEveryLap {
public:
    virtual ~IMetOnEveryLap() = default;
    virtual void react2SkippedLaps(ItemTransported&, double) {}
};
