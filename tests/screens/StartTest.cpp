// A player's way from the first start into a world, played on the real screen.
#include <gtest/gtest.h>

#include <filesystem>

#include "Main.h"
#include "PlayedGame.h"
#include "StarApp.h"
#include "globals/GameLanguage.h"
#include "gui/DebugConsole.h"
#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/SpareSaves.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/gui/dialogues/ScreenMessagesController.h"
#include "ingame/newcore/messages/consent.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Store.h"
#include "screens/AppPreloader.h"
#include "screens/ModsSelector.h"
#include "screens/NewGameScreen.h"

namespace {
/// One cog, so that there is something to save.
class SmallWorld : public World {
public:
    // The base is told 4 whichever id the class is registered for, so world 7 in these tests is a
    // world 4 inside.
    SmallWorld() : World(4) { maxShownRect = {0, 0, 960, 1600}; }
    void createInitialObjects() override {
        // The single cog is what the tests count: one object means that the world has begun, none
        // that it is still waiting.
        factory->create<Cogwheel>({480., 800., 1., 1., 60.});
        World::createInitialObjects();
    }
};

// Replaces worlds 4 and 7 by the small one but does not start the game, so that each test can
// prepare files, stores or classes first. Tests that damage something quit the game, change the
// stored data and start again.
class Start : public PlayedGame {
protected:
    void SetUp() override {
        for (int id : {4, 7}) ConstLibrary::registerWorldClass(id, []() -> Ref<World> { return make<SmallWorld>(); });
    }

    // The way of a new player up to the choice of a world. It fails where consent is already kept,
    // since the button is not shown then.
    void startAndAgree() { play({"start", "wait 1", "tapon Accept & Start!", "wait 1"}); }
    // Read anew each time, as quitting and opening replace the world. It is null while none is
    // open.
    static const World* world() { return NewGameScreen::screen->currentWorld.get(); }
};
}  // namespace

TEST_F(Start, newPlayerIsAskedForConsentOnceAndThenChoosesAWorld) {
    play({"start", "wait 1", "see Ready to start!"});
    EXPECT_FALSE(isShown("Select the game world"));
    play({"tapon Accept & Start!", "wait 1", "see Select the game world", "see Start"});
    // The tap lands beside the chosen world and brings its locked neighbour to the middle, which
    // has no button to start it.
    play({"tap 775 900", "wait 1", "see Locked. Gain more resources in other worlds to unlock it"});
    EXPECT_FALSE(isShown("Start"));

    play({"quit", "start", "see Select the game world"});
    EXPECT_FALSE(isShown("Ready to start!"));
}

TEST_F(Start, theGateOpensCalmlyAndGivesThePreloaderBackAsItWas) {
    play({"start"});
    const AppPreloader& preloader = StarApp::app->preloader();
    // Measured once, before the frames, so that a slow drift would be noticed as well as a jump.
    const double logoHeight = preloader.gameLogo->height();
    // Thirty frames of 17 ms, about half a second of the opening, are checked one by one.
    for (int frame = 0; frame < 30; ++frame) {
        play({"wait .017"});
        EXPECT_EQ(1, preloader.gauge->scaleY());
        EXPECT_EQ(logoHeight, preloader.gameLogo->height()) << "however its wheel stands";
    }
    play({"tapon Accept & Start!", "wait .1"});
    // The gate borrows parts of the preloader, and they have to be fully opaque again when loading
    // needs them.
    EXPECT_EQ(1, preloader.gauge->alpha());
    EXPECT_EQ(1, preloader.corvaneLogo->alpha());
}

// The finger goes down on the button and no lift is ever sent, as when the game loses sight of it.
// The next ordinary tap still has to work at once.
TEST_F(Start, aFingerThatWasLostOnAButtonCostsNoTap) {
    play({"start", "wait 1", "finger down 540 1010 2", "wait .1", "away 5", "tapon Accept & Start!", "wait 1"});
    EXPECT_TRUE(isShown("Select the game world"));
}

TEST_F(Start, whoeverLeavesWhileAWorldIsLoadedCanOpenTheGameAgain) {
    startAndAgree();
    // Quitting follows without a wait, while the world is still being loaded.
    NewGameScreen::screen->openWorld(7);
    play({"quit", "start", "wait 1", "see Select the game world"});  // the art comes after the end
}

