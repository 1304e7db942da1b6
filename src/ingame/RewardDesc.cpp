/*
 * Describes a reward in words and by an icon, and makes a richer copy of it. Each method switches
 * on type, since that decides what the reward's values mean. None of them changes the reward
 * itself.
 */
#include "ingame/RewardDesc.h"

#include "globals/Translator.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "service/formatting.h"

std::string RewardDesc::getTextDesc() const {
    const auto kit = [this] { return Purchaser::getNameOfPurchaseLoc(toWhole(rewardVal1)); };
    const auto amount = [](double value) { return Routines::showNumberInAAFormat(value); };
    const auto time = [](double seconds) { return Routines::convertSeconds2TimeString(seconds); };
    const auto rate = [](double value) { return Routines::convertNumber2SignedFloatString(value, false); };
    switch (type) {
        case REW_MORE_MONEY: return say("_0_ coins", {'+' + amount(rewardVal1)});
        case REW_MORE_NARR: return say("_0_ narrativium", {'+' + amount(rewardVal1)});
        case REW_TIME_QUICKER: return say("Time runs _0_ times faster for _1_", {rate(rewardVal1), time(rewardVal2)});
        case REW_TIME_FORWARD: return say("Jump to future by _0_", {time(rewardVal1)});
        case REW_PURC_PRICE_DEC: {
            // rewardVal2 is the factor for the price, not the discount: .875 becomes 12.5 percent.
            const double percent = std::round((1 - rewardVal2) * 1000) / 10;  // 7, not 6.9999
            return say("_0_ cheaper by _1_%", {kit(), rate(percent)});
        }
        case REW_PURC_FREE: return say("Free purchase: ") + kit() + "(" + std::to_string(toWhole(rewardVal2)) + ")";
        case REW_TAP_BOOST:
            // A factor of 1.5 is shown as 50%.
            return say("Taps are _0_ stronger for next _1_",
                       {say("_0_%", {amount((rewardVal1 - 1) * 100)}), time(rewardVal2)});
        default: return "";
    }
}

int RewardDesc::icon() const {
    switch (type) {
        case REW_TIME_QUICKER:
        case REW_TIME_FORWARD: return 0;
        case REW_TAP_BOOST: return 1;
        case REW_PURC_PRICE_DEC:
        case REW_PURC_FREE: return 3;
        default: return 2;  // coins
    }
}

RewardDesc RewardDesc::makeBetterCopy() const {
    const double a = rewardVal1, b = rewardVal2, root = std::sqrt(2.);
    switch (type) {
        case REW_MORE_MONEY:
        case REW_TIME_FORWARD: return {type, 2 * a, b};
        // The gain grows with factor times duration, so each takes a root of two and the product
        // doubles: 2 for 60 seconds becomes about 2.83 for 85 seconds.
        case REW_TIME_QUICKER:
        case REW_TAP_BOOST: return {type, root * a, root * b};
        // Doubles the discount while that leaves at least half the price: .9 becomes .8. Below .75
        // it halves the price instead, so .6 becomes .3; doubling the discount would make .5 free
        // and anything lower negative.
        case REW_PURC_PRICE_DEC: return {type, a, b >= .75 ? 1 - 2 * (1 - b) : b / 2};
        case REW_MACHINE_BOOST: return {type, a, 2 * b, 0, associatedObject};
        default: return {type, a, b, 0, associatedObject};
    }
}
