#pragma once

#include "platform/Sprite.h"

class GameLogo;
class ShadowedTextField;
class StartHall;

/// Says why the game can't start, in the game's own letters: those of the system's message boxes are missing on many a
/// desktop.
class Refusal : public Sprite {
public:
    static void show(std::string_view reason);  ///< in a window, until it is closed

    explicit Refusal(std::string_view reason);
    ~Refusal() override;

private:
    void react2Resize();

    Ref<StartHall> hall_;
    Ref<GameLogo> logo_;
    Ref<ShadowedTextField> reason_;
};
