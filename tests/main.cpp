// Every test runs on a hidden stage, in the default edition, with time and chance in its own hands and a fresh folder
// for the player's files.
#include <gtest/gtest.h>

#include <unistd.h>
#include <cstdlib>

#include <filesystem>

#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Store.h"

namespace {
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        std::filesystem::remove_all(own_);
        Folder::place(".", own_);
        Store::startAfresh();
        Clock::takeOver(1'700'000'000);
        Chance::seed(7);
        LocalParams::choose({});
        for (const WorldProps& world : ConstLibrary::worldsData)
            realWorlds_[world.idOfWorld] = ConstLibrary::findWorldClassById(world.idOfWorld);
    }
    void OnTestEnd(const testing::TestInfo&) override {
        Later::finish();
        for (const auto& [id, worldClass] : realWorlds_) ConstLibrary::registerWorldClass(id, worldClass);
        std::filesystem::remove_all(own_);
    }

    std::map<int, ConstLibrary::WorldClass> realWorlds_;  // a test may put its own in their places
    std::string own_ = (std::filesystem::temp_directory_path() / ("gyrelore-" + std::to_string(getpid()))).string();
};
}  // namespace

int main(int argc, char** argv) {
    // The tests run beside the game's data, from wherever they are called.
    std::filesystem::current_path(std::filesystem::canonical("/proc/self/exe").parent_path().parent_path());
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    setenv("LP_NUM_THREADS", "0", 1);  // a graphics driver with threads of its own frees pictures when it likes
    for (const char* language : {"LANG", "LANGUAGE"}) unsetenv(language);  // the game is looked at in English
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
