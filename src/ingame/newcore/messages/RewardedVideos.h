#pragma once

#include "gui/Answer.h"

/// Rewards the player for watching adverts, and asks for his consent when there are none, without pestering him.
class RewardedVideos {
public:
    RewardedVideos();  ///< once for each game screen, which counts as a session

    bool canLaunchRewardedNow() const;
    void watchFor(Answer::Effect effect);  ///< replaces one that still waits for its video

private:
    void ask4Consent();
    void resetConsent();

    /// The advert service only gets a weak pointer to it: a video may outlast the world for which it was watched.
    const std::shared_ptr<Answer::Effect> delayedEffect_ = std::make_shared<Answer::Effect>();
    int timesAsked_ = 0;
    bool wasReset_ = false;
    int totalResets_, sessionsSinceReset_;
};
