#pragma once

#include "gui/Answer.h"

/// Pays for watched adverts, and asks for the player's consent when there are none; but it doesn't pester him.
class RewardedVideos {
public:
    RewardedVideos();  ///< once for each game screen, which counts as a session

    bool canLaunchRewardedNow() const;
    void watchFor(Answer::Effect effect);  ///< in place of one that still waits for its video

private:
    void ask4Consent();
    void resetConsent();

    /// The service knows it only weakly: a video may outlast the world for which it was watched.
    const std::shared_ptr<Answer::Effect> delayedEffect_ = std::make_shared<Answer::Effect>();
    int timesAsked_ = 0;
    bool wasReset_ = false;
    int totalResets_, sessionsSinceReset_;
};
