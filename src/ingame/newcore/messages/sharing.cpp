/*
 * Sends things out of the game: mails to the studio, pictures of the world, and posts for friends.
 * Mails and posts end in EnhanceWrapper, which opens the mail or the page, while pictures are
 * written to the player's folder or uploaded to a webhook. Both uses of a picture share
 * photographWorld(), which hides what lies over the world for the moment of the shot. The
 * functions here fall back on simpler ways where one is not open, such as a plain mail when a save
 * cannot be attached.
 */
#include "ingame/newcore/messages/sharing.h"

#include "Main.h"
#include "globals/Translator.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "managers/PlayersAccount.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Device.h"
#include "platform/Folder.h"
#include "platform/Web.h"
#include "screens/NewGameScreen.h"
#include "service/UploadPostHelper.h"
#include "service/formatting.h"

Answer::Effect Messages::visit(std::string_view address) {
    // The address is copied into a string of its own, since the effect may run long after the text
    // behind the view is gone.
    return [address = std::string(address)] { EnhanceWrapper::openURL(address); };
}

// ---- mails -----------------------------------------------------------------------------------------------------------

void Messages::sendMail2Dev(Mail kind) {
    // The rows stand in the order of the enum Mail, whose value is used as the index. A new kind
    // needs its row at the same place.
    static constexpr struct {
        const char *name, *subject, *body;
    } MAILS[] = {{"report", "game report", "[Tell us, please, what do you think of the game]"},
                 {"idea", "Idea for the development", "I suggest to add to the game ..."},
                 {"secretStrategy", "My success strategy", "This is how I succeed in the game (to _0_):\n"},
                 {"notlike", "I do not like the game and here is why", "Things why I do not like the game: (to _0_)"}};
    const auto& [name, subject, body] = MAILS[size_t(kind)];
    // The brackets make a std::string first, because two plain character pointers cannot be added.
    // With a default world of 3 the first subject becomes "game report; game code:3".
    EnhanceWrapper::mail2Dev(subject + ("; game code:" + std::to_string(LocalParams::newDefaultWorld)),
                             PlayersAccount::account->playerNewUID + "\n" + say(body, {LocalParams::contactMail}));
    EnhanceWrapper::logEventObject(std::string("sendMail2Dev_") + name);
}

void Messages::sendSaveBMD2Dev() {
    const NewSavedGame& saves = *PlayersAccount::account->newSavedGame;
    const std::optional<Bitmap> picture = saves.exportWorldSave2BMD(saves.defaultLoadedWorldId);
    const std::string file = "report.png";
    // Checked from left to right: the file is written only off the web and only if there is a
    // picture. If any step fails, the player still gets the plain report mail, without an
    // attachment.
    if (LocalParams::isWebVersion || !picture || !Folder::own().write(file, picture->toPng())) return sendMail2Dev();
    EnhanceWrapper::mail2Dev("save report for analysis",
                             "Hello! Save file attached. Game version:" + std::string(ConstLibrary::NGversionNum) +
                                 "/" + PlayersAccount::account->playerNewUID,
                             Folder::own().discreetPath(file));
}

void Messages::showSaveAsString() {
    const NewSavedGame& saves = *PlayersAccount::account->newSavedGame;
    Device::trace(saves.exportWorldSave2String(saves.defaultLoadedWorldId));
}

// ---- pictures --------------------------------------------------------------------------------------------------------

static Bytes photographWorld() {
    const NewGameScreen& screen = *NewGameScreen::screen;
    std::vector<DisplayObject*> hidden;
    // Children with a higher index are drawn over the world. If the world's parent is at 2 of 6
    // children, those at 3, 4 and 5 are looked at. Only the visible ones are remembered, so that
    // what was hidden before is not shown afterwards.
    for (int i = screen.indexOf(screen.visWorld->parent()) + 1; i < screen.count(); ++i)
        if (screen.child(i)->visible()) hidden.emplace_back(screen.child(i))->setVisible(false);
    const Bitmap picture = Main::self->stage->picture();
    // Has to come after the picture is taken, and before anyone else sees the stage.
    for (DisplayObject* object : hidden) object->setVisible(true);
    return picture.toPng();
}

