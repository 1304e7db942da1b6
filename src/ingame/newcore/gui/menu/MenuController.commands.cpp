// The menu's small buttons, and what their commands do.
#include "ingame/newcore/gui/menu/MenuController.h"

#include "Main.h"
#include "globals/GameLanguage.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/TouchController.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/gui/menu/ExpandableBtnPanel.h"
#include "ingame/newcore/gui/menu/MachineDetailsPanel.h"
#include "ingame/newcore/gui/menu/SliderShop.h"
#include "ingame/newcore/gui/menu/kitwide/AllUpgradesPanel.h"
#include "ingame/newcore/messages/backups.h"
#include "ingame/newcore/messages/consent.h"
#include "ingame/newcore/messages/prompts.h"
#include "ingame/newcore/messages/sharing.h"
#include "ingame/newcore/messages/travel.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "managers/MultiplatformManager.h"
#include "managers/PlayersAccount.h"
#include "screens/NewGameScreen.h"

namespace {
// Where a button goes. The last two are panels that open; a button that is NOWHERE is not made at
// all.
enum Place { NOWHERE, TOP_ROW, MENU_PANEL, LANGUAGE_PANEL };
// Lets a row of the table depend on the platform: only(isPC, MENU_PANEL) is NOWHERE when the game
// is not the PC version.
Place only(bool condition, Place place) { return condition ? place : NOWHERE; }

// Gives the flag a name in the table, where a toggle has to spell out !CONFIRM to reach the field
// after it.
constexpr bool CONFIRM = true;

// A picture and the command that a tap on it runs. An empty command means that there is no such
// face.
struct Face {
    int icon = 0;
    std::string_view command = {};
};

// One row of the table. createButtons() unpacks the fields by position, so a change of their order
// has to be made there too.
struct Button {
    Face face;
    Place place;
    std::string_view hint;
    bool mustConfirm = false;
    Face otherFace = {};  // of a toggle
};

// The order of the rows is the order in which buttons are registered, and so their order in the
// grid of a panel. The table is built at the call because places and hints depend on the platform.
std::vector<Button> listButtons() {
    const bool isWeb = LocalParams::isWebVersion, isPC = LocalParams::isPCVersion;
    // On the web, sound and zoom are one tap away in the top row and there are no backup buttons;
    // elsewhere both groups are in the menu panel.
    const Place handy = isWeb ? TOP_ROW : MENU_PANEL, backups = only(!isWeb, MENU_PANEL);
    return {
        // clang-format off
        {{ 3, "soundOff"},       only(Main::doesGameHaveSound, handy), "Sound On/Off", !CONFIRM, {4, "soundOn"}},
        {{ 5, "musicOff"},       only(Main::doesGameHaveSound, handy), "Music On/Off", !CONFIRM, {6, "musicOn"}},
        {{82, "zoomPlus"},       handy,                     isWeb ? "" : "Zoom In"},
        {{83, "zoomMinus"},      handy,                     isWeb ? "" : "Zoom Out"},
        {{77, "help"},           MENU_PANEL,                "How to play post in devblog", CONFIRM},
        {{84, "home"},           MENU_PANEL,                "Machine position"},
        {{97, "credits"},        MENU_PANEL,                "Credits", CONFIRM},
        {{53, "wikia"},          MENU_PANEL,                "Game wikia", CONFIRM},
        {{54, "reddit"},         MENU_PANEL,                "Subreddit", CONFIRM},
        {{98, "discord"},        MENU_PANEL,                "Discord server", CONFIRM},
        {{75, "twitter"},        MENU_PANEL,                "Tweet about the game", CONFIRM},
        {{78, "report"},         MENU_PANEL,                "Send report to the developer", CONFIRM},
        {{21, "codeboost"},      TOP_ROW,                   "Enter code and gain boost"},
        {{89, "mobile"},         only(isWeb, MENU_PANEL),   "Open the mobile version", CONFIRM},
        {{80, "bkp"},            backups,                   "Backup the world", CONFIRM},
        {{81, "load"},           backups,                   "Load world backup", CONFIRM},
        {{74, "hidelanguages"},  LANGUAGE_PANEL,            "Hide languages"},
        {{88, "GDPR"},           only(!isWeb, MENU_PANEL),  "Review privacy and data sharing terms", CONFIRM},
        {{87, "restart"},        MENU_PANEL,                "Restart", CONFIRM},
        {{56, "languages"},      MENU_PANEL,                "Languages"},
        {{42, "upgradexmaxoff"}, TOP_ROW,                   "Show/hide upgrade indicators", !CONFIRM, {43, "upgradex1"}},
        {{23, "upgradePanel"},   TOP_ROW,                   "Show/hide upgrade panel"},
        {{85, "oneFingerDrag"},  only(!isWeb, TOP_ROW),     "Drag with one or two fingers", !CONFIRM, {86, "twoFingersDrag"}},
        {{91, "informersOnOff"}, TOP_ROW,                   "Show/Hide RPM of cogs"},
        {{52, "portal"},         TOP_ROW,                   "Check other idle worlds"},
        {{ 9, "achievements"},   TOP_ROW,                   "Achievements"},
        {{93, "stats"},          TOP_ROW,                   "View game statistics"},
        {{69, "dragOn"},         TOP_ROW,                   "Toggle Drag Mode", !CONFIRM, {33, "dragOff"}},
        {{ 7, "windowscreen"},   only(isPC, MENU_PANEL),    "Toggle fullscreen mode", !CONFIRM, {8, "fullscreen"}},
        {{65, "quit"},           only(isPC, MENU_PANEL),    "Quit game", CONFIRM},
        // clang-format on
    };
}

// On the web the report is a mail alone. Elsewhere the world is saved first, so that what is sent
// afterwards is up to date.
void sendReport() {
    if (LocalParams::isWebVersion) return Messages::sendMail2Dev();
    NewGameScreen::screen->leaveAndSave();  // the report is about what he sees
    Messages::sendSaveBMD2Dev();
    Messages::showSaveAsString();
}
}  // namespace