TEST_F(Start, aWorldThatIsNotBuiltIsNotOffered) {
    // Takes back the registration made by SetUp; it has to happen before the start, where the
    // choice is built.
    ConstLibrary::registerWorldClass(4, nullptr);
    startAndAgree();
    play({"see World will be unlocked in the next game update"});
    EXPECT_FALSE(isShown("Start"));
}

TEST_F(Start, afterACrashTheWorldWaitsForTheAnswer) {
    startAndAgree();
    play({"tapon Start", "wait 1"});
    ASSERT_TRUE(world());
    EXPECT_EQ(1, world()->objects.size());
    // An orderly quit clears the mark of a crash, so the world opens without a question.
    play({"quit", "start", "tapon Start", "wait 1"});
    EXPECT_EQ(1, world()->objects.size()) << "a short run is no crash";
    play({"away 1"});
    // While a game runs the mark stands in the store, and it stays there if the game ends without
    // quitting.
    EXPECT_TRUE(make<Store>("kwSaves1")->get("hasCrashedLastTime").flag()) << "one that ends now would be";

    play({"quit"});
    {
        // The mark is set by hand after the quit, which would have cleared it. The braces let go
        // of the store before the game opens it again.
        const Ref<Store> flag = make<Store>("kwSaves1");
        (*flag)["hasCrashedLastTime"] = true;
        flag->flush();
    }
    play({"start", "tapon Start", "wait 1"});
    // The world is there but empty: its objects wait until the player has answered.
    EXPECT_EQ(0, world()->objects.size());
    play({"tapon No", "wait 1"});
    EXPECT_EQ(1, world()->objects.size());
    // The mark is dealt with once in a run, so opening the same world again brings no second
    // question.
    NewGameScreen::screen->openWorld(4, true);
    play({"wait 1"});
    EXPECT_FALSE(isShown("No")) << "one answer serves for the run";
}

TEST_F(Start, quickTapsOnTheRowOfWorldsAllCount) {
    startAndAgree();
    play({"tap 775 900", "wait 1"});
    // Puts the title together as the screen shows it. The id must be in worldsData, because the
    // result of the search is used unchecked.
    const auto isShownWorld = [this](int id) {
        const auto world = std::ranges::find(ConstLibrary::worldsData, id, &WorldProps::idOfWorld);
        return isShown(std::string(world->worldName) + ": " + std::string(world->worldDescription));
    };
    EXPECT_TRUE(isShownWorld(7));
    // The second touch comes while the row is still moving and lasts a little longer than a tap.
    // World 31 is shown only if both have counted, two places on from world 7.
    play({"tap 775 900", "wait .2", "hold 775 900 .15", "wait 1"});
    EXPECT_TRUE(isShownWorld(31));
}

TEST_F(Start, consentThatIsWithdrawnEndsTheGameAndIsAskedForAgain) {
    startAndAgree();
    play({"tapon Start", "wait 1"});
    Messages::updateConsentDialogue();
    // Agreeing again closes the dialogue and lets the same game go on.
    play({"wait .5", "tapon Accept & Play!", "wait .5"});
    EXPECT_FALSE(isShown("Accept & Play!"));
    EXPECT_EQ("consentGiven", PlayersAccount::account->dataOptInResult);

    Messages::updateConsentDialogue();
    play({"wait .5"});
    // The refusal ends the game within this step, so the puppet reports that there is none. It is
    // called directly because play would take that report for a failure.
    EXPECT_EQ("the game has not started", puppet.perform("tapon Do not accept & Exit :("));
    play({"start", "wait 1", "see Ready to start!"});
}

TEST_F(Start, ofThePlannedMessagesOnlyTheLastAppears) {
    startAndAgree();
    ScreenMessagesController& messages = NewGameScreen::screen->getMsgController();
    // The second call replaces the first although their delays differ: at 1.9 seconds the first
    // would have been on the screen for almost a second.
    messages.show({.answers = {{"Yes"}}}, 1);
    messages.show({.answers = {{"No"}}}, 2);
    play({"wait 1.9"});
    EXPECT_FALSE(messages.isShowingSomething());
    play({"wait .5", "see No"});
    messages.clear();

    messages.showSmallText({.caption = "Welcome!", .height = .5});
    // The small text is still there after five seconds and goes away when it is tapped.
    play({"wait 5", "tapon Welcome!", "wait .5"});
    EXPECT_FALSE(messages.isShowingSomething());
}

