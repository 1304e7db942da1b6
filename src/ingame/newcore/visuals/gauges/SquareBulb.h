/*
 * Keeps its state in the lit picture: its visibility is the switch, and the values of Color are
 * its frames.
 */
#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A little lamp.
class SquareBulb : public Sprite {
public:
    enum Color { AMBER, GREEN };

    explicit SquareBulb(Color color = AMBER);
    void setColor(Color color) { lit_->setFrame(color); }
    void setSwitched(bool isOn) { lit_->setVisible(isOn); }
    bool isSwitched() const { return lit_->visible(); }

private:
    Ref<Clip> lit_;
};
