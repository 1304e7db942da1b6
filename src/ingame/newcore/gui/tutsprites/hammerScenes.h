// The pages on cogs and pins for a world whose cogs drive hammers.
#pragma once

#include "ingame/newcore/gui/tutsprites/tutScenes.h"
#include "platform/Image.h"

/// A hammer at the right of a cog, and the rod between them.
class DrivenHammer {
public:
    DrivenHammer(MainFactory& factory, Sprite* parent, Point cog);
    ~DrivenHammer();

    ConnectorPin* pin() const;  ///< where a cog meets it
    void show(double seconds, const Machine* drivingCog);

private:
    Machine* const hammer_;
    const Ref<Image> rod_;
    double shownAt_ = 0, cogAngle_ = 0;
};

class HammerCogsScene : public CogsScene {
public:
    HammerCogsScene(MainFactory& factory, const Wheel& cog, bool isGeared);
    void show(double seconds) override;

private:
    DrivenHammer hammer_;
};

class HammerPinsScene : public TutScene {
public:
    HammerPinsScene(MainFactory& factory, const Wheel& cog, Stage stage);
    void show(double seconds) override;

private:
    const Stage stage_;
    Machine* const cog_;
    DrivenHammer hammer_;
};