// With both saves and the spare unreadable nothing can be restored. The remains must be put into a
// file before a new world takes their place.
TEST_F(Start, aDamagedSaveIsKeptInAFileAndItsWorldBeginsAnew) {
    startAndAgree();
    // The wait leaves time for the game to save, so that both entries exist when they are cut.
    play({"tapon Start", "wait 16", "quit"});
    {
        const Ref<Store> account = make<Store>("Rivetmark2/Saves");
        for (const char* name : {"bigSaveAr3", "prevSaveAr3"}) {
            std::vector<double>& save = (*account)["newsave1"][name].asNumbers();
            // Cutting ten cells off the end makes a save that stops too early. It must hold at
            // least ten, as the size is unsigned.
            save.resize(save.size() - 10);
        }
        account->flush();
    }
    // The spare is spoilt too, or the world would come back from it and not begin anew.
    Folder::own().write("spares/world-4", Bytes(500, 'x'));
    play({"start", "tapon Start", "wait 1"});
    EXPECT_TRUE(isShown("The save of this world was damaged. It is kept in a file, and the world begins anew."));
    EXPECT_TRUE(std::ranges::any_of(Folder::own().list(""),
                                    [](const std::string& file) { return file.starts_with("unreadable_"); }));
    EXPECT_EQ(1, world()->objects.size());

    // The new world has been saved by now, so the next start is an ordinary one without a warning.
    play({"tapon Got it!", "wait 16", "quit", "start", "tapon Start", "wait 1"});
    EXPECT_FALSE(isShown("Got it!"));
    EXPECT_EQ(1, world()->objects.size());
}

TEST_F(Start, aDamagedSaveGivesWayToTheOneBeforeIt) {
    startAndAgree();
    play({"tapon Start", "wait 1"});
    // The sum marks this state, so that the world which comes back can be recognised.
    NewGameScreen::screen->currentWorld->fixMoneyEarnings(77);
    NewGameScreen::screen->saveGame();
    play({"quit"});
    {
        const Ref<Store> account = make<Store>("Rivetmark2/Saves");
        // Only the newer of the two saves is cut; the older one stays whole and has to be found.
        std::vector<double>& save = (*account)["newsave1"]["bigSaveAr3"].asNumbers();
        save.resize(save.size() - 10);
        account->flush();
    }
    play({"start", "tapon Start", "wait 1", "see The last save of this world was damaged. The one before it is back."});
    EXPECT_EQ(77, world()->money);
}

TEST_F(Start, aWorldThatTheStoreHasLostComesBackFromItsSpare) {
    // Moves the clock, which counts in milliseconds, before saving, since the time since the last
    // spare decides whether a new one is written.
    const auto earnAndSave = [](double money, double secondsLater) {
        Clock::advance(1000 * secondsLater);
        NewGameScreen::screen->currentWorld->money = money;
        NewGameScreen::screen->saveGame();
    };
    // Overwrites the store itself, which takes the consent with it; that is why the player has to
    // agree again. The spares are separate files and survive.
    const auto loseStore = [this] {
        play({"quit"});
        Folder::own().write("gyrelore.sqlite", Bytes(5000, 'x'));
        startAndAgree();
        play(
            {"see Your saved game was damaged. Your worlds are back from their spare copies; a few minutes may be "
             "missing.",
             "tapon Got it!", "wait .1", "tapon Start", "wait 6"});
    };
    startAndAgree();
    play({"tapon Start", "wait 1"});
    earnAndSave(77, SpareSaves::PAUSE);
    // Thirty seconds are too few for another spare, so the 88 is lost with the store and the 77
    // comes back.
    earnAndSave(88, 30);
    loseStore();
    EXPECT_EQ(77, world()->money);

    earnAndSave(99, SpareSaves::PAUSE);
    // The new run has to put an end to the spare of the old one, or the 99 would return.
    NewGameScreen::screen->currentWorld->doRestart();
    loseStore();
    EXPECT_EQ(0, world()->money) << "a run that he has ended stays ended";

    earnAndSave(55, SpareSaves::PAUSE);
    play({"quit"});
    {
        const Ref<Store> account = make<Store>("Rivetmark2/Saves");
        // Both saves keep their length and differ in one cell, so the damage shows in the content
        // alone. The spare with the 55 must still be preferred to them.
        for (const char* name : {"bigSaveAr3", "prevSaveAr3"}) (*account)["newsave1"][name].asNumbers()[1] = 31;
        account->flush();
    }
    play({"start", "tapon Start", "wait 1"});
    EXPECT_EQ(55, world()->money);
}

