/*
 * Holds one pending reward and runs it when a video has been watched, or asks for consent if none
 * is ready. canLaunchRewardedNow says whether an offer makes sense, and watchFor then goes one of
 * two ways: to the advert, or to ask4Consent and perhaps resetConsent. Two counters in the
 * player's account outlast the screen and space the questions out.
 */
#include "ingame/newcore/messages/RewardedVideos.h"

#include "ingame/newcore/messages/Messages.h"
#include "managers/AdvertService.h"
#include "managers/EnhanceWrapper.h"
#include "managers/PlayersAccount.h"
#include "screens/NewGameScreen.h"

namespace {
constexpr std::string_view TOTAL_RESETS = "totalNumTimesUMPResetMade",
                           SESSIONS_SINCE_RESET = "numSessionsAgoLastUMPResetWasCalled";
constexpr int NEVER = -1, MOST_QUESTIONS = 3, MOST_RESETS = 10;

void logView(const char* type) { EnhanceWrapper::logEventObject("enhace_ads_view", {{"ads_type", type}}); }
}  // namespace

RewardedVideos::RewardedVideos()
    : totalResets_(PlayersAccount::account->getIntParamOfName(TOTAL_RESETS, 0)),
      sessionsSinceReset_(PlayersAccount::account->getIntParamOfName(SESSIONS_SINCE_RESET, NEVER)) {
    // An eleventh reset brings the wait back to nothing from the next screen on.
    if (totalResets_ > MOST_RESETS) totalResets_ = 0;
    if (sessionsSinceReset_ != NEVER)
        PlayersAccount::account->setIntParamOfName(SESSIONS_SINCE_RESET, ++sessionsSinceReset_);
}

// After each reset that brought no videos, the next offer waits one session longer.
bool RewardedVideos::canLaunchRewardedNow() const {
    const AdvertService& service = AdvertService::current();
    // A ready advert is enough. Otherwise there must be room for a question: fewer than three
    // asked by this object, and no reset yet. After the third reset the count of sessions starts
    // at 0 and grows by 1 with each new screen, so the first two are passed over and the third may
    // ask.
    return service.isRewardedAdReady() || (service.isBlockedByConsent() && timesAsked_ < MOST_QUESTIONS && !wasReset_ &&
                                           (sessionsSinceReset_ == NEVER || totalResets_ <= sessionsSinceReset_));
}

void RewardedVideos::watchFor(Answer::Effect effect) {
    *delayedEffect_ = std::move(effect);
    NewGameScreen::screen->saveGame();  // a phone may end the game to make room for the video
    if (!AdvertService::current().isRewardedAdReady()) return ask4Consent();
    logView("rewarded");
    AdvertService::current().showRewardedAd([waiting = std::weak_ptr(delayedEffect_)](AdvertService::Outcome outcome) {
        const std::shared_ptr<Answer::Effect> delayed = waiting.lock();
        AdvertService& service = AdvertService::current();
        // If the rewarded advert fails but an interstitial is ready, the player gets his reward
        // and is shown that one instead.
        const bool hasStandIn = outcome == AdvertService::Outcome::Failed && service.isInterstitialReady();
        if (!delayed || !*delayed || (outcome != AdvertService::Outcome::Granted && !hasStandIn)) return;
        // Empties the slot before the effect runs, so a second callback finds nothing to run, and
        // a new effect set meanwhile is not lost.
        std::exchange(*delayed, nullptr)();
        if (!hasStandIn) return;
        logView("interstitial");
        service.showInterstitialAd();
    });
}

void RewardedVideos::ask4Consent() {
    ++timesAsked_;
    EnhanceWrapper::logEventObject("ump_asked2reinit2showads");
    Messages::show(Call2Action{
        .caption = "Your consent is needed",
        .text = "Please, give your consent to let the game load advertisement which will provide rewards. Game does "
                "not show ads without your approval",
        .answers = {{.text = "Yes", .effect = [this] { resetConsent(); }, .analyticsTag = "ans0"},
                    {.text = "No", .analyticsTag = "ans1"}},
        .addition = "fromShowMessage"});
}

void RewardedVideos::resetConsent() {
    AdvertService::current().serviceTermsOptOut();
    wasReset_ = true;
    PlayersAccount::account->setIntParamOfName(TOTAL_RESETS, ++totalResets_);
    PlayersAccount::account->setIntParamOfName(SESSIONS_SINCE_RESET, sessionsSinceReset_ = 0);
}
