#pragma once

class TouchInfo;
class World;

/// The developers' own shortcuts: sequences of taps at the two edges of the screen, and on the language buttons.
class CheatController {
public:
    void checkCheat(const TouchInfo& finger, World& world);

    void prepare2LangButtonsClicks() { numLangClicks_ = 0; }
    void react2LangButtonClick();

private:
    std::array<size_t, 2> progress_{};  // in each sequence
    int numLangClicks_ = 0;
};
