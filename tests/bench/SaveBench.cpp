// A world on its way from the slot to the disk, as every 30 seconds while somebody plays.
#include <benchmark/benchmark.h>

#include "ScratchFolder.h"
#include "ingame/newcore/NewSavedGame.h"
#include "managers/PlayersAccount.h"
#include "platform/Folder.h"

static void savingAWorldOf400000Numbers(benchmark::State& state) {
    const ScratchFolder own;
    Folder::place(Folder::installation().path(), own.path);
    const Ref<PlayersAccount> account = PlayersAccount::account = make<PlayersAccount>();
    for (int worldIndex = 3; worldIndex < 3 + state.range(0); ++worldIndex) {
        std::vector<double>& cells = account->newSavedGame->getBigSaveArOfId(worldIndex);
        // Three numbers of four are whole and below 5000, the fourth mostly has a fraction: cell 7
        // holds 7, cell 8 holds 2.96.
        for (int i = 0; i < 400'000; ++i) cells.push_back(i % 4 ? i % 5000 : i * .37);
    }
    for (auto _ : state) {
        // Only world 3 changes between saves, so the run with four worlds shows what three
        // untouched ones add.
        account->newSavedGame->getBigSaveArOfId(3)[0] += 1;
        account->save2DiscNew();
    }
    // The static reference would otherwise keep the account beyond this run.
    PlayersAccount::account = nullptr;
}
BENCHMARK(savingAWorldOf400000Numbers)->ArgName("worlds")->Arg(1)->Arg(4)->Unit(benchmark::kMillisecond);
