#pragma once

#include "ingame/newcore/gui/tutsprites/SpeechCard.h"
#include "ingame/newcore/gui/tutsprites/TutHand.h"

class Machine;

/// One tutorial, over the whole screen. Only its card takes touches, so the game goes on around it. It is laid out anew
/// in every step, and so follows the view and the window wherever they go.
class TutSprite : public Sprite {
public:
    TutSprite();

    bool isActive = true;  ///< false: it is done, or the player has had enough
    const Cue& cue() const { return cue_; }
    void doStep(double seconds);
    virtual void react2TouchAt(Point) {}  ///< a finger has come down somewhere on the screen
    virtual bool mustWait() const { return false; }

protected:
    virtual void teach(double seconds) = 0;              ///< brings the cue and the card up to date
    virtual bool isAbout(const Rect& screen) const = 0;  ///< what the butler speaks of lies there
    static Rect findOnScreen(const Machine& machine);

    const Ref<SpeechCard> card_ = make<SpeechCard>();
    Cue cue_;
    double sceneHeight_ = 0;  ///< of what stands on the card

private:
    Rect findPlaceOfCard() const;

    double age_ = 0;  // seconds on show
};
