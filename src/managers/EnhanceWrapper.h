// The services around the game: adverts, statistics, the store. This build has none of them at hand: events go to a log of
// the player's own, and there is never an advert to show.
#pragma once

#include "platform/Value.h"

namespace EnhanceWrapper {
void logEventObject(std::string_view name, const Value::Record& data = {});

inline bool isRewardedAdReady() { return false; }
inline bool isRewardedAdsUnavailableBecauseOfGoogleUMP() { return false; }
}  // namespace EnhanceWrapper
