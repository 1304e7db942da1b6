// The rewards that machines and visitors of a world have to give.
#pragma once

#include "ingame/RewardDesc.h"

class Machine;
class World;

namespace Messages {
/// Each reward is told of when it comes. After several at once, tell of all, or only the last would be seen.
void tellOfRewards(const World& world, const std::vector<RewardDesc>& received);

/// `pay` is called right before the reward is given, perhaps after a video. If it returns false, there is no reward.
void offerNarrativiumReward(double price, const RewardDesc& reward, const std::function<bool()>& pay);
void offerGift(Machine* gift, const RewardDesc& reward);  ///< a gift that is taken goes up in steam

void getGremlinReward();
void go2FBGroupWithAward();
void runBoost4Machine(Machine* machine, bool isBigger);
void sharePhotoAndGetReward(bool isRewarded);
void giveAwardFromFlyingBonus(RewardType type);
}  // namespace Messages
