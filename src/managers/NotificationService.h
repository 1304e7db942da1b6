#pragma once

#include "managers/Pluggable.h"

/// A service that reminds the player of the game while it is closed. With this one, which the game comes with, he is
/// not even asked.
class NotificationService : public Pluggable<NotificationService> {
public:
    /// The system asks the player, in its own words. The answer may come much later, or never.
    virtual void requestLocalNotificationPermission(std::function<void(bool isGranted)>) {}
};
