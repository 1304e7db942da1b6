#pragma once

#include "managers/Pluggable.h"

/// A service with videos that the player may watch for a reward. This one, which the game comes with, never has any.
class AdvertService : public Pluggable<AdvertService> {
public:
    enum class Outcome { Granted, Declined, Failed };

    virtual bool isRewardedAdReady() const { return false; }
    virtual bool isBlockedByConsent() const { return false; }  ///< there would be videos if the player allowed them
    virtual void showRewardedAd(std::function<void(Outcome)> onEnd) { onEnd(Outcome::Failed); }

    // A plain advert, which only ever stands in for a video that the player asked for
    virtual bool isInterstitialReady() const { return false; }
    virtual void showInterstitialAd() {}

    /// The service may begin. If it needs a consent form or the system's question about tracking, it shows them itself.
    virtual void serviceTermsOptIn(bool /*mayPersonalize*/) {}
    virtual void serviceTermsOptOut() {}  ///< it forgets what it was allowed, and asks again
};
