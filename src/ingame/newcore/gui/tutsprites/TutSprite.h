#pragma once

#include "ingame/newcore/gui/tutsprites/SpeechCard.h"
#include "ingame/newcore/gui/tutsprites/TutHand.h"

class Machine;

/// One tutorial, over the whole screen. Only its card takes touches, so the game goes on around it; and as it lays itself
/// out in every step, it follows the view and the window wherever they go.
class TutSprite : public Sprite {
public:
    TutSprite();

    bool isActive = true;     ///< false: it is done, or the player has had enough
    bool wasIgnored = false;  ///< so it has gone by itself
    int flag = -1;            ///< of the trigger that started it
    const Cue& cue() const { return cue_; }
    bool needs(const Rect& screen) const;
    void doStep(double seconds);
    virtual void react2TouchAt(Point) {}  ///< a finger has come down somewhere on the screen
    virtual bool mustWait() const { return false; }

protected:
    virtual void teach(double seconds) = 0;                  ///< brings the cue and the card up to date
    virtual double getHeightAboveCard() const { return 0; }  ///< of what stands on it, in its own measure

    /// Whatever the player should read or look at now: hints, an open window, what he carries and the marks of places for
    /// it, what a lesson adds, on the screen, and where he is at work. The card goes where it hides the least of it, and
    /// then of all other machines.
    std::vector<Rect> mustBeSeen_;
    std::vector<Rect> toRead_;                 ///< of these, the hints and the window
    void keepInSight(const Machine& machine);  ///< with its price or its number

    const Ref<SpeechCard> card_ = make<SpeechCard>();
    Cue cue_;

private:
    void placeCard(double seconds);

    static inline size_t place_ = 0;  // the next card comes up where the last one stood, if it hides nothing there
    double sinceMoved_ = 0, unease_ = 0;
};