TEST_F(Start, aSaveThatCanNeitherBeReadNorSetAsideStays) {
    struct LaterEdition : SmallWorld {
        // Refuses every version, so the save counts as unreadable although nothing in it is
        // damaged.
        bool isSaveVersionSupported(std::string_view) const override { return false; }
    };
    startAndAgree();
    play({"tapon Start", "wait 16", "quit"});
    // Registered after the small world has saved, so that there is a save for the later class to
    // refuse.
    ConstLibrary::registerWorldClass(4, []() -> Ref<World> { return make<LaterEdition>(); });
    play({"start"});
    const std::string game = Folder::installation().path(), own = Folder::own().path();
    // The game's own files stay where they are; just the folder for the player's files moves, so
    // setting the save aside fails.
    Folder::place(game, "/proc/full");  // where nobody can write
    play({"tapon Start", "wait 1", "tapon Try again", "wait 1"});
    Folder::place(game, own);
    // The save is still in the store after two failed attempts, and the world has not begun, since
    // beginning would have overwritten it.
    EXPECT_TRUE(PlayersAccount::account->newSavedGame->doesSaveExist(3));
    EXPECT_EQ(0, world()->objects.size());
    // With the folder back the save can be set aside, and the same button now lets the world
    // begin.
    play({"tapon Try again", "wait 1", "see Ultimate update!"});
    EXPECT_EQ(1, world()->objects.size());
}

TEST_F(Start, thePlayerHearsOfADamagedStore) {
    startAndAgree();
    play({"quit"});
    // All files whose names begin like the store's are spoilt, so nothing beside the main file can
    // repair it. No world has been opened yet, hence no spare is there and the message is a
    // different one.
    for (const std::string& file : Folder::own().list(""))
        if (file.starts_with("gyrelore.sqlite")) Folder::own().write(file, Bytes(5000, 'x'));
    startAndAgree();
    EXPECT_TRUE(
        isShown("Your saved game was damaged. All that could be read of it is back, and the old file is kept."));
    play({"tapon Got it!", "wait .1", "tapon Start"});
}

TEST_F(Start, settingsAreKeptWithoutAWorld) {
    startAndAgree();
    // No world is open here, so the setting has to be kept without the saving of a world.
    PlayersAccount::account->setMute(true);
    play({"quit", "start"});
    EXPECT_TRUE(PlayersAccount::account->isMute());
}

TEST_F(Start, fourTapsOnThePreloaderOpenTheConsole) {
    play({"start", "wait 1"});
    const Ref<Sprite> root = Main::self->stage->root();
    // The preloader is put on the stage by hand and told to listen, which makes it reachable for
    // taps while the start screen is there.
    root->add(&StarApp::app->preloader());
    StarApp::app->preloader().listenToTaps(true);
    // The console counts as open when it is the topmost child of the root; as gives null for
    // anything else.
    const auto isOpen = [&] { return bool(as<DebugConsole>(root->children().back())); };
    // One tap in each corner is not enough. The next one in the second corner opens the console,
    // and a tap in the first corner closes it.
    play({"tap 270 480", "tap 270 1440", "tap 810 1440", "tap 810 480"});
    EXPECT_FALSE(isOpen());
    play({"tap 270 1440"});
    EXPECT_TRUE(isOpen());
    play({"tap 270 480"});
    EXPECT_FALSE(isOpen());
}

