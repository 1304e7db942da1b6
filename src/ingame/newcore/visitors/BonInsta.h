#pragma once

#include "ingame/newcore/visitors/BonSensitiveSprite.h"

class ButtonHintTab;
class Image;

/// A button at the screen's edge that takes a picture to be shared. It shakes when there is a reward for that.
class BonInsta : public BonSensitiveSprite {
public:
    explicit BonInsta(World& world);
    ~BonInsta() override;

    void save2Ar(SaveWriter& to) const override;
    void loadFromAr(SaveReader& from) override;

private:
    void showUp() override;
    void makeAnimMove(double age) override;
    void giveBonus() override;
    bool isRewarded() const;

    Ref<Image> picture_;
    Ref<ButtonHintTab> hint_;
    double lastRewardShareTime_ = 0;
};
