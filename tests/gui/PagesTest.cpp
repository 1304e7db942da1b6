/*
 * Checks that MainHUD opens pages one after another and shows achievement notes in turn. Requests
 * only queue up, and onFrame() does the work, so every test calls for something, plays frames and
 * then looks. What happened to the pages is read back from the analytics log, and what they were
 * given from the global `shown`.
 */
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
        // The base must see the parameters too. The space separates the entries, as in "first
        // third ".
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
        // A missing log reads as no events. Any event other than an opening is taken for a
        // closing.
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
    // The first request for this class is still waiting, so this one adds no page, and "second" is
    // missing from what was shown.
    hud->showPageOfClass<Achievements>("second");
    hud->showPageOfClass<Settings>();
    EXPECT_EQ(events(), "");
    hud->onFrame();
    EXPECT_EQ(events(), "+[class Achievements]");
    // One frame closes the page and opens the next, in that order.
    hud->onFrame();
    EXPECT_EQ(events(), "+[class Achievements]-[class Achievements]+[class Settings]");
    // The earlier page of this class is closed by now, so the class can be shown again.
    hud->showPageOfClass<Achievements>("third");
    hud->onFrame();
    EXPECT_EQ(shown, "first third ");
}

TEST_F(Pages, ANewWorldTakesNoNotesOver) {
    const auto isNoteShown = [&] { return !hud->bounds().isEmpty(); };
    hud->showAchToast({"It works!", "Start a machine"});
    // One note is on show and one waits when the world changes. Both must go, or the second would
    // appear in the new world.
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

TEST_F(Pages, NotesFollowOneAnotherOnceTheyCanBeSeen) {
    hud->showAchToast({"It works!", "Start a machine"});
    hud->showAchToast({"Rich", "Earn a million"});
    // While the argument is true the notes neither appear nor run out: both still get their full
    // time below.
    for (int frame = 0; frame < 100; ++frame) hud->onFrame(true);
    EXPECT_TRUE(hud->bounds().isEmpty());

    int framesShown = 0;
    for (int frame = 0; frame < 1000; ++frame) {
        hud->onFrame();
        framesShown += !hud->bounds().isEmpty();
    }
    // Each note stays for 300 frames. Showing both at once would give fewer than 600, and a note
    // that never left would give all 1000.
    EXPECT_EQ(framesShown, 2 * 300);
}
