// The whole game, with fingers.
#include "Main.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"
#include "ingame/newcore/descendants/machines/assembly/NarrativiumMachine.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/descendants/machines/assembly/passages.h"
#include "ingame/newcore/descendants/machines/shared/clockworkEngines.h"
#include "ingame/newcore/gui/InterfaceButton.h"
#include "ingame/newcore/worlds/assembly/FactoryWorld.h"
#include "platform/Bitmap.h"
#include "screens/PlayedGame.h"

class Rivetmark : public PlayedGame {
protected:
    // Every test begins in world 1 on a screen of 405 by 720 and then steers the game by text
    // commands.
    void SetUp() override { play({"edition 1", "screen 405 720", "start", "world 1"}); }

    static Point inWorld(Point fromFoot) {
        // The foot of the first room is at x 480 on the ground, so {150, -30} becomes 630 and
        // thirty above ground level. Plans can thus use the same numbers as those of Mill.
        return fromFoot + Point{480, static_cast<FactoryWorld&>(world()).groundLevel};
    }

    /// Returns the main machine of the kit, which must stand where it was carried.
    Machine* buy(const std::string& kit, Point fromFoot) {
        // The new main machine will get this number, so it has to be read before the purchase adds
        // to the objects.
        const int next = world().objects.size();
        const std::string place = words(inWorld(fromFoot));
        // The text of a place brings its own leading space, which is why it is glued to the
        // command words without one. The steps keep the order of a real purchase: look there, take
        // the kit, carry it, approve it.
        play({"look" + place + " .8", "buy " + kit, "carry" + place, "press groupApprove 2", "wait 1.1"});
        Machine* const bought = world().objects.find(next);
        // A purchase that can still be rolled back was not approved. Only the height is compared,
        // to within 15, so a kit may slide sideways to its place.
        EXPECT_TRUE(bought && !bought->canBRolledBack && std::abs(bought->y() - inWorld(fromFoot).y) < 15) << kit;
        return bought;
    }

    void followToTheEnd() {
        // At most 60 rounds are followed, so a lesson that does not end fails the test instead of
        // hanging it.
        for (int left = 60; left > 0 && world().tutController->hasActiveTutSprite(); --left) play({"follow 1"});
        EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    }
};

TEST_F(Rivetmark, aNewcomerIsLedToAnEngineAndLeavesTheTrapdoorOpen) {
    // The lessons must come in this order, as each command waits for its own text before the next
    // is given.
    for (const char* lesson :
         {"One old machine. Empires began with less.", "Spin the cog", "Real coins. I bit one.", "Open the shop",
          "Blinking marks show where a part fits.", "Wind it up, and it works for you. For a while.",
          "Tap the engine to wind it up", "Drag to look around."})
        play({std::string("follow 180 \"") + lesson + '"'});
    followToTheEnd();
    EXPECT_EQ(world().calcObjectsOfType<WindupClockworkEngine>(), 1);
    EXPECT_FALSE(world().factory->find<HoleInFloor>()->isClosed);
}

