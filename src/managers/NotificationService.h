#pragma once

#include "managers/Pluggable.h"

/// Whoever may remind the player of the game while it is closed. With this one, which the game comes with, he is not
/// even asked.
class NotificationService : public Pluggable<NotificationService> {
public:
    /// In the system's own words. It may answer much later, or never.
    virtual void requestLocalNotificationPermission(std::function<void(bool isGranted)>) {}
};
