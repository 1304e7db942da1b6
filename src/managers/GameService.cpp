/*
 * Makes the default service, so that `current()` has an object to return.
 */
#include "managers/GameService.h"

static GameService withoutLeaderboards;
