#pragma once

#include "gui/SilentFilmMessage.h"
#include "ingame/newcore/gui/dialogues/Call2ActionMessage.h"
#include "ingame/newcore/messages/RewardedVideos.h"

class SpeedingUpTimeInformer;
class StoryMessage;
class Tooltip;
class World;

using FilmMessage = SilentFilmMessage::Content;
using Call2Action = Call2ActionMessage::Content;

/// Shows all that the game says to the player above the world, and carries out what he answers. It knows no message
/// itself: they are composed in `messages/`, in English, each with its subject.
class ScreenMessagesController : public Counted {
public:
    explicit ScreenMessagesController(Sprite* msgsParent);  ///< where the messages appear; it owns this
    ~ScreenMessagesController() override;

    /// Each in place of one of its kind that shows, or still waits.
    void show(FilmMessage message, double secondsLater = 0);
    void show(Call2Action box);

    struct SmallText {
        std::string caption, text = {};
        double milliseconds = -1;  ///< -1: until a tap
        double height = 0;         ///< below 1 a share of the screen's
        double delay = 0;          ///< in seconds
    };
    void showSmallText(const SmallText& text);
    void hideSmallText(bool isAtOnce = false);
    bool isSmallTextShowing() const;
    void showStoryMessage(std::string_view caption, std::string_view text, double height);
    void showProgressOf(const World& world);  ///< every frame; while it loads, or plays a long time that it missed

    /// Brings the dialogue of this class to the top; unless it is open already, it is made from the arguments.
    template <class T, class... Args>
    T& open(Args&&... args) {
        return *msgsParent_->add(find<T>() ? Ref<T>(find<T>()) : make<T>(std::forward<Args>(args)...));
    }

    void performEffect(const Answer& answer);
    bool canLaunchRewardedNow() const { return videos_.canLaunchRewardedNow(); }

    bool isShowingSomething() const;  ///< the box does not count: the play goes on around it
    bool isMessageShownNow() const { return find<Call2ActionMessage>(); }
    bool isAwaitingAnswer() const { return silentMessage_->parent() || find<Dialogue>(); }
    void clear();  ///< the world begins anew

    // True: nothing below may hear of it
    bool handleTouch(const TouchEvent& event);
    bool handleBack();
    void react2Resize();

private:
    template <class T>
    T* find() const {
        for (const Ref<DisplayObject>& child : msgsParent_->children())
            if (T* const found = as<T>(child)) return found;
        return nullptr;
    }
    void hideProgress();
    std::vector<Ref<Dialogue>> openDialogues() const;  // the uppermost first

    Sprite* const msgsParent_;
    RewardedVideos videos_;
    const Answer::Listener onAnswer_ = [this](const Answer& answer) { performEffect(answer); };
    const Ref<SilentFilmMessage> silentMessage_;
    const Ref<Tooltip> toolTip_;
    const Ref<StoryMessage> storyMessage_;
    Ref<SpeedingUpTimeInformer> informer_;
    FilmMessage delayed_;
    Timer delayTimer_{1000, 1, [this] { show(std::move(delayed_)); }};
};
