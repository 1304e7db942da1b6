// The programs that players get, each in a real window, and seen only from outside.
#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <csignal>

#include "Main.h"
#include "Program.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/gui/tutsprites/TutHand.h"
#include "platform/Later.h"
#include "platform/Store.h"
#include "screens/PlayedGame.h"
#include "service/plane.h"

namespace fs = std::filesystem;

namespace {
// The title names both the window and the folder under .local/share, so it has to fit both. Worlds
// count from 1: close subtracts 1 for the id in the save.
struct Game {
    std::string program, title;
    int world;
    std::string firstLesson;
};
const Game GAMES[] = {{"gyrelore", "Gyrelore", 4, "Spin the cog"},
                      {"rivetmark", "Rivetmark", 1, "Spin the cog"},
                      {"deepwick", "Deepwick", 2, "Tap it"}};
void PrintTo(const Game& game, std::ostream* to) { *to << game.program; }

double calendarSeconds() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

/// A piece of the screen, as the stage shows it.
struct Sight {
    Rect place;
    // Taken from the stage at the moment a Sight is made, so it must be made while the stage shows
    // what is to be recognised.
    Bitmap whole = Main::self->stage->picture();

    // Compares the three lower bytes of each pixel, each with a tolerance of 40, as the two
    // pictures need not be painted quite alike: 200 against 165 passes, 200 against 150 does not.
    bool isShownBy(Program& program) const {
        const Bitmap seen = program.look(place);
        for (int y = 0; y < seen.height(); ++y)
            for (int x = 0; x < seen.width(); ++x) {
                const uint32_t one = seen.pixel(x, y), other = whole.pixel(int(place.left) + x, int(place.top) + y);
                for (int shift : {0, 8, 16})
                    if (std::abs(int(one >> shift & 255) - int(other >> shift & 255)) > 40) return false;
            }
        // Without a window the picture is empty and the loops find no difference, which must not
        // count as shown.
        return seen.width() > 0;
    }
};

/// A player's computer.
class Programs : public PlayedGame {
protected:
    static constexpr int WIDTH = 270, HEIGHT = 480;

    void SetUp() override { fs::create_directories(home); }

    std::unique_ptr<Program> launch(const Game& game, const Process::Words& environment) {
        return std::make_unique<Program>(fs::absolute(game.program), game.title, environment, home);
    }
    /// Opens the game in a small window, which is painted faster.
    std::unique_ptr<Program> open(const Game& game) {
        // The log keeps growing over several runs, so only a START after its present end belongs
        // to this one.
        const size_t earlier = logOf(game).size();
        auto program = launch(game, atHome);
        program->await("its start", [&] { return logOf(game).find("START", earlier) != std::string::npos; });
        program->resize(WIDTH, HEIGHT);
        return program;
    }

    Folder folderOf(const Game& game) const { return Folder(home / ".local/share" / game.title); }
    std::string logOf(const Game& game) const { return folderOf(game).readText("analytics.log").value_or(""); }

    Ref<Store> openStoreOf(const Game& game) const {
        Folder::place(".", folderOf(game).path());
        Store::startAfresh();
        return make<Store>("Rivetmark2/Saves");
    }

    /// The game must have printed nothing: a sanitizer that has found something says so.
    static void expectToEndWell(Program& program) {
        // Closed first, since leaks are reported as the program ends and would be missed in an
        // earlier look at its output.
        EXPECT_EQ(0, program.close());
        EXPECT_EQ("", program.process().output());
    }

    /// The game must say why it refuses, in a window and to the console, and touch no file.
    void expectRefusal(const Process::Words& environment, const std::string& reason) {
        const auto readFiles = [this] {
            std::map<std::string, std::optional<Bytes>> files;
            // Keyed by path with the contents as value, so a new, a missing and a changed file
            // each make the maps differ.
            for (const fs::path& file : fs::recursive_directory_iterator(home))
                files[file] = Folder(home).read(file.lexically_relative(home).string());
            return files;
        };
        const auto before = readFiles();
        const auto refused = launch(GAMES[0], environment);
        // Closing needs a window to ask, so this also proves that one was shown.
        EXPECT_EQ(1, refused->close());
        EXPECT_EQ(reason + '\n', refused->process().output());
        EXPECT_TRUE(before == readFiles());
    }

    const fs::path home = Folder::own().path() + "/home";
    const Process::Words atHome{"HOME=" + home.string(), "XDG_DATA_HOME="};  // set, but to nothing
};

// Goes the same way twice: rehearse walks it on the stage inside the tests, where texts can be
// found by name, and notes positions and pictures. The real program is then driven with these
// alone, by waiting for a noted picture and clicking a noted point.
class EveryProgram : public Programs, public testing::WithParamInterface<Game> {
protected:
    /// What a player will see on his way, and where.
    struct Way {
        Point accept;
        Sight gate, start, menu, emptyPurse;
        Cue firstLesson;
    };

