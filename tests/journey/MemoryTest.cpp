// The game stays open for weeks, so whatever comes and goes has to give back all that it took.
#include <dlfcn.h>
#include <malloc.h>

#include "Main.h"
#include "Tour.h"
#include "platform/Later.h"
#include "platform/Sound.h"
#include "screens/EveryWorld.h"

// The address sanitizer has a heap of its own.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

/// In bytes: the buffer of triangles doubles for the busiest picture so far, and a visitor may be there or not.
constexpr size_t TOLERANCE = 100'000;

static size_t measureHeap() {
    if (__sanitizer_get_current_allocated_bytes) return __sanitizer_get_current_allocated_bytes();
    const struct mallinfo2 heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
}

// Textures lie in the GPU's memory, so they are counted as they are made and destroyed.
static int numTextures;

template <class Function>
static Function* findReal(Function*, const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

extern "C" void* SDL_CreateTexture(void* renderer, uint32_t format, int access, int width, int height) {
    ++numTextures;
    return findReal(SDL_CreateTexture, __func__)(renderer, format, access, width, height);
}

extern "C" void SDL_DestroyTexture(void* texture) {
    --numTextures;
    findReal(SDL_DestroyTexture, __func__)(texture);
}

namespace {
class Memory : public Tour {
protected:
    // Music would go on in real time, and its decoder take more room wherever it has more to unpack.
    Memory() {
        Sound::takeOver([](const Sound&, const std::shared_ptr<Voice>&) {});
    }
    ~Memory() override { Sound::takeOver(nullptr); }

    /// A world with most of its machines becomes a backup, and starts anew.
    void keepRichWorld() {
        arrive();
        play({"veteran"});
        for (const std::string fortune : {"1e3", "1e6", "1e9", "1e12"})
            play({"money " + fortune, "spend", "wait 5 .25"});
        makeBackup();
        richWorlds_ = Folder::own().list("bkps");
        restart();
    }

    /// Always ends in the same new run.
    void restoreAndRestart() {
        for (const std::string& file : Folder::own().list("bkps"))  // those that restarts and restoring have made
            if (std::ranges::count(richWorlds_, file) == 0) Folder::own().remove("bkps/" + file);
        restoreNewestBackup();
        play({"wait 3 .1", "seed 1"});
        restart();
        play({"wait 3 .1", "away 0"});  // which saves it
    }

    /// The first rounds fill what is kept for good: letters, pools of effects, the store's pages.
    void expectFlat(int rounds, const std::function<void()>& round) {
        constexpr int WARMING_UP = 6;
        std::vector<size_t> heap;
        std::vector<int> textures;
        for (int i = 0; i < rounds; ++i) {
            round();
            play({"wait 61 .5"});          // until the pictures of the start have gone
            Main::self->stage->picture();  // textures reach a hidden stage's GPU when they are drawn
            Later::finish();               // another thread's memory comes and goes
            if (i < WARMING_UP) continue;
            heap.push_back(measureHeap());
            textures.push_back(numTextures);
        }
        const auto usual = [](auto from) {  // now and then a visitor is there, or a machine's smoke isn't
            std::vector<size_t> five(from, from + 5);
            std::ranges::nth_element(five, five.begin() + 2);
            return five[2];
        };
        EXPECT_LT(usual(heap.rbegin()), usual(heap.begin()) + TOLERANCE) << testing::PrintToString(heap);
        EXPECT_GT(textures.front(), 0);
        EXPECT_EQ(textures.back(), textures.front());
    }

private:
    std::vector<std::string> richWorlds_;
};

class MemoryInOneWorld : public Memory, public testing::WithParamInterface<int> {};
}  // namespace

TEST_F(Memory, isFlatOverFiftyJourneys) {
    begin(4);
    for (const int id : {WHORLO, CITY, ISLANDS, WORKSHOP}) {
        play({"world " + std::to_string(id)});
        keepRichWorld();
    }
    expectFlat(15, [this] {
        for (const int id : {WHORLO, CITY, ISLANDS, WORKSHOP}) {
            restoreAndRestart();
            travelTo(id);
        }
    });
}

TEST_F(Memory, thePicturesOfTheStartGoWhenTheyAreNoLongerShownAndComeAgain) {
    begin(4);
    const auto count = [] { return Main::self->stage->picture(), numTextures; };
    const int ofWorld = count();
    for (int visit = 0; visit < 2; ++visit) {
        play({"away 3600", "wait 5", "see Welcome back!"});
        EXPECT_EQ(ofWorld + 1, count());
        play({"tapon Continue", "wait 61 .1"});
        EXPECT_EQ(ofWorld, count());
    }
    play({"world 31"});  // its preloader shows them again
}

TEST_F(Memory, theLastTouchDoesNotKeepItsScreenAlive) {
    begin(4);
    play({"tap 180 560"});
    const Ref<VisibleWorld> view = NewGameScreen::screen->visWorld;
    play({"world 31"});
    EXPECT_FALSE(view->parent());
}

// A journey ends the game screen, and with it all that may have gathered there.
TEST_P(MemoryInOneWorld, isFlatOverRestartsAndBackups) {
    begin(ConstLibrary::findWorldsPropsObjectByWorldId(GetParam())->idOfGameDefaultWorld);
    play({"world " + std::to_string(GetParam())});
    keepRichWorld();
    expectFlat(15, [this] { restoreAndRestart(); });
}

INSTANTIATE_TEST_SUITE_P(, MemoryInOneWorld, testing::ValuesIn(listBuiltWorlds()), testing::PrintToStringParamName());