void Messages::takePhoto(const std::string& caption) {
    const std::string file = "photos/" + Routines::showDateAsFileName(Clock::local(Clock::seconds())) + ".png";
    // The world is photographed before the write is tried; if the write fails, the player is told
    // so and gets no path.
    if (!Folder::own().write(file, photographWorld())) return notify("The picture could not be saved");
    notify({.caption = caption.empty() ? sayWithOwnName("My #Gyrelore") : caption,
            .text = say("The picture is in _0_", {Folder::own().path() + "/" + file}),
            .height = .25});
}

static void tellOfUpload(bool isGood) {
    if (!isGood)
        return Messages::show(Call2Action{.caption = "Error...",
                                          .text = "Something went wrong. Please, check your connection and try again",
                                          .answers = {{.text = "OK"}},
                                          .type = "screenshotSendError",
                                          .addition = "onScreenshotSendError"});
    Messages::show(Call2Action{.caption = "Screenshot sent!",
                               .text = "You can see how the community reacts to it in our Discord",
                               .answers = {{.text = "Open Discord!",
                                            .effect = Messages::visit(LocalParams::screenshotsInvite),
                                            .analyticsTag = "openDiscord"},
                                           {.text = "Cancel", .analyticsTag = "close"}},
                               .type = "screenshotSendSuccess",
                               .addition = "screenshotSendSuccess"});
}

void Messages::sendScreenshot2Discord(std::string_view webhook) {
    // Without a webhook nothing is sent, and the player sees the same error as after a failed
    // upload.
    if (webhook.empty()) return tellOfUpload(false);
    std::string content(MultiplatformManager::currentGameName());
    // The world's name is added only if a world is open, as world() needs one: "Game / World",
    // else just "Game".
    if (NewGameScreen::screen->currentWorld) (content += " / ") += ConstLibrary::findWorldNameById(world().worldTypeId);
    const Value payload = Value::Record{{"content", content}, {"username", PlayersAccount::account->playerName4Score}};
    // Discord reads the message and the sender's name from this form field as JSON, next to the
    // part with the picture.
    UploadPostHelper::Texts fields{{"payload_json", Json::write(payload)}};
    // The boundary in the header has to be the one that separates the parts of the body, or the
    // receiver cannot tell them apart. The result is told later, when the answer arrives.
    Web::post(std::string(webhook),
              {{"Content-Type", "multipart/form-data; boundary=" + UploadPostHelper::getBoundary()},
               {"Cache-Control", "no-cache"}},
              UploadPostHelper::getPostData("screenshot.png", photographWorld(), &fields),
              [](const Web::Answer& answer) { tellOfUpload(answer.isGood()); });
}

// ---- news for friends ------------------------------------------------------------------------------------------------

std::string Messages::sayWithOwnName(std::string_view phrase) {
    constexpr std::string_view NAME = "Gyrelore";
    std::string text = say(phrase);
    // The search runs on the translated text, so a translation has to keep "Gyrelore" for the name
    // to be replaced. Only the first occurrence is changed, and a "#" before it stays.
    if (const size_t at = text.find(NAME); at != text.npos)
        text.replace(at, NAME.size(), MultiplatformManager::currentGameName());
    return text;
}

void Messages::shareNews(Audience audience, const std::string& message) {
    // Link and text become parts of an address, so they are encoded; a bare "&" in a message would
    // otherwise end its parameter.
    const std::string link = Web::encode(std::string(MultiplatformManager::currentGameLink()));
    const std::string text = Web::encode(message.empty() ? sayWithOwnName("I am building a #Gyrelore") + " " +
                                                               std::string(LocalParams::socialHandle) + " !"
                                                         : message);
    // DataShare has no page of its own: on the web it turns into a Twitter post, elsewhere into a
    // photo with the message as caption. On the web it therefore logs two events, that of Twitter
    // first.
    if (audience == Audience::Facebook)
        EnhanceWrapper::openURL(std::string(LocalParams::networkSharePage) + "?u=" + link + "&t=" + text);
    else if (audience == Audience::Twitter)
        EnhanceWrapper::openURL(std::string(LocalParams::microblogPage) + "?status=" + link + "%20" + text);
    else if (LocalParams::isWebVersion)
        shareNews(Audience::Twitter, message);
    else
        takePhoto(message);
    // In the order of the enum Audience, which is the index.
    constexpr const char* EVENTS[] = {"shareNews_facebook", "shareNews_twitter", "shareNews_dataShare"};
    EnhanceWrapper::logEventObject(EVENTS[size_t(audience)]);
}
