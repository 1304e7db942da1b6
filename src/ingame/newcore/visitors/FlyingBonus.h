#pragma once

#include "ingame/newcore/visitors/BonSensitiveSprite.h"

class Clip;
class Image;
enum RewardType : int;

/// A box under a propeller, which flies across the screen and shows what kind of reward is in it.
class FlyingBonus : public BonSensitiveSprite {
public:
    explicit FlyingBonus(World& world);
    ~FlyingBonus() override;

private:
    void showUp() override;
    void makeAnimMove(double age) override;
    void giveBonus() override;

    Ref<Clip> icon_;
    Ref<Image> screw_;
    Point from_, to_;
    Point screen_;  // across which it began to fly
    RewardType type_ = {};
};
