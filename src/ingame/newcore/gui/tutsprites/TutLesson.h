#pragma once

#include "ingame/newcore/gui/tutsprites/TutSprite.h"

class SmallButton;
class Image;
class VisibleWorld;

/// Shows a hand at the place where the player should act, with a few words, until he has done it. If the place is out
/// of sight, it shows the way there first.
class TutLesson : public TutSprite {
public:
    struct Progress {
        double seconds = 0;
        int taps = 0;  ///< under the hand
    };
    /// Looks at the game every frame and says what is to be done next; nothing when all is done, or can't be any more.
    /// As it keeps no count of steps, the player may go back or take any other road.
    using Script = std::function<std::optional<Cue>(const Progress&)>;

    TutLesson(VisibleWorld& view, Script script);
    ~TutLesson() override;

    void react2TouchAt(Point screen) override;

private:
    void teach(double seconds) override;
    bool isAbout(const Rect& screen) const override { return screen.contains(cue_.at) || screen.contains(cue_.to); }
    void leadIntoSight();

    VisibleWorld& view_;
    const Script script_;
    Progress progress_;
    Point place_;  // where the script's cue points, in the world
    double gestureAge_ = 0;
    const Ref<TutHand> hand_ = make<TutHand>();
    Ref<SmallButton> wayButton_;
    Ref<Image> arrow_;
};
