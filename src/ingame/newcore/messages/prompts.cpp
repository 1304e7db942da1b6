/*
 * Builds the dialogues in which the game speaks about itself or asks the player for his opinion.
 * Each function puts together the texts and answers and hands them to show(); what happens next is
 * up to the effect of the chosen answer. The question about liking the game is the first step of a
 * chain: its answers open a second dialogue, which leads to the game's page or to a mail. The
 * retention controller is told when that chain has got far enough.
 */
#include "ingame/newcore/messages/prompts.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/sharing.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"

using namespace Messages;

void Messages::showCompleteStats() {
    // The report is generated once, when the dialogue is built, so after clearing the numbers the
    // dialogue has to be opened anew to show them. This also logs the "stats" event once more.
    const auto reset = [] {
        world().coinsStatsController->clearCurrentSessionEarningStats();
        showCompleteStats();
    };
    show(Call2Action{.caption = "Statistics",
                     .text = world().coinsStatsController->generateEarningReport(false) +
                             " v:" + std::string(ConstLibrary::NGversionNum),
                     .answers = {{.text = "OK", .analyticsTag = "ok"},
                                 {.text = "Reset", .effect = reset, .analyticsTag = "resetstats"}},
                     .type = "stats"});
    EnhanceWrapper::logEventObject("stats");
}

void Messages::showCredits() {
    std::string text = say("With the support of these nice people: ");
    // Each name is followed by a comma, the last one too, because the sentence goes on: names A
    // and B give "A, B, and awesome players...".
    for (const std::string_view name : ConstLibrary::credsNames) text += say(name) + ", ";
    text += sayWithOwnName("and awesome players and community members of Gyrelore!") + "\n" +
            say(LocalParams::soundCredits);
    if (!LocalParams::madeIn.empty()) text += "\n\n" + say(LocalParams::madeIn);
    const ModsManager& mods = *Assets::modsManager;
    // The id is an index into modsObs, and -1 stands for no selected mod. Without the test, -1
    // would turn into a huge index.
    if (mods.selectedModId != -1) text += "\n" + say("Mod author: ") + mods.modsObs[size_t(mods.selectedModId)].author;
    show(Call2Action{
        .caption = "Game was made by Corvane",
        .text = text,
        .answers = {{.text = "OK", .analyticsTag = "ok"},
                    {.text = "See more", .effect = visit(LocalParams::homePage), .analyticsTag = "credits"}},
        .type = "credits"});
    EnhanceWrapper::logEventObject("credits");
}

void Messages::ask4Idea() {
    show(Call2Action{
        .caption = "Call for ideas!",
        .text = "New content is added continuously into the game. What machines would you like to see in it?",
        .answers = {{.text = "Not now", .analyticsTag = "no"},
                    {.text = "Send idea!", .effect = [] { sendMail2Dev(Mail::Idea); }, .analyticsTag = "yes"}},
        .type = "suggestion"});
}

static void showReviewOnWeb() {
    notify({.caption = "Thank you!",
            .text = "Please, leave your comment below the game to let more people know about it",
            .height = .5});
}

static void ask2Review() {
    // On the web there is no link to open and nothing to choose, so a short note takes the place
    // of the dialogue.
    if (LocalParams::isWebVersion) return showReviewOnWeb();
    const auto review = [] {
        // Noted when the player sets off for the game's page; whether he writes anything there is
        // not known here. "Remind me later" has no effect and leaves the controller as it was.
        world().retController->fixReviewGiven();
        EnhanceWrapper::openURL(MultiplatformManager::currentGameLink());
    };
    show(Call2Action{.caption = "Thank you!",
                     .text = "Please, write a review to let more people know about the game",
                     .answers = {{.text = "OK", .effect = review, .analyticsTag = "review"},
                                 {.text = "Remind me later", .analyticsTag = "later"}},
                     .type = "ask2Review"});
}

static void askWhyNotLike() {
    // Noted before the dialogue is shown, so it holds for either answer, whereas ask2Review notes
    // it only on "OK".
    world().retController->fixReviewGiven();
    show(Call2Action{.caption = "We will work to make it better!",
                     .text = "Just give us your suggestions, please",
                     .answers = {{.text = "OK", .effect = [] { sendMail2Dev(Mail::NotLike); }, .analyticsTag = "email"},
                                 {.text = "Remind me later", .analyticsTag = "later"}},
                     .type = "askWhyNotLike"});
}

// Only a "Yes!" leads on to the request for a public review. A "No :(" leads to a mail to the
// studio instead.
void Messages::initiateAsking4Review() {
    show(Call2Action{.caption = "Just one short question",
                     .text = "Do you like the game?",
                     .answers = {{.text = "Yes!", .effect = ask2Review, .analyticsTag = "yes"},
                                 {.text = "No :(", .effect = askWhyNotLike, .analyticsTag = "no"}},
                     .type = "doyoulikeme"});
}

void Messages::greetPlayerOfEarlierEdition() {
    // The two sentences are translated one by one and joined afterwards, so each has to stay a key
    // of its own for the translator.
    show(Call2Action{
        .caption = "Ready for release!",
        .text = say("Thank you very much for staying in the game!") + "\n" +
                say("We will move to the full release very soon. Multiple gameplay improvements were made, and we'd "
                    "like to ask you to start exploring Workshop machines and rules anew. After the full release we'll "
                    "provide you bonus resources for your help :)"),
        .answers = {{.text = "View changelog",
                     .effect = visit(LocalParams::ownPages().wikiMain),
                     .analyticsTag = "wiki"},
                    {.text = "Start!", .analyticsTag = "play"}},
        .type = "newWorkshop"});
}
