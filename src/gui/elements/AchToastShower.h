#pragma once

#include "platform/Sprite.h"
#include "platform/Texture.h"
#include "service/ImageModifier.h"

class Clip;
class ShadowedTextField;

/// What a note about an achievement says, in English or by codes.
struct AchToast {
    std::string name, description;
    Ref<Texture> icon = {};  ///< a cup when there is none
};

/// Tells the player about achievements: a plate comes down from the upper edge of the screen, one after another.
class AchToastShower : public Sprite {
public:
    static constexpr double HEIGHT = 170;  ///< that it takes, from its origin down

    AchToastShower();
    ~AchToastShower() override;

    void enqueueAch2Show(AchToast toast) { waiting_.push_back(std::move(toast)); }
    void doFrameStep();

private:
    void show(const AchToast& toast);

    std::vector<AchToast> waiting_;
    Ref<Sprite> plate_ = make<Sprite>();
    Ref<Clip> icon_;
    Ref<ShadowedTextField> name_, description_;
    ImageModifier slide_;
};
