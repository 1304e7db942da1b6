#pragma once

#include "gui/Answer.h"
#include "gui/Dialogue.h"
#include "platform/Timer.h"

class BitBtn;
class InterfaceButton;
class MultilangTextFieldOld;
class TitledBox;

/// A small box with a question and one or two answers; the world can be played around it.
class Call2ActionMessage : public Dialogue {
public:
    struct Content {
        std::string caption = {}, text = {};
        std::function<std::string()> liveText = {};  ///< in place of `text`, if its figures change while it is read
        std::vector<Answer> answers;
        std::string type = "misc", addition = {};  ///< its name in the analytics
        double height = .25;                       ///< its y; below 1, a share of the screen's height
    };

    explicit Call2ActionMessage(Answer::Listener onAnswer);
    ~Call2ActionMessage() override;

    void show(Content content);  ///< the answers follow a quarter of a second later

    void react2Resize() override;
    void react2TouchEvent(const TouchEvent& event) override;
    bool handleBack() override;

private:
    void showText();
    void showButtons(bool areThere);
    void choose(Answer answer);

    const Answer::Listener onAnswer_;
    Content content_;
    const Ref<TitledBox> box_;
    Ref<MultilangTextFieldOld> caption_, text_;
    Ref<InterfaceButton> cancelButton_;
    const Ref<Sprite> buttonsHolder_ = make<Sprite>();
    std::array<Ref<BitBtn>, 2> buttons_;
    BitBtn* pressed_ = nullptr;  // a finger that came down on an earlier question does not answer this one
    Timer showButtonsTimer_{250, 1, [this] { showButtons(true); }};
    Timer liveTextTimer_{1000, Timer::FOREVER, [this] { showText(); }};
};
