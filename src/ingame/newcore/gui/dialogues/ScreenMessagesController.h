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

/// Shows all messages to the player over the world, and carries out his answers. The messages themselves are composed
/// in `messages/`, in English, with a file for each subject.
class ScreenMessagesController : public Counted {
public:
    explicit ScreenMessagesController(Sprite* msgsParent);  ///< the messages' parent, which owns this
    ~ScreenMessagesController() override;

    /// Each replaces a message of its kind that is shown or still waits.
    void show(FilmMessage message, double secondsLater = 0);
    void show(Call2Action box);

    struct SmallText {
        std::string caption, text = {};
        double milliseconds = -1;  ///< -1: until a tap
        double height = 0;         ///< its y; below 1, a share of the screen's height
        double delay = 0;          ///< in seconds
    };
    void showSmallText(const SmallText& text);
    void hideSmallText(bool isAtOnce = false);
    bool isSmallTextShowing() const;
    void showStoryMessage(std::string_view caption, std::string_view text, double height);
    void showProgressOf(const World& world);  ///< call every frame; shows loading, or catching up after a long absence

    /// Brings the dialogue of this class to the top; unless it is open already, it is made from the arguments.
    template <class T, class... Args>
    T& open(Args&&... args) {
        return *msgsParent_->add(find<T>() ? Ref<T>(find<T>()) : make<T>(std::forward<Args>(args)...));
    }

    void performEffect(const Answer& answer);
    bool canLaunchRewardedNow() const { return videos_.canLaunchRewardedNow(); }

    bool isShowingSomething() const;  ///< a `Call2Action` does not count, as play goes on around it
    bool isMessageShownNow() const { return find<Call2ActionMessage>(); }
    bool isAwaitingAnswer() const { return silentMessage_->parent() || find<Dialogue>(); }
    void clear();  ///< for a world that begins anew

    // True: the event must go no further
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
