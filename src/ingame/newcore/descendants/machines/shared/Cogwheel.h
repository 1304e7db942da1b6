#pragma once

#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/rotation/FingerSpin.h"

/// A stack of toothed rings on one axle. It makes nothing, but all cogs that mesh turn together, and a finger can spin
/// them.
class Cogwheel : public Machine {
public:
    Cogwheel();

    std::vector<double> radiuses;  ///< the largest first
    static constexpr uint32_t BRASS = 0xF0B450;
    uint32_t metal = 0;  ///< the colour of all rings; 0: chosen for each ring by the cog's place
    double getRadOfId(int ring) const { return radiuses[size_t(ring)]; }

    /// An engine shows this among its own buttons: the handle of its cog's chain, or of a new one.
    void createChainButton(std::string hint);

    // Its picture turns tooth by tooth with its neighbour's, so that they visibly mesh at any ratio of radii.
    double getDrawnAngle() const override;
    void react2SystemChange(const Connection* joinedThrough) override;
    const ConnectorPin* findMeshingPin() const override;

    void initProperties(Arguments& from) override;
    std::string buildInfoTextString() const override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void createConnectionPointsAndPins() override;
    void createOnscreenButtons4PossibleActions() override;
    void actualizeVisualsFromCurrentPhaseAndState() override;
    void onSnapped2NewPosition() override;

protected:
    void insideInitVisuals() override;
    void applyObjScaleX2Params(bool) override {}
    virtual int buildCWOfRadius(double radius, int ring);  ///< draws it sharp and blurred; returns the number of teeth
    virtual void modBlurredRotor();
    virtual void modVisibleRotor();

    bool reaction2MouseDown() override;
    bool reaction2MouseUp() override;
    bool reaction2MouseEnter() override;
    bool reaction2MouseExit() override;
    bool reaction2MouseMoveTouched() override { return spin_.start(), followFinger(); }
    bool reaction2MouseMoveUntouched() override { return followFinger(); }

    /// Teeth that stand round a ring, and the blur that they make. Old ones belong to wheels of the old edition.
    enum class Teeth { None, Copper, Brass, Old, OldSmall };
    int buildPaintedRing(double radius, int wheel, Teeth teeth);

    Ref<Sprite> rotor_, blurredRotor_;  // one of them is shown
    Ref<DisplayObject> axisHex_;

private:
    uint32_t chooseTint(Point place, int ring) const;
    double fitToothWidth(double radius, double width) const;
    void addBlurredTeeth(double radius, uint32_t tint);
    int teethAt(const ConnectorPin* pin) const;
    void startPicture(const Connection& link);
    void showBlurWhenFast();
    bool followFinger();
    void endSpin();

    std::vector<int> teeth_;  // on each ring
    Point tintedAt_;
    double angleAtStart_ = 0, turnsWithSystem_ = 1;  // of the picture: its first angle, and its ratio to the system
    bool wasFast_ = false;                           // at the last refresh: it takes two in a row to switch pictures
    FingerSpin spin_{*this};
};
