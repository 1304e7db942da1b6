#pragma once

#include "ingame/newcore/basics/Connection.h"
#include "platform/Image.h"

/// A piston rod. Each of its ends rides on a crank or slides along a line; between two cranks it is a rigid coupling.
class PusherConnector : public Connection {
public:
    enum Mode { SLIDER_TO_CRANK, CRANK_TO_SLIDER, CRANK_TO_CRANK, SLIDER_TO_SLIDER };

    PusherConnector();
    Point startOfRod() const;  ///< in the world, now
    Point endOfRod() const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool suits(const ProcessorOfItems& source, const ProcessorOfItems& target) const override;
    void onConnected(bool isFirstTime) override;
    void reflectVertically() override;

    struct Stroke {
        Point middle;  // from its machine's position
        double radius = 0;
        double direction = 0;  // of a slider: 0 is to the right, a quarter turn is up
        Point at(double phase, bool isCrank) const;
    };
    bool startsOnCrank() const { return moveMode_ == CRANK_TO_SLIDER || moveMode_ == CRANK_TO_CRANK; }
    bool endsOnCrank() const { return moveMode_ == SLIDER_TO_CRANK || moveMode_ == CRANK_TO_CRANK; }
    virtual void placeRod();

    Stroke in_, out_;
    Ref<Image> rod_, inAxis_, outAxis_;

private:
    void setMode(int mode);

    Mode moveMode_ = SLIDER_TO_CRANK;
    double fixedDeltaPhi_ = 0;  // how far the phase of the target's end is ahead
};