    /// Goes the way first on the stage, which can read the screen.
    Way rehearse() {
        // The stage gets the size of the real window, so points and pictures of one fit the other
        // pixel by pixel.
        play({"edition " + std::to_string(GetParam().world) + " Itch PC",
              "screen " + std::to_string(WIDTH) + ' ' + std::to_string(HEIGHT), "start", "wait 1"});
        const Point accept = find("Accept & Start!");
        const Sight gate = around(find("Privacy policy"));  // the last to come to rest
        play({"tapon Accept & Start!", "wait 1"});
        const Sight start = around(find("Start"));
        play({"tapon Start", "follow 30 " + GetParam().firstLesson});
        Cue lesson = *world().tutController->getCue();
        // From the stage's units to pixels of the window: were the stage 540 wide, the factor
        // would be 270 / 540 = .5, and 200, 100 would become 100, 50.
        for (Point* point : {&lesson.at, &lesson.to}) *point = *point * (WIDTH / Main::self->stage->size().x);
        // The last two sights take their picture here, while the world is open and nothing is
        // earned yet.
        const Way way{accept, gate, start, {Rect::at(WIDTH - 18, 5, 13, 11)}, {Rect::at(19, 2, 20, 9)}, lesson};
        play({"quit"});
        return way;
    }

    static void enterWorld(Program& program, const Way& way) {
        program.await("the start screen", [&] { return way.start.isShownBy(program); });
        program.click(way.start.place.center());
        program.await("the world", [&] { return way.menu.isShownBy(program); });
    }

    static void obey(Program& program, const Cue& cue) {
        if (cue.gesture == Cue::TAP) return program.click(cue.at);
        std::vector<Point> circle;
        // Thirteen points 30 degrees apart, the last on top of the first, make a full turn. The
        // radius is .7 of the way to cue.to: from 100, 100 to 140, 100 it is 28, so the circle
        // starts at 128, 100.
        for (int step = 0; step <= 12; ++step)
            circle.push_back(cue.at + Routines::rotatePointByAngle((cue.to - cue.at) * .7, step * PI / 6));
        program.drag(circle);
    }

    /// Waits for money that is there to stay, as a toast may pass over the purse; and until the world has caught up,
    /// as it must after every frame that took a second. It is not saved before that.
    static void awaitMoney(Program& program, const Way& way, const std::function<void()>& whileThereIsNone) {
        int steadyFrames = 0;
        program.await("money in the purse", [&] {
            const bool isEmpty = way.emptyPurse.isShownBy(program);
            if (isEmpty) whileThereIsNone();
            const double before = calendarSeconds();
            program.awaitFrame();
            // A single empty or slow frame starts the count again, so the 150 must follow one
            // another. The limit of .9 lies a little below the second named above.
            steadyFrames = !isEmpty && calendarSeconds() - before < .9 ? steadyFrames + 1 : 0;
            return steadyFrames == 150;
        });
    }

    /// Closes the window, and returns the money in the save that this has made.
    double close(Program& program) {
        // Noted before the window is closed, so the save made on closing bears a later time.
        const double closedAt = calendarSeconds();
        expectToEndWell(program);
        const std::vector<double> cells =
            NewSavedGame(openStoreOf(GetParam())->get("newsave1")).getBigSaveArOfId(GetParam().world - 1);
        // The upper bound keeps larger numbers from passing as a time, and the .1 leaves a small
        // margin.
        const auto isSinceThen = [&](double cell) { return cell > closedAt - .1 && cell < calendarSeconds(); };
        EXPECT_TRUE(std::ranges::any_of(cells, isSinceThen)) << "the save is an older one";
        return cells.empty() ? 0 : cells[4];
    }

private:
    Point find(const std::string& text) const {
        for (const Puppet::ShownText& shown : puppet.shownTexts())
            if (shown.text == text) return shown.middle;
        throw std::runtime_error(text + " is not shown");
    }
    static Sight around(Point text) { return {Rect::at(int(text.x) - 12, int(text.y) - 4, 24, 8)}; }
};
}  // namespace

TEST_P(EveryProgram, isPlayedWithTheMouseClosedAndFoundAgain) {
    const Way way = rehearse();

    auto program = open(GetParam());
    program->await("the consent gate", [&] { return way.gate.isShownBy(*program); });
    program->click(way.accept);
    enterWorld(*program, way);
    program->await("an empty purse", [&] { return way.emptyPurse.isShownBy(*program); });
    awaitMoney(*program, way, [&] { obey(*program, way.firstLesson); });
    const double earned = close(*program);
    ASSERT_GT(earned, 0);

    // The first program has ended, so the folder is free for the second; a copy still running
    // would make it refuse.
    program = open(GetParam());
    enterWorld(*program, way);
    awaitMoney(*program, way, [] {});
    EXPECT_GE(close(*program), earned);
    EXPECT_EQ(std::string::npos, logOf(GetParam()).find("ERROR")) << logOf(GetParam());
}
INSTANTIATE_TEST_SUITE_P(, EveryProgram, testing::ValuesIn(GAMES), testing::PrintToStringParamName());

