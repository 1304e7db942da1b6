#pragma once

#include "platform/Sprite.h"

class Value;

/// A panel that lies over the world and the menu.
class InterfacePage : public Sprite {
public:
    explicit InterfacePage(std::string className) : className_(std::move(className)) {}

    bool mustBClosedWhenAnotherOpens = true;

    virtual void show(const Value& params);  ///< may be called many times, with other parameters
    virtual void hide();
    virtual void alignOnScreen() {}

    // For pages that refresh themselves: the player leaves the game, or comes back.
    virtual void pauseUpdatesTimer() {}
    virtual void startUpdatesTimer() {}

private:
    void log(std::string_view event) const;

    const std::string className_;
};
