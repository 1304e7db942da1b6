#pragma once

#include "ingame/newcore/basics/Mover.h"

/// An invisible slope on which items roll: the steeper, the faster.
class TrackWithRolling : public Mover {
public:
    TrackWithRolling() { skipsVisualization = true; }

    void setFactory(MainFactory* factory) override;
    void createConnectionPointsAndPins() override;
    void updatePinsDataAfterGeomChanges() override;
    void receiveEnteringItem(ItemTransported* item, bool isFromDrop = false) override;
    void initializeItemProcessing(ItemTransported* item) override;

protected:
    void recalcParams() override;
    virtual void soundDrop() { initiateSound("coinDropAndRollSmall", .25, 0, .25); }

private:
    double rollOmega_ = 1;  // of the items on it, clockwise towards the right
};

/// The same slope with a visible rail.
class VisibleTrackWithRolling : public TrackWithRolling {
protected:
    void insideInitVisuals() override;
    void clearVisuals() override;
    void reBuildVisualsTemp() override { reBuildVisualsFinal(); }
};

/// The coin track of the earliest edition.
class OldCoinsTrack : public TrackWithRolling {
public:
    OldCoinsTrack() { smoothesPrevItemPosition = false; }

protected:
    void insideInitVisuals() override;
    void clearVisuals() override { removeAll(); }
};
