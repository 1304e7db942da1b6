/*
 * Registers the default, whose permission request never calls back.
 */
#include "managers/NotificationService.h"

static NotificationService withoutReminders;
