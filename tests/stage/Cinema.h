#pragma once

#include "managers/AdvertService.h"

/// Has a video whenever it is told to, and ends it when and how it is told to.
struct Cinema : AdvertService {
    bool isReady = true, isBlocked = false;
    int resets = 0;
    std::function<void(Outcome)> end;

    bool isRewardedAdReady() const override { return isReady; }
    bool isBlockedByConsent() const override { return isBlocked; }
    void showRewardedAd(std::function<void(Outcome)> onEnd) override { end = std::move(onEnd); }
    void serviceTermsOptOut() override { ++resets; }
};
