/*
 * Looks up addresses, names and icons by game code, with a general answer wherever a table has no
 * entry.
 */
#include "managers/MultiplatformManager.h"

#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"

std::string_view MultiplatformManager::getLink2Game(int gameCode) {
    // Both the code and the platform must match; a page for another store doesn't count.
    for (const LocalParams::StorePage& page : LocalParams::storePages)
        if (page.gameCode == gameCode && page.platform == LocalParams::platform) return page.address;
    return LocalParams::moreGamesPage;
}

std::string_view MultiplatformManager::currentGameLink() { return getLink2Game(LocalParams::newDefaultWorld); }
std::string_view MultiplatformManager::moreGamesLink() { return getLink2Game(LocalParams::ALL_GAMES); }

std::string MultiplatformManager::currentGameIcon() {
    // The three zeros are fixed, not padding: world 7 gives "icon0007.png", world 12
    // "icon00012.png".
    return "data/all/icon000" + std::to_string(LocalParams::newDefaultWorld) + ".png";
}

std::string_view MultiplatformManager::currentGameName() {
    const auto found = ConstLibrary::gamesNamesByCodes.find(LocalParams::newDefaultWorld);
    return found == ConstLibrary::gamesNamesByCodes.end() ? "Game" : found->second;
}