/// A game with a mod.
class Mods : public Start {
protected:
    // Builds an installation of its own inside the test's folder, so that a mod can be written
    // without touching the real game. It ends in the choice of mods with the new one shown.
    void SetUp() override {
        Start::SetUp();
        const std::filesystem::path game = Folder::own().path() + "/game";
        std::filesystem::create_directories(game);
        // The link needs an absolute target, since a relative one would be resolved from the place
        // of the link.
        std::filesystem::create_directory_symlink(std::filesystem::absolute("data"), game / "data");
        Folder::place(game, Folder::own().path());
        // An empty JSON object is enough for the mod to be listed under the name of its folder.
        Folder::installation().write("mods/brass/info.json", {'{', '}'});
        startAndAgree();
        play({"tapon Select Mod", "wait .2", "tapon Next", "wait .2", "see brass"});
    }
};

TEST_F(Mods, aLongDescriptionEndsInThreeDotsAfterAWholeWord) {
    // Three kinds of text: words with spaces are cut after a whole word, signs without spaces may
    // be cut anywhere, and line breaks use up the four lines long before the width does.
    const struct {
        std::string piece, ending;
    } cases[]{{"gleaming ", " gleaming…"}, {"歯車", "…"}, {"cog\n", "cog\ncog\ncog\ncog…"}};
    for (const auto& [piece, ending] : cases) {
        std::string& description = Assets::modsManager->modsObs[0].description;
        description.clear();
        for (int i = 0; i < 500; ++i) description += piece;
        // Made after the description was changed, so that it lays out the new text.
        const Ref<ModsSelector> chooser = make<ModsSelector>([] {});
        chooser->coverPart(0, 370);
        // Relies on the description being the third child of the chooser; a new child before it
        // would shift the index.
        const auto* shown = as<MultilangTextField>(chooser->child(2));
        EXPECT_EQ(4, shown->getTextLines());
        EXPECT_TRUE(shown->getCurrentText().ends_with(ending)) << shown->getCurrentText();
    }
}

TEST_F(Mods, keepTheirNamesInEveryLanguage) {
    // Counts exact matches among the shown texts. A translated name would read "Offen" and bring
    // the count to 0.
    const auto timesShown = [&] { return std::ranges::count(puppet.shownTexts(), "Open", &Puppet::ShownText::text); };
    GameLanguage::setupLang(5);
    Assets::modsManager->modsObs[0].modname = "Open";  // the game itself says "Offen" in German
    play({"tapon Next", "tapon Prev", "wait .2"});
    EXPECT_EQ(1, timesShown()) << "in the choice of mods";
    play({"tapon Select", "wait .2"});
    EXPECT_EQ(1, timesShown()) << "on the start screen";
    // The language outlives the test and has to be set back for those that follow.
    GameLanguage::setupLang(0);
}

TEST_F(Mods, oneThatCannotBeReadGivesWayToTheGamesOwnArt) {
    // Both files exist but hold a single character, so loading gets as far as reading them and
    // fails there.
    for (const char* file : {"mods/brass/4/MergedArt.png", "mods/brass/4/MergedArt.json"})
        Folder::installation().write(file, {'?'});
    play({"tapon Select", "wait .2", "tapon Start", "wait 1", "see The pictures of this mod cannot be read"});
    EXPECT_TRUE(Assets::manager->hasWholeAtlasFrom("data/4"));
}

TEST_F(Mods, anotherOneBringsItsArtAndAFreshScreen) {
    // Holding the old screen keeps it alive after it has been replaced, so that its state can
    // still be examined.
    const Ref<NewGameScreen> old = NewGameScreen::screen;
    // The message is still waiting when the mod is chosen; its time comes while the old screen is
    // being left or is already gone.
    old->getMsgController().showSmallText({.caption = "Welcome!", .milliseconds = 1000, .delay = 1});
    play({"tapon Select", "wait .2", "tapon Start", "wait 5"});
    // The old screen must have let go of its world and left the stage, although something still
    // refers to it.
    EXPECT_FALSE(old->currentWorld);
    EXPECT_FALSE(old->parent());
    EXPECT_EQ(1, world()->objects.size());
}
