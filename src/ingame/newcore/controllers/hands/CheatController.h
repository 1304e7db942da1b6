#pragma once

class TouchInfo;
class World;

/// The makers' own short cuts: rhythms of taps at the two edges of the screen, and on the buttons of the languages.
class CheatController {
public:
    void checkCheat(const TouchInfo& finger, World& world);

    void prepare2LangButtonsClicks() { numLangClicks_ = 0; }
    void react2LangButtonClick();

private:
    std::array<size_t, 2> progress_{};  // in each sequence
    int numLangClicks_ = 0;
};
