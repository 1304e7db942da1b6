/*
 * Leads the player out of the present run or world and back: the greeting after an absence, the
 * restart, and travel through portals. The dialogues only ask; the changes are made in the effects
 * of their answers, which act on the world as it is at that moment. While a dialogue is open the
 * world may go on, so changing texts are given as functions and the right to unlock is tested
 * again on the answer. Restarting and unlocking follow a strict order, so that rewards and
 * payments end up in the right run.
 */
#include "ingame/newcore/messages/travel.h"

#include "globals/Translator.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/dialogues/AfterLoadEarningsScreen.h"
#include "ingame/newcore/gui/dialogues/PortalSky.h"
#include "ingame/newcore/gui/dialogues/WorldTravelDialogue.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/sharing.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "managers/PlayersAccount.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"

void Messages::welcomeBack(double secondsAway, double earned) {
    // Without a game screen there is nowhere to show the greeting, and the call does nothing.
    if (NewGameScreen::screen)
        NewGameScreen::screen->getMsgController().open<AfterLoadEarningsScreen>().addAbsence(secondsAway, earned);
}

void Messages::showWorldTravelDialogue() {
    NewGameScreen::screen->getMsgController().open<WorldTravelDialogue>();
    EnhanceWrapper::logEventObject("portalScreen");
}

// The reward comes after the restart, so that it is part of the new run. Both are saved at once, in case the game dies.
static Answer restartFor(const RewardDesc& reward, std::string text, std::string tag, bool showsVideo = false) {
    const auto restart = [reward] {
        game().cancelCurrentGameState();
        // What the portals make in missed time is for the next run, too.
        if (Messages::world().timeController->hasMissedTime()) {
            // At least one move is made, and more follow for as long as the world is speeding
            // time. It has to be done before doRestart(), which ends the run that the missed time
            // belongs to.
            do Messages::world().makeAMoveOnFrame();
            while (Messages::world().isSpeedingTime());
        }
        Messages::world().doRestart();
        Messages::world().receiveReward(reward);
        NewGameScreen::screen->saveGame();
    };
    return {std::move(text), restart, reward.getTextDesc(), std::move(tag), showsVideo};
}

void Messages::ask2Restart() {
    const RewardDesc reward = world().getReward4Restart().value_or(RewardDesc{});
    // If the restart earns nothing, there is nothing to improve, so the video is rewarded with
    // REW_MORE_MONEY of 100 instead. Otherwise it gives a better copy of the usual reward.
    const RewardDesc better = reward.type == REW_NONE ? RewardDesc{REW_MORE_MONEY, 100} : reward.makeBetterCopy();
    // Called again while the dialogue is open, after this function has returned, so the reward is
    // captured as a copy. The restart message is built afresh on each call, while the reward stays
    // the one that the answers promise.
    const auto buildText = [reward] {
        std::string text = say("All machines and coins of this world will be gone.") + "\n\n";
        for (const std::string& line : {say(world().buildRestartMessage()), reward.getTextDesc()})
            if (!line.empty()) text += line + "\n";
        return text + say("Do you really want to restart now?");
    };
    std::vector<Answer> answers{{.text = "Wait, I want to reconsider", .analyticsTag = "cancel"},
                                restartFor(reward, "Restart!", "restart")};
    // The answer with the video is added only where one can be seen; the plain restart is there in
    // any case.
    if (canSeeVideo())
        answers.push_back(
            restartFor(better, "Watch interesting moving pictures with ads for better reward!", "ads", true));
    answers.push_back({.text = "Try other worlds as separate games",
                       .effect = visit(MultiplatformManager::moreGamesLink()),
                       .analyticsTag = "otherGames"});
    show(FilmMessage{.liveText = buildText,  // the portals go on
                     .answers = answers,
                     .payload = make<PortalSky>(),
                     .callType = "actCode:-3",
                     .screenName = "restartConfirmation",
                     .addition = advertSuffix()});
}

static constexpr double BELOW_PORTALS_WORDS = .63;  // of the screen's height

void Messages::ask2SwapWorld(int worldId) {
    // The id is captured by value, as the effect runs after this function has returned.
    const auto go = [worldId] { NewGameScreen::screen->openWorld(worldId); };
    show(Call2Action{
        .caption = "Open the world!",
        .text = say("Travel to the _0_ world through the portal", {say(ConstLibrary::findWorldNameById(worldId))}),
        .answers = {{.text = "Go!", .effect = go, .analyticsTag = "swap"},
                    {.text = "Cancel", .analyticsTag = "cancel"}},
        .type = "ask2SwapWorld",
        .height = BELOW_PORTALS_WORDS});
}

void Messages::ask2UnlockNewWorldFromNarr(int worldId) {
    // The price and what it has bought reach the disk in one save, whatever happens on the way there.
    const auto unlock = [worldId] {
        // Tested when the player answers, not when he is asked, because the narrativium may have
        // changed in between. If it is no longer enough, nothing is spent and no world is opened.
        if (ConstLibrary::getWorldOpenCode(worldId, &world()) != WorldOpenCode::HasEnoughNarr2Unlock) return;
        world().timeController->keepProgress();
        world().spendNarrativium2UnlockNewWorld();
        PlayersAccount::account->miscSaveData->setWorldUnlockedInCurrentGame(worldId);
        // Comes last, when the price is paid and the world is marked as unlocked, because it
        // leaves the world that pays.
        NewGameScreen::screen->openWorld(worldId);
    };
    // Reads the narrativium on each call, so the amount shown keeps up with the world while the
    // player thinks it over.
    const auto buildText = [worldId] {
        return say("Unlock the world _0_ and spend _1_ narrativium",
                   {say(ConstLibrary::findWorldNameById(worldId)),
                    Routines::showNumberInAAFormat(world().narrativium4NextRun)});
    };
    show(Call2Action{.caption = "Open new world!",
                     .liveText = buildText,  // the portals go on
                     .answers = {{.text = "Unlock!", .effect = unlock, .analyticsTag = "unlock"},
                                 {.text = "Cancel", .analyticsTag = "cancel"}},
                     .type = "ask2UnlockNewWorkFromNarr",
                     .height = BELOW_PORTALS_WORDS});
}
