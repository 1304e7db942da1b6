#pragma once

#include "platform/Timer.h"
#include "service/ImageModifier.h"

class Sprite;

/// Asks for a tap: as long as it lives, rays turn behind a button, and every ten seconds the button hops.
class HighlightOfButton {
public:
    explicit HighlightOfButton(Sprite* look);
    ~HighlightOfButton();

private:
    void step();

    Ref<Sprite> rays_;
    ImageModifier wobble_, hop_;
    Timer timer_;
};
