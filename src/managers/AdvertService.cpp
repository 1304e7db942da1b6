#include "managers/AdvertService.h"

AdvertService* AdvertService::current_ = nullptr;

static AdvertService withoutVideos;
