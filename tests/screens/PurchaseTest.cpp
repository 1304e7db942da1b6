// The road of a purchase, played on the real screen: by a player who knows his way, and by one who does not.
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "globals/Translator.h"
#include "ingame/ProvingGround.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/gui/ButtonHintTab.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "screens/NewGameScreen.h"
#include "service/plane.h"

namespace {
class Purchase : public PlayedGame {
protected:
    /// The coins roll, but are worth next to nothing.
    void begin(const std::string& money) {
        play({"start", "world proving-ground", "money " + money});
        for (Machine* machine : world().objects) machine->outputVal = 1e-9;
        // The cast holds only because the step above has opened the proving ground.
        static_cast<ProvingGround&>(world()).tapCoef = 1e-9;
    }
    // The world is built anew from its save, so the tests carry counts and sums across this call
    // and look the machines up again.
    void loadAgain() {
        NewGameScreen::screen->beginWorldAgain();
        play({"wait .3"});
    }

    static double earned(Earning source) { return world().coinsStatsController->getEarningValOfType(source); }
    /// What was there at the start: money only ever moves between the purse and the machines, and a sale loses a tenth.
    static double capital() {
        // A cog bought for 13 is sold for 11.7. A ninth of that is the 1.3 lost in the sale, and
        // adding it back keeps the sum where it was.
        double sum = world().money - world().coinsStatsController->totalEarningsThisRound + earned(Earning::SALES) / 9;
        for (const Machine* machine : world().objects) sum += machine->purchasedPrice;
        return sum;
    }
};
}  // namespace

TEST_F(Purchase, goesItsWholeRoadAndIsNeverSavedHalfWay) {
    begin("1000");
    play({"look 900 400 1"});
    const int machines = world().objects.size(), links = world().connections.size();
    const double start = capital();
    // Each way out must give up the purchase. The additional escape finds nothing more to cancel
    // after most of them and must do no harm.
    for (const char* wayOut : {"key back", "key escape", "away 1", "press groupRollBack 2"}) {
        play({"buy PURC_CLAS_COG21", "carry 850 300", wayOut, "key escape"});
        EXPECT_EQ(machines, world().objects.size()) << wayOut;
    }
    play({"buy PURC_CLAS_COG21", "carry 850 300"});
    // Saving with the cog still unapproved in the hand must leave it out, so the world comes back
    // with the old number of machines.
    NewGameScreen::screen->saveGame();
    loadAgain();
    EXPECT_EQ(machines, world().objects.size());

    // New machines are appended in the order of their purchase: the cog at index machines, the
    // engine behind it. Going back after carrying the bought engine does not undo the move, so it
    // is expected above 300.
    play({"look 900 400 1", "buy PURC_CLAS_COG21", "carry 850 300", "press groupApprove 2", "buy PURC_CLAS_ENGINE",
          "carry 1200 700", "carry 960 400", "press groupApprove 2", "pick 955 400", "carry 960 200", "key back"});
    loadAgain();
    ASSERT_EQ(machines + 2, world().objects.size());
    EXPECT_EQ(links + 2, world().connections.size());
    EXPECT_LT(world().objects[machines + 1]->y(), 300);
    EXPECT_EQ(13, world().objects[machines]->purchasedPrice);
    EXPECT_NEAR(start, capital(), .01);

    play({"look 850 300 1", "pick 850 330", "press sell 2"});
    EXPECT_DOUBLE_EQ(.9 * 13, earned(Earning::SALES));
    EXPECT_NEAR(start, capital(), .01);
}

// FUMBLE=3600 in the environment makes it an hour.
TEST_F(Purchase, clumsyFingersLeaveAWorldThatSavesLoadsAndBalances) {
    begin("1e9");
    const double start = capital();
    play({std::string("fumble ") + (getenv("FUMBLE") ? getenv("FUMBLE") : "60") + " tidily", "away 0"});
    const int machines = world().objects.size(), links = world().connections.size();
    EXPECT_LT(world().money, 1e9);  // something was bought
    // No purchase may be left half open here. Such machines are not saved, and the counts taken
    // above would then differ after loading.
    EXPECT_TRUE(world().loadObjectsInPrepurchase2Vec().empty());
    for (const Connection* link : world().connections) EXPECT_FALSE(link->isSleeping());
    EXPECT_NEAR(start, capital(), .01);
    loadAgain();
    EXPECT_EQ(machines, world().objects.size());
    EXPECT_EQ(links, world().connections.size());
    EXPECT_NEAR(start, capital(), .01);
}

TEST_F(Purchase, aKitInTheHandSpeaksTheNewLanguageAtOnce) {
    begin("1000");
    play({"look 900 400 1", "buy PURC_CLAS_COG21", "carry 850 300"});
    MenuController::menu->runCommand("lang_de");
    // say() is called after the change of language, so the label is compared with its new wording.
    EXPECT_TRUE(std::ranges::any_of(puppet.shownTexts(),
                                    [](const auto& shown) { return shown.text.starts_with(say("Placement OK")); }));
}

TEST_F(Purchase, itsWordsStayOnTheScreenWhileItIsThere) {
    begin("1000");
    play({"screen 960 1600", "look 900 400 1", "buy PURC_CLAS_COG21", "carry 850 300"});
    // The kit hangs at 850 and the screen is 960 wide. Centred on 1310 the view shows it at 20,
    // centred on 390 at 940, so its words would run over the left and then the right edge if they
    // did not give way.
    for (const char* view : {"look 1310 300 1", "look 390 300 1"}) {
        play({view, "wait .1"});
        for (const DisplayObject* child : world().visualization->getTopLayer()->children())
            if (is<const ButtonHintTab>(child)) {
                const Rect words = child->boundsIn(nullptr);
                EXPECT_TRUE(words.left > -1 && words.right < 961) << view << words.left << words.right;
            }
    }
}

TEST_F(Purchase, aThumbThatRestsWhileThePhoneIsTurnedMovesNeitherViewNorKit) {
    begin("1000");
    play({"screen 960 1600", "look 900 400 1", "buy PURC_CLAS_COG21", "carry 850 300", "finger down 100 1500"});
    const Point middle = world().visualization->screenRectInWorld.center();
    const Point kit = world().objects[world().objects.size() - 1]->position();
    // The finger rested at 1500, a height that the turned screen of 960 no longer has. Measured
    // from there, its next movement would be a leap of 800 to the side, which must drag neither
    // the view nor the kit.
    play({"screen 960 960", "finger move 900 900", "finger move 900 899", "finger up 900 899"});
    EXPECT_LT(Routines::getDistBetweenPoints(middle, world().visualization->screenRectInWorld.center()), 3);
    EXPECT_EQ(kit, world().objects[world().objects.size() - 1]->position());
}

TEST_F(Purchase, nearTheFootItsWordsLeaveTheButtonThatMirrorsItFree) {
    begin("1000");
    play({"screen 960 1600", "buy PURC_OLDBALLOONSPUMP"});
    const VisibleWorld& view = *world().visualization;
    for (const char* place : {"carry 480 1500", "carry 480 1560"}) {
        play({place, "wait .1"});
        const Point mirror = view.findInterfaceButtonOfSubCode("groupReflect")->getMCWorldCoords();
        for (const DisplayObject* child : view.getTopLayer()->children())
            if (is<const ButtonHintTab>(child)) {
                // The height grows downwards, so the words must end at least 30 above the middle
                // of the button, even with the kit close to the foot of the screen at 1600.
                EXPECT_LT(child->boundsIn(nullptr).bottom, mirror.y - 30) << place;
            }
    }
}
