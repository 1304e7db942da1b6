#include <sstream>

#include "Fingers.h"
#include "gui/elements/AchToastShower.h"
#include "gui/pages/MainHUD.h"
#include "platform/Folder.h"

namespace {
std::string shown;  // what the pages were last shown with

struct Achievements : InterfacePage {
    Achievements() : InterfacePage("Achievements") {}
    void show(const Value& params) override {
        InterfacePage::show(params);
        shown += params.text() + ' ';
    }
};
struct Settings : InterfacePage {
    Settings() : InterfacePage("Settings") {}
};

class Pages : public Fingers {
protected:
    /// The events so far: + for a page that opened, - for one that closed.
    static std::string events() {
        std::string all;
        std::istringstream log(Folder::own().readText("analytics.log").value_or(""));
        for (std::string line; std::getline(log, line);) {
            const Value entry = Json::parse(line).value();
            all += entry["event"].text() == "interface_page_open" ? '+' : '-';
            all += entry["data"]["page_name"].text();
        }
        return all;
    }
    const Ref<MainHUD> hud = make<MainHUD>(screen);
};
}  // namespace

TEST_F(Pages, EachClassHasOnePage) {
    shown.clear();
    hud->showPageOfClass<Achievements>("first");
    hud->showPageOfClass<Achievements>("second");
    hud->showPageOfClass<Settings>();
    EXPECT_EQ(events(), "");
    hud->onFrame();
    EXPECT_EQ(events(), "+[class Achievements]");
    hud->onFrame();
    EXPECT_EQ(events(), "+[class Achievements]-[class Achievements]+[class Settings]");
    hud->showPageOfClass<Achievements>("third");
    hud->onFrame();
    EXPECT_EQ(shown, "first third ");
}

TEST_F(Pages, ANewWorldTakesNoNotesOver) {
    const auto isNoteShown = [&] { return !hud->bounds().isEmpty(); };
    hud->showAchToast({"It works!", "Start a machine"});
    hud->showAchToast({"Rich", "Earn a million"});
    hud->onFrame();
    EXPECT_TRUE(isNoteShown());
    const Ref<Sprite> world = make<Sprite>();
    screen->add(world);
    hud->registerBaseDob(world);
    hud->onFrame();
    EXPECT_FALSE(isNoteShown());
    EXPECT_EQ(hud->parent(), world);
}

namespace {
struct Plates : Pages {
    /// What is shown in a tenth of a second, each time for so many tenths.
    std::string watch(int tenths) {
        std::string seen;
        for (int i = 0; i < tenths; ++i) {
            Clock::advance(100);
            plates->doFrameStep();
            seen += !plates->isShowing() ? '.' : plates->visible() ? '#' : '-';
        }
        return seen;
    }
    const Ref<AchToastShower> plates = make<AchToastShower>();
};
}  // namespace

TEST_F(Plates, FollowOneAnotherAndOnlyThoseThatWaitCanBeHeldUp) {
    const auto addTwo = [this] {
        plates->enqueueAch2Show({.name = "It works!", .seconds = .5});
        plates->enqueueAch2Show({.name = "Rich", .seconds = .3});
    };
    addTwo();
    EXPECT_EQ(watch(12), "########....");
    addTwo();
    EXPECT_EQ(watch(2), "##");
    plates->setVisible(false);  // a window is open
    EXPECT_EQ(watch(5), "---..");
    plates->setVisible(true);
    EXPECT_EQ(watch(5), "###..");

    addTwo();
    EXPECT_EQ(watch(2), "##");
    plates->isPlayerBusy = true;
    EXPECT_EQ(watch(5), "###..");
    plates->isPlayerBusy = false;
    EXPECT_EQ(watch(5), "###..");

    for (int i = 0; i < 3; ++i) plates->enqueueAch2Show({.name = std::to_string(i), .seconds = 5});
    EXPECT_NEAR(double(std::ranges::count(watch(200), '#')), 30 + 30 + 50, 1)
        << "while others wait, three seconds are enough";
}

TEST_F(Plates, LeaveAHandThatPlaysUnderThemAndComeAgainUntilTheyAreRead) {
    plates->enqueueAch2Show({.name = "It works!", .seconds = 5});
    EXPECT_EQ(watch(3), "###");
    for (const char* seen : {"#", "#", "#", ".", ".", "."}) {
        for (int finger = 0; finger < 2; ++finger) plates->makeWay();
        EXPECT_EQ(watch(1), seen);
    }
    EXPECT_EQ(watch(25), std::string(25, '.')) << "the hand rests";
    watch(5);
    EXPECT_EQ(watch(30), std::string(30, '#'));
    plates->makeWay();
    EXPECT_EQ(watch(60), "###" + std::string(57, '.'));
}

TEST_F(Plates, AGreetingGivesWayToOthersAndToAPlayerWhoIsBusy) {
    plates->enqueueAch2Show({.name = "Chapter 1.1", .seconds = .2, .rank = AchToast::GREETING});
    plates->enqueueAch2Show({.name = "Reward received:", .description = "+32K coins", .seconds = .4});
    EXPECT_EQ(watch(2), "##");
    plates->enqueueAch2Show({.name = "Reward received:", .description = "+5 coins", .seconds = .7});
    EXPECT_EQ(watch(8), "#####...");
    plates->enqueueAch2Show({.name = "Chapter 1.2", .rank = AchToast::GREETING});
    plates->isPlayerBusy = true;
    watch(1);
    plates->isPlayerBusy = false;
    EXPECT_EQ(watch(3), "...");
}
