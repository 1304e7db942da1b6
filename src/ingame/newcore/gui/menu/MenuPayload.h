#pragma once

#include "platform/Stage.h"

/// What a tab shows in place of a grid of buttons.
class MenuPayload : public Sprite {
public:
    virtual bool handleTouch(const TouchEvent& event) { return event.find(this); }  ///< true: it is taken
    virtual void updateView() = 0;  ///< called when its panel opens or the screen changes
    virtual double getPayloadHeight() const = 0;
};
