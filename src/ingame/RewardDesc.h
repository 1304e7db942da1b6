#pragma once

#include "ingame/newcore/basics/BasicGameObject.h"

/// What the three values of a reward mean. Machines that hold one ready save its number.
enum RewardType : int {
    REW_MORE_MONEY,       ///< coins
    REW_TIME_QUICKER,     ///< times faster, for seconds
    REW_TIME_FORWARD,     ///< seconds
    REW_MORE_NARR,        ///< narrativium for the next run
    REW_PURC_PRICE_DEC,   ///< a kit, times its price
    REW_PURC_FREE,        ///< a kit, how many
    REW_TAP_BOOST,        ///< times stronger, for seconds
    REW_MACHINE_BOOST,    ///< -, seconds; the machine
    REW_MACHINE_UPGRADE,  ///< -, coins to pay, levels; the machine
    REW_NONE,
    REW_MACHINE_ADSVIEW,  ///< the machine that an advert was watched for
    REW_MCHRESET          ///< -, share of the level that is left; the machine
};

/// Something good that is about to happen to the player.
struct RewardDesc {
    RewardType type = REW_NONE;
    double rewardVal1 = 0, rewardVal2 = 0, rewardVal3 = 0;
    Ref<BasicGameObject> associatedObject = nullptr;

    std::string getTextDesc() const;    ///< one line; empty for what concerns a machine
    int icon() const;                   ///< a frame of `NEX_ICONBONINFORMER`
    RewardDesc makeBetterCopy() const;  ///< for those who watch an advert
};