TEST_F(Rivetmark, theMillIsBuiltByHandAndLeftThroughItsPortal) {
    play({"veteran", "money 1e12", "wait 2"});
    // The order is part of the plan: the trapdoor, mint and balcony need the upper room, the pump
    // needs the balcony, the door needs a room on both sides, and the portal needs the lower
    // cellar.
    const std::pair<const char*, Point> PLAN[] = {
        {"PURC_ROOM", {0, -372}},       {"PURC_HOLE", {300, -402}},         {"PURCH_MONEYPRODUCER", {0, -402}},
        {"PURC_BALCONY", {-415, -402}}, {"PURC_BALLOONPUMP", {-475, -482}}, {"PURC_ROOM", {830, 0}},
        {"PURC_DOOR", {415, -30}},      {"PURC_STOMPER", {700, -30}},       {"PURC_GLASS", {1000, -30}},
        {"PURC_TOWER", {900, -372}},    {"PURC_CELLAR", {0, 746}},          {"PURC_PORTAL", {0, 716}}};
    for (const auto& [kit, at] : PLAN) buy(kit, at);

    // Counting the matches keeps the loop from passing when no achievement has this code.
    int numForMoney = 0;
    for (const Achievement& one : NewGameScreen::screen->playerRankController->achData)
        if (one.props->statsCode == "money_factory") {
            EXPECT_TRUE(one.isAwarded) << one.name();
            ++numForMoney;
        }
    EXPECT_GT(numForMoney, 0);

    const auto* teleporter = as<CoinTeleporter>(buy("PURC_TELEPORT", {150, -30}));
    ASSERT_TRUE(teleporter);
    play({"pick" + words(inWorld({150, -60})), "wait .5"});
    const Point handle = world().visualization->findInterfaceButtonOfSubCode("dragTeleporter")->getMCWorldCoords();
    // The exit is to go 350 to the left and 250 down from where it is now.
    const Point target = teleporter->getMovedItemCoords(1) + Point{-350, 250};
    // The handle is already given in stage coordinates, while the target is a place in the world
    // and must pass through toStage before both become pixels.
    play({"drag" + words(puppet.toPixels(handle)) + words(puppet.toPixels(world().visualization->toStage(target))) +
              " .5",
          "key back"});
    EXPECT_NEAR(teleporter->getMovedItemCoords(1).x, target.x, 5);
    EXPECT_NEAR(teleporter->getMovedItemCoords(1).y, target.y, 5);

    const std::string portal = words(inWorld({0, 620}));
    play({"wait 30 .5", "look" + portal + " 1", "pick" + portal, "press enterPortal 2", "wait .1"});
    // The portal shows another world as closed first. Choosing 1, the world being played, then
    // offers a restart.
    chooseInPortal(32);
    play({"see Factory Constructor", "see Closed..."});
    chooseInPortal(1);
    play({"tapon Restart!", "wait 1", "answer Restart!\\n(+1K coins)", "wait 1"});
    ASSERT_EQ(world().iterationNumber, 1);
    EXPECT_EQ(world().money, 1000);
    EXPECT_GT(world().factory->find<NarrativiumMachine>()->narrativiumStored(), 20);
}

TEST_F(Rivetmark, theSkyKeepsItsColoursWhenTheWorldGrows) {
    const auto findGreenOfSky = [] {
        Bitmap shown = Main::self->stage->picture();
        // The pixel in row 200, column 400, close to the right edge of the screen. The shift and
        // the mask take the second lowest byte, from 0 to 255.
        return int(shown.pixels()[size_t(200 * shown.width() + 400)] >> 8 & 255);
    };
    play({"veteran", "wait .5"});
    const int before = findGreenOfSky();
    const Rect was = world().maxShownRect;
    // Moving the top up by three heights makes the world four times as tall, so a sky stretched
    // along with it would change colour at the measured spot.
    world().setMaxShownRect({was.left, was.top - 3 * was.height(), was.right, was.bottom});
    play({"wait 3.5"});
    EXPECT_NEAR(findGreenOfSky(), before, 30);  // a new cloud may pass there
}

TEST_F(Rivetmark, whatHeBuildsLaterIsExplainedAndEveryLessonEnds) {
    const auto hear = [this](const std::string& words) { play({"follow 120 \"" + words + '"'}); };
    play({"follow 400 \"Drag to look around.\"", "follow 10", "money 1000"});
    buy("PURC_STOMPER", {150, -30});
    hear("Coins that roll under it gain value. Don't ask.");
    hear("Hint");
    hear("Press and hold");
    followToTheEnd();
    play({"money 1e6"});
    hear("Coal feeds a drone that winds the engines, even overnight.");
    play({"follow 5"});

    SurfaceDeposit* const coal = world().factory->find<SurfaceDeposit>();
    // Three pieces of coal are soon used up, which brings on the lesson about needing more.
    coal->storedResources = 3;
    // buy() counts from the foot of the first room, so its x is taken off the world's x: coal at
    // 1980 would be asked for at 1500.
    Machine* const mine = buy("PURC_COALMINE", {coal->x() - inWorld({}).x, 0});
    hear("Spin the cog");
    play({"follow 30"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
    // The fast cog makes the mine empty its small deposit quickly.
    mine->ownOmega = 40;
    hear("We need more coal");
    play({"follow 5"});
    buy("PURCH_STEAMENGINE", {mine->x() + 500 - inWorld({}).x, 0});
    hear("Steam! No more winding, just coal.");
}
