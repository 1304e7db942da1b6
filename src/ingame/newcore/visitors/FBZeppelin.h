#pragma once

#include "ingame/newcore/visitors/BonSensitiveSprite.h"

/// The airship that crosses the screen once a day, with a banner that invites the player to the community.
class FBZeppelin : public BonSensitiveSprite {
public:
    explicit FBZeppelin(World& world);

private:
    void showUp() override;
    void makeAnimMove(double age) override;
    void giveBonus() override;

    const Ref<Sprite> banner_ = make<Sprite>();
    double altitude_ = 0;  // as a share of the screen, from above
};
