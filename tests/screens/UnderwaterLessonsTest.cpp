// The game under water, as a newcomer meets it.
#include "PlayedGame.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"
#include "ingame/newcore/descendants/machines/underwater/HittingHammer.h"
#include "service/plane.h"

class WaterNarrativiumMachine;

class UnderwaterLessons : public PlayedGame {
protected:
    void SetUp() override { play({"edition 2", "screen 270 480", "start", "world 2"}); }
    // For "Tap it" this plays follow 60 "Tap it" and then see Tap it: the number of seconds comes
    // first and the text stands in quotes, while see takes it bare.
    void followUntil(const std::string& text, int seconds = 60) {
        play({"follow " + std::to_string(seconds) + " \"" + text + '"', "see " + text});
    }
};

TEST_F(UnderwaterLessons, leadFromTheFirstTapToADrivenHammerAndAHigherBase) {
    for (const char* text : {"Sea adventure!", "Tap it", "First income!", "Open the shop", "Automation!"})
        followUntil(text);
    ASSERT_EQ(world().calcObjectsOfType<HittingHammer>(), 1);

    play({"follow 3", "money 10", "buy PURC_COG21"});
    followUntil("Spin the cog, and the hammer hurries.");
    play({"follow 3", "carry 290 1360", "press groupApprove 2"});
    followUntil("Spin the cog");
    // What find returns is dereferenced unchecked below, so this count has to be asserted first.
    ASSERT_EQ(world().calcObjectsOfType<Cogwheel>(), 1);
    const Cogwheel& cog = *world().factory->find<Cogwheel>();
    const Point towardsHammer = world().factory->find<HittingHammer>()->position() - cog.position();
    // Dividing by the distance and multiplying by .9 of the radius keeps the direction but ends
    // just inside the edge: with a radius of 50 and an offset of (30, 40), the result is (27, 36),
    // 45 from the centre.
    const Point rim = towardsHammer * (.9 * cog.radiuses[0] / Routines::getDistBetweenPoints({}, towardsHammer));
    const DisplayObject* touched =
        NewGameScreen::screen->hitTest(world().visualization->wrl2Screen(cog.position() + rim));
    EXPECT_TRUE(touched && touched->isWithin(&cog)) << "or the finger moves the view";
    for (const char* text : {"Upgrade the base to produce more money", "Upgraded!"}) followUntil(text);
    followUntil("Press and hold", 300);
    play({"follow 20"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}

TEST_F(UnderwaterLessons, thePortalLeadsToANewRunAndOnlyTheSecondIsTaughtAgain) {
    play({"veteran", "money 1e6", "buy PURC_WPORTAL", "carry 800 500", "press groupApprove 2", "wait 30 .25"});
    ASSERT_GT(world().narrativium4NextRun, 0);
    play({"pick 800 500", "press enterPortal 2", "wait .1"});
    chooseInPortal(2);
    play({"tapon Restart!", "wait 1", "answer Restart!\\n(+2K coins)", "wait 1"});
    // The million of the old run is not carried over; the new run begins with exactly the 2K named
    // on the restart button.
    EXPECT_EQ(world().money, 2000);
    EXPECT_EQ(world().calcObjectsOfType<WaterNarrativiumMachine>(), 1);
    for (const char* text : {"Sea adventure!", "First income!", "Time to use narrativium!", "Open the shop"})
        followUntil(text);

    // This third run starts without the portal. Its opening hint still comes, but once that has
    // been followed no lesson may be left on screen.
    world().doRestart();
    followUntil("Sea adventure!");
    play({"follow 5", "wait 2"});
    EXPECT_FALSE(world().tutController->hasActiveTutSprite());
}
