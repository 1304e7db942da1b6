/*
 * Makes the plain `AnalyticsWrapper`, whose methods ignore what they are told.
 */
#include "managers/AnalyticsWrapper.h"

static AnalyticsWrapper withoutListeners;
