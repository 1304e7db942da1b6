/*
 * Arranges registered buttons in rows whenever the panel opens, then refreshes the payload, if
 * there is one. Content height is read from the last button's position, so it fits the current
 * width only after open() has run.
 */
#include "ingame/newcore/gui/menu/ExpandableBtnPanel.h"

#include "ingame/newcore/gui/InterfaceButton.h"
#include "localparams/ConstLibrary.h"

constexpr Point FIRST_BUTTON{50, 48}, GRID_STEP{72, 73};
constexpr double LATER_ROWS_FROM = 110;

ExpandableBtnPanel::ExpandableBtnPanel(MenuPayload* payload) : payload_(payload) {
    if (payload) add(payload);
    close();
}

ExpandableBtnPanel::~ExpandableBtnPanel() = default;

void ExpandableBtnPanel::registerButton(InterfaceButton* button) {
    btns_.push_back(button);
    add(button);
}

void ExpandableBtnPanel::open() {
    Point place = FIRST_BUTTON;
    for (InterfaceButton* button : btns_) {
        // A button with a fixed position takes no cell, so the next one closes the gap.
        if (button->isFixedPosition()) continue;
        button->moveTo(place);
        place.x += GRID_STEP.x;
        // At a width of 400, buttons stand at 50, 122, 194, 266 and 338; the next would be at 410,
        // beyond 350, so it starts a row at 110.
        if (place.x > ConstLibrary::gameWidth() - FIRST_BUTTON.x) place = {LATER_ROWS_FROM, place.y + GRID_STEP.y};
    }
    setVisible(true);
    if (payload_) payload_->updateView();
}

void ExpandableBtnPanel::close() {
    for (InterfaceButton* button : btns_) button->setUntouchedState();
    setVisible(false);
}

double ExpandableBtnPanel::getContentHeight() const {
    return std::max(btns_.empty() ? 0 : btns_.back()->y() + FIRST_BUTTON.y,
                    payload_ ? payload_->getPayloadHeight() : 0);
}
