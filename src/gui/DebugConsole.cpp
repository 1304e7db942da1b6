/*
 * Draws a dark panel with the device's description above the latest events. The constructor fills
 * it once and then starts the timer, which repeats refresh; size and text are both renewed there,
 * so the panel also follows a changed screen.
 */
#include "gui/DebugConsole.h"

#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Device.h"
#include "platform/Image.h"
#include "platform/Stage.h"

constexpr double WIDTH = .67, HEIGHT = .75;  // shares of the screen
constexpr double BORDER = 15;

DebugConsole::DebugConsole()
    : ground_(make<Image>()),
      text_(make<MultilangTextField>(
          "", Point{BORDER, 2 * BORDER},
          TextStyle{.fontScale = .5, .align = TextAlign::Left, .wrapMode = WrapMode::Crop, .isTranslatable = false})) {
    isOneTarget = true;
    ground_->setTint(0x101418);
    ground_->setAlpha(.9);
    add(ground_);
    add(text_);
    onTouch = [this](const TouchEvent& event) {
        if (event.find(this, TouchPhase::Ended)) removeFromParent();
    };
    refresh();
    timer_.start();
}

DebugConsole::~DebugConsole() = default;

void DebugConsole::refresh() {
    const double width = WIDTH * ConstLibrary::gameWidth(), height = HEIGHT * ConstLibrary::gameHeight();
    ground_->setSize(width, height);
    text_->setMaxTextWidth(width - 2 * BORDER, false);
    // Two borders lie above the text and one below. A height of 600 and lines of 20 give 555 / 20,
    // so 27 whole lines.
    text_->setMaxTextLines(int((height - 3 * BORDER) / text_->getSingleLineHeight()), false);
    text_->showText(Device::description() + "\n" + EnhanceWrapper::latestEvents());
}
