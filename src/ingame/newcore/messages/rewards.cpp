/*
 * Offers rewards to the player and hands them over. A reward is either received at once or bound
 * to an answer of a dialogue, whose effect gives it when chosen. Where a video can be seen, a
 * better copy of the same reward is often offered next to the plain one, marked with showsVideo.
 * Effects run later than the code that builds them, so they hold copies of what they need and
 * check again whether their machine still stands.
 */
#include "ingame/newcore/messages/rewards.h"

#include "globals/Translator.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/sharing.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Clock.h"
#include "service/MyPool.h"
#include "service/formatting.h"
#include "service/texts.h"

// Builds the answer that gives a reward: the button's text, the effect, the description of the
// reward, and the tag for statistics. The plain and the better offers both go through here, so
// that they differ only in reward, wording and video.
static Answer take(const RewardDesc& reward, std::string text, std::string tag, bool showsVideo = false) {
    return {std::move(text), Messages::grant(reward), reward.getTextDesc(), std::move(tag), showsVideo};
}

void Messages::tellOfRewards(const World& world, const std::vector<RewardDesc>& received) {
    std::string lines;
    for (const RewardDesc& reward : received) lines += (lines.empty() ? "" : "\n") + reward.getTextDesc();
    const double top = world.timeController->hasMissedTime() ? 260 : 0;  // below the progress of catching up
    // Needs at least one reward, as size() is unsigned and size() - 1 would wrap around on an
    // empty list. Three rewards give more = 2, so the note stays for 3000 + 2 * 1500 = 6000
    // milliseconds at a height of 28, or of 288 while there is missed time.
    const auto more = double(received.size() - 1);
    notify({.caption = "Reward received:",
            .text = lines,
            .milliseconds = 3000 + 1500 * more,
            .height = top + 14 * more});  // the note also grows upwards
}

// ---- from machines ---------------------------------------------------------------------------------------------------

void Messages::offerNarrativiumReward(double price, const RewardDesc& reward, const std::function<bool()>& pay) {
    std::vector answers{take(reward, "Get a reward!", "reward")};
    if (canSeeVideo())
        answers.push_back(
            take(reward.makeBetterCopy(), "Get a better reward after watching moving pictures with ads", "ads", true));
    // Puts the payment in front of each reward. This has to happen before the cancelling answer is
    // added, or reconsidering would cost the price, too. The old effect is copied into `give`
    // before it is replaced.
    for (Answer& answer : answers)
        answer.effect = [pay, give = answer.effect] {
            if (pay()) give();
        };
    answers.push_back({.text = "Let me reconsider", .analyticsTag = "cancel"});
    // The default is the last answer before "Let me reconsider": index 1, the better reward, if
    // there is a video, else index 0.
    show(FilmMessage{
        .text = say("Machine will spend _0_ narrativium and give a reward: ", {Routines::showNumberInAAFormat(price)}) +
                "\n" + reward.getTextDesc(),
        .answers = answers,
        .defaultAnswer = int(answers.size()) - 2,
        .callType = "actCode:-10",
        .screenName = "narrativiumReward",
        .addition = advertSuffix()});
}

void Messages::offerGift(Machine* gift, const RewardDesc& reward) {
    const auto unwrap = [gift = Ref<Machine>(gift), reward] {
        // The machine may have been queued for removal while the question was open. Then there is
        // no reward, which also keeps one gift from paying twice.
        if (gift->isQueued4Removal) return;
        world().receiveReward(reward);
        // The steam takes its place from the machine, so it is shown before the machine is sold.
        MyPool::show<SteamPuffEffect>(gift->position(), world().visualization->getTopLayer());
        world().sellDraggedObjects({gift});
    };
    show(Call2Action{.text = say("Activate reward: ") + reward.getTextDesc(),
                     .answers = {{.text = "Get reward!", .effect = unwrap, .analyticsTag = "reward"},
                                 {.text = "Cancel", .analyticsTag = "cancel"}},
                     .type = "singleBonusMachine"});
}

// ---- from visitors ---------------------------------------------------------------------------------------------------