TEST_F(Programs, isNotPlayedWhereNobodyCouldSeeIt) {
    const auto refused = launch(GAMES[0], {"SDL_VIDEODRIVER=offscreen"});
    refused->await("its end", [&] { return refused->process().exitCode().has_value(); });
    EXPECT_EQ("There is no screen to play on\n", refused->process().output());
}

TEST_F(Programs, theWindowFitsOnASmallScreen) {
    const auto program = launch(GAMES[0], atHome);
    program->awaitFrame();
    // Nine tenths of the 800 by 600 screen is 720 by 540, and centred that leaves 80 / 2 = 40 at
    // the left and 60 / 2 = 30 at the top.
    EXPECT_EQ(Rect::at(40, 30, 720, 540), program->place()) << "with room for a title bar";
}

TEST_F(Programs, theWindowOpensAsItWasClosed) {
    const auto program = open(GAMES[0]);
    const auto isSmall = [](Program& one) { return one.place().width() == WIDTH && one.place().height() == HEIGHT; };
    program->await("its new size", [&] { return isSmall(*program); });
    // The server gives the new size at once; one more frame makes sure that the program has heard
    // of it before it closes.
    program->awaitFrame();
    expectToEndWell(*program);

    const auto again = launch(GAMES[0], atHome);
    again->await("its window", [&] { return again->place().width() > 0; });
    EXPECT_TRUE(isSmall(*again));
    expectToEndWell(*again);
}

TEST_F(Programs, aWindowThatRestsIsPaintedWhenItGrows) {
    const auto program = open(GAMES[0]);
    const auto isPainted = [&](int x, int y) {
        const Bitmap seen = program->look(Rect::at(x, y, 1, 1));
        return seen.width() > 0 && (seen.pixel(0, 0) & 0xFFFFFF) != 0;
    };
    program->await("the hall", [&] { return isPainted(WIDTH / 2, HEIGHT / 2); });
    program->takeFocusAway();
    program->await("its wheels to stop", [&] {
        Bitmap before = program->look(Rect::at(0, 0, WIDTH, HEIGHT));
        for (int frame = 0; frame < 20; ++frame) program->awaitFrame();
        return std::ranges::equal(before.pixels(), program->look(Rect::at(0, 0, WIDTH, HEIGHT)).pixels());
    });
    program->resize(WIDTH + 100, HEIGHT);
    for (int frame = 0; frame < 3; ++frame) program->awaitFrame();
    // This point at x = 320 lies in the strip of 100 pixels just added, which was never painted at
    // the old size.
    EXPECT_TRUE(isPainted(WIDTH + 50, HEIGHT / 2));
    expectToEndWell(*program);
}

TEST_F(Programs, aClosedTerminalEndsTheGameLikeItsWindow) {
    std::signal(SIGHUP, SIG_DFL);  // if these tests ignore hang-ups, the game would do so, too
    const auto program = open(GAMES[0]);
    program->process().hangUp();
    program->await("its end", [&] { return program->process().exitCode().has_value(); });
    // A program that did not handle the signal would give 128 + 1 = 129.
    EXPECT_EQ(0, program->process().exitCode());
}

TEST_F(Programs, aSecondCopyLeavesTheFolderToTheFirst) {
    const auto first = open(GAMES[0]);
    first->process().freeze();  // or it would go on writing files
    expectRefusal(atHome, "The game is running already");
    first->process().thaw();
    expectToEndWell(*first);
}

TEST_F(Programs, withoutAHomeNothingIsSavedAnywhereElse) {
    // No home at all, and one that is not absolute: taken as it is, "here" would become a folder
    // inside home, where the comparison of files finds it.
    for (const Process::Words& environment : {Process::Words{}, {"HOME=here"}})
        expectRefusal(environment, "There is no home folder in which the game could be saved");
}

TEST_F(Programs, aStoreThatAnotherProgramHoldsIsLeftAsItIs) {
    {
        const Ref<Store> saves = openStoreOf(GAMES[0]);
        (*saves)["fortune"] = 1e9;
        ASSERT_TRUE(saves->flush());
        Later::finish();
    }
    const std::string folder = folderOf(GAMES[0]).path() + '/';
    const int file = ::open((folder + "gyrelore.sqlite").c_str(), O_RDWR | O_CLOEXEC);
    struct flock whole {};
    whole.l_type = F_WRLCK;
    // This lock belongs to the open file, not to the process. expectRefusal reads each file in
    // home, this one too, and closing it there would drop an ordinary fcntl lock.
    ASSERT_EQ(0, fcntl(file, F_OFD_SETLK, &whole));
    expectRefusal(atHome,
                  "Your saved game in " + folder + " can't be opened just now. It is left as it is: please try again.");
    ::close(file);
}
