#pragma once

#include "platform/Ref.h"
#include "platform/Timer.h"

class SilentFilmMessage;
class Sprite;
class Tooltip;
struct TouchEvent;

/// The situations in which a film-frame message stops the play.
enum class FilmMessage { Crash, Consent, DamagedStore, DamagedWorld };

/// Everything that the game says to the player above the world, and that his touches answer.
class ScreenMessagesController : public Counted {
public:
    explicit ScreenMessagesController(Sprite* msgsParent);  ///< where the messages appear; it owns this
    ~ScreenMessagesController() override;

    void performActionOfCode(FilmMessage code);
    void setDelayedAction(FilmMessage code, double seconds);  ///< in place of one that is still waiting

    struct SmallText {
        std::string caption, text = {};  ///< in English
        double milliseconds = -1;        ///< -1: until a tap
        double height = 0;               ///< below 1 a share of the screen's
        double delay = 0;                ///< in seconds
    };
    void showSmallText(const SmallText& text);
    void hideSmallText(bool isAtOnce = false);
    bool isSmallTextShowing() const;

    bool isShowingSomething() const;
    void hideMessage();
    void clear();  ///< the world begins anew

    bool handleTouch(const TouchEvent& event);  ///< true: nothing below may hear of it
    void react2Resize();

private:
    Sprite* const msgsParent_;
    const Ref<SilentFilmMessage> silentMessage_;
    const Ref<Tooltip> toolTip_;
    FilmMessage delayedShowId_{};
    Timer delayTimer_{1000, 1, [this] { performActionOfCode(delayedShowId_); }};
};
