#pragma once

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/basics/Machine.h"

/// What a machine has made and not let go yet. It gathers and leaves as one load, so that the player can follow it
/// however fast the machine runs. Neither a save nor a sale loses any of it.
class OutputBatch {
public:
    struct Load {
        double number = 0, value = 0;
        double since = 0;  ///< the in-game moment of its first cycle
    };
    /// A load leaves when all of this holds. Times are real seconds, unless the name says that they are in-game.
    struct Rule {
        double pause = 0, ingamePause = 0;     ///< since the last one left
        double hold = 0, holdWhenCrowded = 0;  ///< since this load was begun; the second: in a crowded world
        std::function<bool()> isReady = {};
        bool isMoney = false;     ///< paid out, not let go, when the machine is sold
        bool isInRecord = false;  ///< saved with its machine; otherwise it leaves before each save
    };
    OutputBatch(Machine& owner, Rule rule, std::function<void(const Load&)> letGo);

    const Load& waiting() const { return waiting_; }
    double getMoney() const { return rule_.isMoney ? waiting_.value : 0; }
    void add(double number, double value = 0);
    void restore(const Load& saved);  ///< a load without `since` counts from the save
    void save2Record(SaveWriter& to) const;
    void loadFromRecord(SaveReader& from);
    double lastRelease = 0;       ///< real time; 0: long ago
    double getReadiness() const;  ///< for a gauge, 0 to 1: the pause or the cycle, whichever holds the next load up

    /// Makes one item of a load. While missed time is played, it counts as on its way since the load's first cycle.
    template <class T>
    T* makeItem(const Load& load, Point at, int type = 0) const {
        T* const item = owner_.myFactory->create<T>({at.x, at.y, load.value, load.number, type});
        dateBack(*item, load);
        return item;
    }

    // Called by the machine and its world
    void releaseIfDue();  ///< never while the player carries the machine
    void react2Save();
    void react2Removal();

private:
    void release();
    void dateBack(BasicGameObject& item, const Load& load) const;

    Machine& owner_;
    const Rule rule_;
    const std::function<void(const Load&)> letGo_;
    Load waiting_;
    double begun_ = 0, lastIngameRelease_ = -INFINITY;
};
