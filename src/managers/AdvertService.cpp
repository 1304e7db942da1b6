/*
 * Makes the plain `AdvertService`, which reports every rewarded video as failed.
 */
#include "managers/AdvertService.h"

static AdvertService withoutVideos;
