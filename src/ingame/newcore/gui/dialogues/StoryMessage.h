#pragma once

#include "platform/Sprite.h"
#include "service/UltimateTweener.h"

class CaptionPlate;

/// A few words of the story: they drop in from above, stay a while, and sink away.
class StoryMessage : public Sprite {
public:
    StoryMessage();
    ~StoryMessage() override;

    void show(std::string_view caption, std::string_view text, double height);
    void hide();  ///< at once
    void react2Resize();

private:
    void sink();

    const Ref<CaptionPlate> plate_;
    UltimateTweener tween_;
    Timer hideTimer_{5000, 1, [this] { sink(); }};
};
