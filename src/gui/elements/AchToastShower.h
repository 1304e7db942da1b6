#pragma once

#include "platform/Sprite.h"
#include "platform/Texture.h"

class Clip;
class NinePartsBgd;
class ShadowedTextField;

/// What a note about an achievement says, in English or by codes.
struct AchToast {
    std::string name, description;
    Ref<Texture> medal = {};  ///< a cup when there is none
};

/// Tells the player about achievements: small plates glide into an upper corner, one after another, and take no touches.
class AchToastShower : public Sprite {
public:
    AchToastShower();
    ~AchToastShower() override;

    void enqueueAch2Show(AchToast toast) { waiting_.push_back(std::move(toast)); }
    void doFrameStep(bool mustWait = false);

private:
    void show(const AchToast& toast);

    std::vector<AchToast> waiting_;
    int framesLeft_ = 0;  // of the plate's time
    Ref<Sprite> plate_ = make<Sprite>();
    Ref<NinePartsBgd> ground_;
    Ref<Clip> icon_;
    Ref<ShadowedTextField> name_, description_;
};