// Makes the buttons of the table and hands them to the top row or to a panel, so the panels and
// hpTopTabs_ must exist before. The sound and music toggles get their state here; those that
// depend on a world wait for showWorldSettings().
void MenuController::createButtons() {
    for (const auto& [face, place, hint, mustConfirm, other] : listButtons()) {
        if (place == NOWHERE) continue;
        const Ref<InterfaceButton> button = make<InterfaceButton>(face.icon, std::string(face.command));
        button->setHint(std::string(hint));
        button->requiresDoubleClick = mustConfirm;
        // Face 0 is the one from the start of the row, face 1 the other; showToggleState() chooses
        // between them by these numbers.
        if (!other.command.empty())
            button->setSubFrames({{face.icon, button->txtCode}, {other.icon, std::string(other.command)}});
        // The key is the command of the first face, also while a toggle shows its second one.
        buttons_[face.command] = button;
        // Buttons of the top row are also listed for spacing, while a panel places its own when it
        // opens.
        if (place == TOP_ROW)
            btns2DistributeInbetween_.push_back(hpTopTabs_->add(button));
        else
            expandables_[place == MENU_PANEL ? BUTTONS : LANGUAGES]->registerButton(button);
    }
    // A face carries the command that the next tap runs, not the present state: when the game is
    // mute, face 1 is shown, and its command is soundOn. Music is negated because its question is
    // put the other way round.
    showToggleState("soundOff", PlayersAccount::account->isMute());
    showToggleState("musicOff", !PlayersAccount::account->isMusic());
}

// Brings the top row in line with the current world, so world_ must be set and the buttons made.
void MenuController::showWorldSettings() {
    // With the indicators on, face 1 is shown, whose command upgradex1 turns them off; with them
    // off, face 0 turns them on.
    showToggleState("upgradexmaxoff", world_->upgradeButtonsMode != World::NO_UPGRADE_BUTTONS);
    // The command oneFingerDrag turns that mode off, so its face belongs to the state in which one
    // finger drags.
    showToggleState("oneFingerDrag", !world_->viewSettings.is1FingerDrag);
    // Two buttons serve a world that is upgraded by kits and two others serve the rest, so one
    // pair is always hidden.
    const bool isByKits = allUpgradesPanel->isNeeded();
    // These four are in the top row on every platform, so the lookup finds them. A button that
    // some platform lacks would need the check that showToggleState() makes.
    for (const char* command : {"dragOn", "upgradePanel"}) buttons_[command]->setVisible(isByKits);
    for (const char* command : {"upgradexmaxoff", "informersOnOff"}) buttons_[command]->setVisible(!isByKits);
    // Comes last, since the layout has to see which buttons are visible now.
    react2Resize();
}

// Takes the command of the first face. A button that was not made is passed over, such as the
// sound toggle in a game without sound or the drag toggle on the web.
void MenuController::showToggleState(std::string_view txtCode, int subFrame) {
    if (const auto found = buttons_.find(txtCode); found != buttons_.end()) found->second->setSubFrameId(subFrame);
}

// Compares the code that a button carries at the moment rather than its key, which stays that of
// the first face. The result is null when no button has the code.
InterfaceButton* MenuController::findButton(std::string_view txtCode) const {
    for (const auto& [first, button] : buttons_)
        if (button->txtCode == txtCode) return button;
    return nullptr;
}