void Messages::getGremlinReward() {
    const RewardDesc reward = world().buildRandomGremlinReward({}, 5);
    // Drawn once and used twice below, for the offer and for the default answer. On the web the
    // better reward is considered in about one of ten cases, elsewhere each time.
    const bool offersBetter = !LocalParams::isWebVersion || Chance::next() < .1;
    std::vector answers{take(reward, "Receive reward", "releaseGremlin")};
    if (offersBetter && canSeeVideo())
        answers.push_back(take(reward.makeBetterCopy(), "Receive better reward after watching ads video", "ads", true));
    show(FilmMessage{.text = "You've caught a gremlin!",
                     .answers = answers,
                     .defaultAnswer = offersBetter ? int(answers.size()) - 1 : SilentFilmMessage::NO_ANSWER,
                     .callType = "actCode:-5",
                     .screenName = "gremlinReward",
                     .addition = advertSuffix()});
}

void Messages::go2FBGroupWithAward() {
    std::vector<Answer> answers;
    const auto offer = [&](const RewardDesc& reward, const char* tag) {
        answers.push_back({.text = reward.getTextDesc(), .effect = grant(reward), .analyticsTag = tag});
    };
    // Half of the player's money, but at least 10: with 500 he is offered 250, with 12 he is
    // offered 10.
    offer({REW_MORE_MONEY, std::max(world().money / 2, 10.)}, "money reward");
    const auto anyKit = [] { return double(world().shop->getRandomAvailablePurchaseCode()); };
    // A negative code means that the shop has nothing to pick from, and then the money is the only
    // reward. The discount and the free purchase are drawn separately, so they may be for
    // different goods.
    if (const double cheaper = anyKit(); cheaper >= 0) {
        offer({REW_PURC_PRICE_DEC, cheaper, .2 + .6 * Chance::next()}, "discount reward");
        offer({REW_PURC_FREE, anyKit(), 1}, "free purchase");
    }
    std::string text = say("Thank you for joining our Discord community!");
    Routines::addSentence(text, say("Select your reward"));
    show(FilmMessage{.text = std::move(text),
                     .answers = answers,
                     .callType = "actCode:-2",
                     .screenName = "fbGroupReward",
                     .addition = advertSuffix()});
    // The invitation is opened right away and does not wait for the choice of a reward.
    EnhanceWrapper::openURL(LocalParams::chatInvite);
    EnhanceWrapper::logEventObject("go2FBGroupWithAward");
}

// The bigger boost costs the player a video or, where there is none, a post to his friends.
void Messages::runBoost4Machine(Machine* machine, bool isBigger) {
    if (!machine) return;
    const bool showsVideo = isBigger && canSeeVideo();
    if (isBigger && !showsVideo)
        shareNews(Audience::Twitter,
                  sayWithOwnName("I'm boosting a machine in #Gyrelore") + " " + std::string(LocalParams::socialHandle));
    // The machine travels inside the reward as its associated object. As a video may come first,
    // the effect looks again whether the machine is queued for removal, and then does nothing.
    const auto boost = [reward = RewardDesc{REW_MACHINE_BOOST, 0, isBigger ? 60. : 30., 0, machine}] {
        if (reward.associatedObject->isQueued4Removal) return;
        world().receiveReward(reward);
        notify("machine boosted!");
    };
    performEffect({.effect = boost, .showsVideo = showsVideo});
}

void Messages::sharePhotoAndGetReward(bool isRewarded) {
    takePhoto();
    if (!isRewarded) return;
    const RewardDesc reward = world().buildRandomGremlinReward({});
    // REW_NONE means that no reward could be found. The photo has been taken all the same.
    if (reward.type == REW_NONE) return;
    world().receiveReward(reward);
    notify({.caption = "Reward received:", .text = reward.getTextDesc()});
}

void Messages::giveAwardFromFlyingBonus(RewardType type) {
    const RewardDesc reward = world().buildRandomGremlinReward(type);
    if (reward.type == REW_NONE) return;
    world().receiveReward(reward);
    // The first reward is already received here, so a better one comes on top of it and "Cancel"
    // loses nothing. The offer is made in about half of the cases, and only if a video can be
    // seen.
    if (Chance::next() >= .5 || !canSeeVideo()) return;
    const RewardDesc better = reward.makeBetterCopy();
    show(Call2Action{
        .caption = "Want a better reward?",
        .text = say("You can get {_0_} after watching moving pictures with advertisement", {better.getTextDesc()}),
        .answers = {take(better, "Reward!", "ads", true), {.text = "Cancel", .analyticsTag = "no"}},
        .type = "betterReward",
        .addition = advertSuffix(),
        .height = .5});
}
