#pragma once

#include "ingame/newcore/gui/tutsprites/TutSprite.h"

class DraggedGroup;
class Machine;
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

    void endWithPlacement();                   ///< of what the player carries now
    void keepClearOf(const Machine* machine);  ///< of which it speaks
    bool mustWait() const override;            ///< while he reads a window

private:
    void teach(double seconds) override;
    void turnTo(size_t page);
    void keepClear();

    const std::vector<Page> pages_;
    const double patience_;
    Ref<DraggedGroup> subject_;
    Ref<const Machine> spokenOf_;
    size_t page_ = 0;
    double pageAge_ = 0;
    bool hasMetNotice_ = false;  // it keeps below the place of that from then on
    const Ref<Sprite> stage_ = make<Sprite>();
};
