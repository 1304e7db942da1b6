/*
 * Words what the player hears when a crash, a damaged or unsupported save, or a lack of room gets
 * in the way. Plain confirmations go through the local `tell`, which builds a film message with a
 * single answer; passing notices go to `notify`, while the crash question and the update message
 * are built in full for `show`. The functions only report: the caller has already found out what
 * went wrong, and where the game must go on afterwards, it hands in the effect that an answer
 * runs.
 */
#include "ingame/newcore/messages/troubles.h"

#include "globals/Translator.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/sharing.h"
#include "localparams/LocalParams.h"

// The passing notice of a failed save and the message that offers a retry both use these two
// sentences.
static constexpr const char *NOT_SAVED = "The game could not be saved",
                            *ANY_ROOM = "Is there any room left on the device?";

// The one `name` serves as call type and as screen name. Without an `answer`, the player gets a
// "Got it!" that has no effect set.
static void tell(std::string text, const std::string& name, Answer answer = {.text = "Got it!", .analyticsTag = "ok"}) {
    Messages::show(
        FilmMessage{.text = std::move(text), .answers = {std::move(answer)}, .callType = name, .screenName = name});
}

// Both answers end in `goOn`, so the caller's next step follows whether or not the save is sent.
void Messages::askAfterCrash(const Answer::Effect& goOn) {
    // Captured by value, because the answer may be chosen after this call has returned, when a
    // reference to `goOn` could be dead.
    const auto send = [=] {
        sendSaveBMD2Dev();
        goOn();
    };
    show(FilmMessage{
        .text = "Looks like your game crashed last time you played. Please, send us the data to help fix this",
        .answers = {{.text = "OK (Use Mail app to send the save file)", .effect = send, .analyticsTag = "send"},
                    {.text = "No", .effect = goOn, .analyticsTag = "no"}},
        .defaultAnswer = 0,
        .callType = "actCode:-1",
        .screenName = "afterCrash"});
}

void Messages::tellOfDamagedStore() {
    tell("Your saved game was damaged. All that could be read of it is back, and the old file is kept.",
         "damagedStore");
}

void Messages::tellOfLostWorlds() {
    tell("Your saved game was damaged. Your worlds are back from their spare copies; a few minutes may be missing.",
         "lostWorlds");
}

void Messages::tellOfDamagedMod() {
    notify({.caption = "The pictures of this mod cannot be read", .text = "The game shows its own", .height = .4});
}

// The flag changes only the wording: true when an earlier save has replaced the damaged one, false
// when the world starts from nothing.
void Messages::tellOfDamagedWorld(bool isEarlierSaveBack) {
    tell(isEarlierSaveBack ? "The last save of this world was damaged. The one before it is back."
                           : "The save of this world was damaged. It is kept in a file, and the world begins anew.",
         "damagedWorld");
}

void Messages::tellOfUnsupportedSave() {
    show(Call2Action{
        .caption = "Ultimate update!",
        .text =
            say("Next phase of beta testing started!") + "\n" +
            say("Multiple gameplay improvements were made, and we'd like to ask you to start exploring new machines "
                "and rules anew! After the full release we'll provide you bonus resources for your help :)"),
        .answers = {{.text = "View changelog",
                     .effect = visit(LocalParams::ownPages().wikiMain),
                     .analyticsTag = "wiki"},
                    {.text = "Start!", .analyticsTag = "proceed"}},
        .type = "uncompatibleFactoryUpdate"});
}

// No `milliseconds` are set here, while the notice of a failed save sets 5000, which is five
// seconds.
void Messages::tellAddress(std::string trouble, std::string address) {
    notify({.caption = std::move(trouble), .text = std::move(address), .height = .1});
}

void Messages::tellThatSavingFailed() {
    notify({.caption = NOT_SAVED, .text = ANY_ROOM, .milliseconds = 5000, .height = .25});
}

// The only answer offered runs `tryAgain`.
void Messages::tellThatWorldMustWait(const Answer::Effect& tryAgain) {
    tell(say(NOT_SAVED) + "\n" + say(ANY_ROOM), "noRoom",
         {.text = "Try again", .effect = tryAgain, .analyticsTag = "retry"});
}
