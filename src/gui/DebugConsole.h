#pragma once

#include "platform/Sprite.h"
#include "platform/Timer.h"

class Image;
class MultilangTextField;

/// Shows the end of the game's log, to look into a fault on the very device where it happens. A tap closes it.
class DebugConsole : public Sprite {
public:
    DebugConsole();
    ~DebugConsole() override;

private:
    void refresh();

    Ref<Image> ground_;
    Ref<MultilangTextField> text_;
    Timer timer_{1000, Timer::FOREVER, [this] { refresh(); }};
};
