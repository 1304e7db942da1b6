#pragma once

#include "ingame/newcore/gui/tutsprites/TutSprite.h"

class DraggedGroup;
class TutScene;

/// Pages that the player turns with a button: the butler's words, and above them perhaps a scene that shows what he means.
class TutPages : public TutSprite {
public:
    struct Page {
        SpeechCard::Speech speech;
        Ref<TutScene> scene;
    };
    explicit TutPages(std::vector<Page> pages, double patience = INFINITY);  ///< seconds until it goes unasked
    ~TutPages() override;

    void endWithPlacement();               ///< of what the player carries now
    void speakOf(const Machine* machine);  ///< which it does not hide
    bool mustWait() const override;        ///< while he reads a window

private:
    void teach(double seconds) override;
    bool isAbout(const Rect& screen) const override { return subject_ && findOnScreen(*subject_).meets(screen); }
    void turnTo(size_t page);

    const std::vector<Page> pages_;
    const double patience_;
    Ref<DraggedGroup> placement_;
    Ref<const Machine> subject_;
    size_t page_ = 0;
    double pageAge_ = 0;
    const Ref<Sprite> stage_ = make<Sprite>();
};
