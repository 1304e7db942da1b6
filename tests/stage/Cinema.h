#pragma once

#include "managers/AdvertService.h"

/// An advert service in the hands of a test: it has a video when it is told to, and ends it when and how it is told to.
struct Cinema : AdvertService {
    bool isReady = true, isBlocked = false, hasInterstitial = false;
    int resets = 0, interstitialsShown = 0;
    std::vector<bool> optIns;  ///< whether adverts may be personalized, each time that this was said
    std::function<void(Outcome)> end;

    bool isRewardedAdReady() const override { return isReady; }
    bool isBlockedByConsent() const override { return isBlocked; }
    void showRewardedAd(std::function<void(Outcome)> onEnd) override { end = std::move(onEnd); }
    bool isInterstitialReady() const override { return hasInterstitial; }
    void showInterstitialAd() override { ++interstitialsShown; }
    void serviceTermsOptIn(bool mayPersonalize) override { optIns.push_back(mayPersonalize); }
    void serviceTermsOptOut() override { ++resets; }
};
