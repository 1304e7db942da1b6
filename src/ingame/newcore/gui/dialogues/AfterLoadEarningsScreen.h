#pragma once

#include "gui/Dialogue.h"
#include "gui/elements/OldFilmEffect.h"
#include "service/ImageModifier.h"

class BitBtn;
class MultilangTextField;
class SilentFilmFrame;
class StartHall;
class WorldsBtnsSlider;

/// Welcomes the player back: how long he was away, what his machines have earned, and which other worlds there are.
class AfterLoadEarningsScreen : public Dialogue {
public:
    AfterLoadEarningsScreen();
    ~AfterLoadEarningsScreen() override;

    void addAbsence(double seconds, double earned);  ///< adds to what it shows already
    void react2Resize() override;

private:
    double prizeMoney() const { return earningsAway_ > 50 ? 2 * earningsAway_ : 100; }
    void describeSelectedWorld();

    double timeAway_ = 0, earningsAway_ = 0;
    const Ref<Sprite> page_ = make<Sprite>();  // its origin is the middle of the screen's upper edge
    Ref<StartHall> hall_;
    Ref<Image> card_;
    Ref<SilentFilmFrame> frame_;
    Ref<MultilangTextField> title_, away_, earned_, advertCaption_, world_, openInfo_;
    Ref<BitBtn> continueButton_, advertButton_, otherGameButton_;
    const Ref<Sprite> advertHolder_ = make<Sprite>();
    Ref<WorldsBtnsSlider> worlds_;
    Ref<Clip> face_;
    const Ref<ImageModifier> pulse_ = make<ImageModifier>();
    OldFilmEffect film_{page_};
};
