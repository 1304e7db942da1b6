#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/visuals/underwater/TentacleVis.h"

/// An arm of an octopus that has taken hold of a cog and cranks it. When the link ends, the octopus gets its arm back.
class RotatingTentacle : public LinkWith<FLEXIBLE> {
public:
    RotatingTentacle();

    // On the octopus, as if it were not mirrored
    Point getRoot() const { return root_; }
    Point getTip() const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void rebuildVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override { rebuildVisuals(); }
    void prepare4Removal() override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
    void onConnected(bool isFirstTime) override;

private:
    Point getGrip() const;  // in the world

    Point root_;
    Point outDelta_;  // from the middle of the cog to that of the circle which the tip describes
    double outMoveRad_ = 0, outMovePhi_ = 0, fixedDeltaPhi_ = 0;
    Ref<TentacleVis> vis_;
};
