#include "managers/GameService.h"

GameService* GameService::current_ = nullptr;

static GameService withoutLeaderboards;
