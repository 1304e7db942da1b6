#pragma once

#include "gui/elements/ScreenMsgPayload.h"

class Image;

/// The list of backups inside a film message: a finger drags it up and down, and a tap chooses one.
class OpenBkpDialogue : public ScreenMsgPayload {
public:
    struct Entry {
        std::string text;
        std::function<void()> restore;
    };
    explicit OpenBkpDialogue(std::vector<Entry> entries);  ///< from top to bottom
    ~OpenBkpDialogue() override;

    bool react2TouchEvent(const TouchEvent& event) override;
    void performTouchEffect() override { entries_[size_t(pressed_)].restore(); }
    void react2Resize() override;

private:
    void scrollTo(double y);

    const std::vector<Entry> entries_;
    Ref<Image> ground_, topCover_, bottomCover_;
    const Ref<Sprite> buttonsHolder_ = make<Sprite>();
    int pressed_ = -1;  // -1 also once the finger drags the list
    Point pressedPt_;
};