// Runs what a code stands for, whether or not the table above has a button for it: shopHide,
// stateCancel and photo have none there. An unknown code does nothing.
void MenuController::runCommand(std::string_view txtCode) {
    using EnhanceWrapper::openURL;
    // A new face or button needs an entry here with exactly the same code, or its tap has no
    // effect.
    const std::pair<std::string_view, std::function<void()>> commands[] = {
        // The view
        {"zoomPlus", [] { game().chgMapZoom(1.1); }},
        {"zoomMinus", [] { game().chgMapZoom(.9); }},
        {"home", [this] { world_->setHomeView(); }},
        {"oneFingerDrag", [] { game().set1FingerDrag(false); }},
        {"twoFingersDrag", [] { game().set1FingerDrag(true); }},
        {"informersOnOff", [this] { world_->viewSettings.areSpeedLabelsShown ^= true; }},
        {"upgradex1", [this] { world_->setUpgradeButtonMode(World::NO_UPGRADE_BUTTONS); }},
        {"upgradexmaxoff", [this] { world_->setUpgradeButtonMode(World::BY_ONE); }},
        {"dragOn", [this] { allUpgradesPanel->setDragMode(true); }},
        {"dragOff", [this] { allUpgradesPanel->setDragMode(false); }},
        // The menu itself
        {"upgradePanel", [this] { toggleAllUpgradesPanel(); }},
        {"codeboost", [this] { showCodePanel(); }},
        {"achievements", [this] { showAchievements(); }},
        {"languages",
         [this] {
             openPanel(LANGUAGES);
             TouchController::controller->cheatController.prepare2LangButtonsClicks();
         }},
        {"hidelanguages", [this] { openPanel(BUTTONS); }},
        {"shopHide", [this] { shop->hidePurchaseButton(); }},
        {"stateCancel", [] { game().try2ChangeState(GameState::Normal); }},
        // The device
        {"soundOff", [] { game().setSound(false); }},
        {"soundOn", [] { game().setSound(true); }},
        {"musicOff", [] { game().setMusic(false); }},
        {"musicOn", [] { game().setMusic(true); }},
        {"fullscreen", [] { Main::self->stage->setFullScreen(true); }},
        {"windowscreen", [] { Main::self->stage->setFullScreen(false); }},
        {"quit", [] { game().quitGame(); }},
        // Questions and reports
        {"restart", [this] { world_->ask2Restart(); }},
        {"portal", Messages::showWorldTravelDialogue},
        {"stats", Messages::showCompleteStats},
        {"credits", Messages::showCredits},
        {"GDPR", Messages::updateConsentDialogue},
        {"bkp", Messages::makeBkp},
        {"load", Messages::initLoadingSelectionDialogue},
        // The studio
        {"report", sendReport},
        {"twitter", Messages::tweet},
        {"help", [] { openURL(LocalParams::ownPages().help); }},
        {"wikia", [] { openURL(LocalParams::ownPages().wiki); }},
        {"reddit", [] { openURL(LocalParams::ownPages().forum); }},
        {"discord", [] { openURL(LocalParams::chatInvite); }},
        {"facebook", [] { openURL(LocalParams::chatInvite); }},
        {"photo", [] { Messages::sendScreenshot2Discord(LocalParams::screenshotsWebhook); }},
        {"mobile", [] { openURL(MultiplatformManager::currentGameLink()); }},
    };
    // The first match ends the search, so a code that stands here twice would run its first entry
    // only.
    for (const auto& [code, run] : commands)
        if (code == txtCode) return run();
    // Languages have no entries of their own: one whose code is "en" answers to "lang_en", and its
    // position in the list is passed on as the language.
    for (size_t i = 0; i < GameLanguage::gameLangsList.size(); ++i)
        if (txtCode == "lang_" + std::string(GameLanguage::gameLangsList[i].code)) setupLang(int(i));
}

// Switches the language and then has the texts already on the screen written again. The index must
// be one of gameLangsList.
void MenuController::setupLang(int language) {
    NewGameScreen::screen->getMsgController().handleBack();  // a box that is open was written in the old language
    // Has to precede the calls below, which write their texts anew and would otherwise do so in
    // the old language.
    game().setupLang(language);
    TouchController::controller->cheatController.react2LangButtonClick();
    updateEverySecond();
    world_->updateTextsOnButtons();
    // There is a group only while one is being dragged; otherwise the pointer is null.
    if (DraggedGroup* group = game().theOnlyDraggedGroup) group->react2NewLanguage();
    game().rebuildButtons();
    // The panel's own timer renews the explanation and the figures but not the caption, so the
    // whole panel is filled again. While it is hidden it has no machine, and nothing is done.
    if (Machine* machine = mchPanel->currentMachine()) mchPanel->initFromMachine(*machine);
}
