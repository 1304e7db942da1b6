#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// The kinds of reward, and what `rewardVal1` to `rewardVal3` hold (-: unused). Saves hold the numbers of the kinds.
enum RewardType : int {
    REW_MORE_MONEY,       ///< coins
    REW_TIME_QUICKER,     ///< factor, seconds
    REW_TIME_FORWARD,     ///< seconds
    REW_MORE_NARR,        ///< narrativium for the next run
    REW_PURC_PRICE_DEC,   ///< kit, factor for its price
    REW_PURC_FREE,        ///< kit, how many
    REW_TAP_BOOST,        ///< factor, seconds
    REW_MACHINE_BOOST,    ///< -, seconds; for `associatedObject`
    REW_MACHINE_UPGRADE,  ///< -, coins to pay, levels; for `associatedObject`
    REW_NONE,
    REW_MACHINE_ADSVIEW,  ///< an advert was watched for `associatedObject`
    REW_MCHRESET          ///< -, share of its level that `associatedObject` keeps
};

/// Something good that is about to happen to the player.
struct RewardDesc {
    RewardType type = REW_NONE;
    double rewardVal1 = 0, rewardVal2 = 0, rewardVal3 = 0;
    Ref<BasicGameObject> associatedObject = nullptr;

    std::string getTextDesc() const;    ///< one line; empty for rewards that go to a machine
    int icon() const;                   ///< a frame of `NEX_ICONBONINFORMER`
    RewardDesc makeBetterCopy() const;  ///< for those who watch an advert
};
