#pragma once

#include "platform/Sprite.h"

class BitBtn;
class Clip;
class Image;
class MultilangTextField;
class SmallButton;

/// The workshop's butler, and a bubble with what he says. Its origin is the middle of its lower edge.
class SpeechCard : public Sprite {
public:
    static constexpr double WIDTH = 960;

    enum Mood { CALM, GLAD, AMAZED, WORRIED, SLY };  ///< in the order of his pictures

    struct Speech {
        std::string_view text, caption = {};  ///< in English
        Mood mood = CALM;
        std::string_view answer = {};  ///< the caption of its button; without one, there is no button
    };

    SpeechCard();
    ~SpeechCard() override;

    const Ref<BitBtn> answerButton;
    const Ref<SmallButton> closeButton;

    void say(const Speech& speech);  ///< the same text again changes nothing
    void doStep(double seconds);
    double getTallness() const { return tallness_; }

private:
    const Ref<Sprite> bubble_ = make<Sprite>();
    Ref<Image> paper_;
    Ref<Clip> face_;
    Ref<MultilangTextField> caption_, text_;
    std::string said_;
    double sinceSaid_ = 0, tallness_ = 0;
};
