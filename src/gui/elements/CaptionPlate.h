#pragma once

#include "platform/Sprite.h"
#include "platform/Texture.h"

class Image;
class MultilangTextFieldOld;

/// A caption and an explanation in the middle of a plate, which grows with them.
class CaptionPlate : public Sprite {
public:
    struct Style {
        Texture* ground;
        double scale;   ///< of the ground's picture
        double border;  ///< round the texts
        double alpha;   ///< of the ground
        int captionSize, explanationSize;
    };
    explicit CaptionPlate(const Style& style);
    ~CaptionPlate() override;

    void showTexts(std::string_view caption, std::string_view explanation);

private:
    const Style style_;
    Ref<Image> ground_;
    Ref<MultilangTextFieldOld> caption_, explanation_;
};
