#pragma once

#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class AppPreloader;
class BitBtn;
class MultilangTextField;

/// Asks a new player to agree to what happens with his data. It takes over the picture that he has been looking at
/// while the game was loading, and gives it back as it was.
class GDPRGate : public Sprite {
public:
    GDPRGate(AppPreloader* preloader, std::function<void()> onAccept);
    ~GDPRGate() override;

    void react2Resize();

private:
    void enter();
    void layOut();

    const Ref<AppPreloader> preloader_;
    Ref<MultilangTextField> caption_, explanation_;
    Ref<BitBtn> acceptButton_, privacyButton_;
    const Ref<Sprite> acceptHolder_ = make<Sprite>();
    std::array<UltimateTweener, 11> tweens_;
    UltimateTweener pulse_;
};
