/*
 * Sets which game and store this run is for, and holds the tables that go with them. `choose`
 * copies an edition into the static values, and `ownPages` finds its row by `newDefaultWorld`.
 * Until `choose` has been called, both describe the default edition, game 4.
 */
#include "localparams/LocalParams.h"

// A group other than "Web" or "PC", such as the default "Mobile", leaves both flags false, and
// `hasMouse` is false with them.
void LocalParams::choose(const Edition& edition) {
    newDefaultWorld = edition.game;
    platform = edition.platform;
    isWebVersion = edition.platformGroup == "Web";
    isPCVersion = edition.platformGroup == "PC";
}

const LocalParams::GamePages& LocalParams::ownPages() {
    static constexpr GamePages ALL[] = {
        {1, "https://corvane.example/rivetmark/how-to-play", "https://corvane.example/rivetmark/forum",
         "https://corvane.example/rivetmark/wiki", "https://corvane.example/rivetmark/wiki/main"},
        {2, "https://corvane.example/deepwick/how-to-play", "https://corvane.example/deepwick/forum",
         "https://corvane.example/deepwick/wiki", "https://corvane.example/deepwick/wiki/main"},
        {4, "https://corvane.example/gyrelore/how-to-play", "https://corvane.example/gyrelore/forum",
         "https://corvane.example/gyrelore/wiki", "https://corvane.example/gyrelore/wiki/main"},
    };
    // The result is used without a check, so `newDefaultWorld` has to be the code of a row above;
    // a new game needs its row here first.
    return *std::ranges::find(ALL, newDefaultWorld, &GamePages::gameCode);
}

const std::vector<LocalParams::StorePage> LocalParams::storePages{
    {1, "GooglePlay", "https://corvane.example/rivetmark/play"},
    {2, "GooglePlay", "https://corvane.example/deepwick/play"},
    {4, "GooglePlay", "https://corvane.example/gyrelore/play"},
    {ALL_GAMES, "GooglePlay", "https://corvane.example/games/play"},
    {1, "iOS", "https://corvane.example/rivetmark/ios"},
    {2, "iOS", "https://corvane.example/deepwick/ios"},
    {4, "iOS", "https://corvane.example/gyrelore/ios"},
    {ALL_GAMES, "iOS", "https://corvane.example/games/ios"},
    {1, "Itch", "https://corvane.example/rivetmark/pc"},
    {2, "Itch", "https://corvane.example/deepwick/pc"},
    {4, "Itch", "https://corvane.example/gyrelore/pc"},
    {ALL_GAMES, "Itch", "https://corvane.example/games/pc"},
};

const std::vector<LocalParams::GiftCode> LocalParams::giftCodes{{.number = 18510501, .idOfWorld = 4, .idOfGift = 1}};
