#pragma once

/// Whoever has videos that a player may watch for a reward. This one, which the game comes with, never has any.
class AdvertService {
public:
    enum class Outcome { Granted, Declined, Failed };

    static AdvertService& current() { return *current_; }
    static bool isAnyPluggedIn() { return current_->before_; }  ///< false: there will never be a video

    AdvertService() : before_(std::exchange(current_, this)) {}  ///< the newest one serves, as long as it lives
    AdvertService(const AdvertService&) = delete;
    virtual ~AdvertService() { current_ = before_; }

    virtual bool isRewardedAdReady() const { return false; }
    virtual bool isBlockedByConsent() const { return false; }  ///< there would be videos if the player allowed them
    virtual void showRewardedAd(std::function<void(Outcome)> onEnd) { onEnd(Outcome::Failed); }

    virtual void serviceTermsOptIn() {}   ///< it may begin, with a question of its own if it needs one
    virtual void serviceTermsOptOut() {}  ///< it forgets what it was allowed, and asks again

private:
    static AdvertService* current_;
    AdvertService* const before_;
};
