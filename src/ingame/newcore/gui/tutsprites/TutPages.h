#pragma once

#include "ingame/newcore/gui/tutsprites/TutSprite.h"

class DraggedGroup;
class TutScene;

/// Pages that the player turns with a button: the butler's words, perhaps with a scene above that shows what he means.
class TutPages : public TutSprite {
public:
    struct Page {
        SpeechCard::Speech speech;
        Ref<TutScene> scene;
    };
    explicit TutPages(std::vector<Page> pages, double patience = INFINITY);  ///< seconds until it closes by itself
    ~TutPages() override;

    void endWithPlacement();               ///< closes when the player has placed what he carries now
    void speakOf(const Machine* machine);  ///< the card then does not hide it
    bool mustWait() const override;        ///< while the player has a window open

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
