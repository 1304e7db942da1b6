#pragma once

#include "platform/Sprite.h"
#include "platform/Texture.h"

class Clip;
class NinePartsBgd;
class ShadowedTextField;

/// What a note about an achievement says: English texts, or codes that the translator knows.
struct AchToast {
    std::string name, description;
    Ref<Texture> medal = {};  ///< a cup when there is none
};

/// Tells the player about achievements: small plates glide into an upper corner, one by one, and take no touches.
class AchToastShower : public Sprite {
public:
    AchToastShower();
    ~AchToastShower() override;

    void enqueueAch2Show(AchToast toast) { waiting_.push_back(std::move(toast)); }
    void doFrameStep(bool mustWait = false);  ///< true: the next plate waits; the one that shows goes on

private:
    void show(const AchToast& toast);

    std::vector<AchToast> waiting_;
    int framesLeft_ = 0;  // until the plate is gone
    Ref<Sprite> plate_ = make<Sprite>();
    Ref<NinePartsBgd> ground_;
    Ref<Clip> icon_;
    Ref<ShadowedTextField> name_, description_;
};
