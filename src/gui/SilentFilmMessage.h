#pragma once

#include "gui/Answer.h"
#include "gui/buttons/SoundingSprite.h"
#include "gui/elements/OldFilmEffect.h"
#include "gui/elements/ScreenMsgPayload.h"
#include "service/UltimateTweener.h"

class DefaultAnswerHighlight;
class MultilangTextField;
class MultilangTextFieldOld;
class SilentFilmFrame;

/// A question or a piece of news that fills the screen like the title card of a silent film. Whoever shows it adds it
/// to the screen and passes it the touches; it leaves by itself when an answer is chosen.
class SilentFilmMessage : public Sprite {
public:
    static constexpr int NO_ANSWER = -1;

    struct Heights {
        int text;     ///< the y of its first line
        int answers;  ///< the text's height and a margin are added to get their y
    };
    struct Content {
        std::string text = {};
        std::function<std::string()> liveText = {};  ///< in place of `text`, if its figures change while it is read
        std::vector<Answer> answers = {};
        int defaultAnswer = NO_ANSWER;  ///< the one that blinks
        int fontSize = 36;              ///< a long text is shown smaller
        Ref<ScreenMsgPayload> payload = {};
        std::optional<Heights> heights = {};                        ///< in the middle of the screen by default
        std::string callType = {}, screenName = {}, addition = {};  ///< its names in the analytics
    };

    explicit SilentFilmMessage(Answer::Listener onAnswer);
    ~SilentFilmMessage() override;

    void showOnScreen(Content content);  ///< the answers follow a quarter of a second later
    void hide();
    void react2Resize();
    bool react2TouchEvent(const TouchEvent& event);  ///< true: the touch must go no further

private:
    struct Row {
        Ref<SoundingSprite> area = make<SoundingSprite>();
        Ref<MultilangTextField> text;
    };
    void renewText();
    void showText();
    void showAnswers();
    Heights findHeights() const;
    int answersTop() const;
    int spareRoom() const;
    void choose(size_t index);
    void removePayload();

    const Answer::Listener onAnswer_;
    Content content_;
    Ref<Image> bgd_;
    Ref<Sprite> innerLayer_ = make<Sprite>(), answersGroupHolder_ = make<Sprite>();
    Ref<SilentFilmFrame> frame_;
    Ref<MultilangTextFieldOld> mainMsg_;
    Ref<DefaultAnswerHighlight> defaultAnsHighlight_;
    std::vector<Row> rows_;  // kept for the next message
    OldFilmEffect film_{this};
    UltimateTweener fade_;
    Timer answerButtonsShowTimer_{250, 1, [this] { answersGroupHolder_->setVisible(true); }};
    Timer liveTextTimer_{1000, Timer::FOREVER, [this] { renewText(); }};
};
