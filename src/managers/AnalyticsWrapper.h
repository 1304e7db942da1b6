#pragma once

#include "managers/Pluggable.h"
#include "platform/Value.h"

/// A service that tells the studio what all players do. This one, which the game comes with, sends nothing.
class AnalyticsWrapper : public Pluggable<AnalyticsWrapper> {
public:
    struct User {
        std::string id, platform, gameVersion;
    };
    virtual void start(const User&) {}  ///< the player has agreed: events may follow
    virtual void stop() {}              ///< he no longer does: nothing more may leave the device
    virtual void logEvent(std::string_view /*name*/, const Value::Record& /*data*/) {}
};
