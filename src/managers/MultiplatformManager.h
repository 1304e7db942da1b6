// Where the studio's games are to be had, in the store that this build is made for. A game's code is its default world.
#pragma once

namespace MultiplatformManager {
std::string_view getLink2Game(int gameCode);  ///< the studio's own list, for a game that this store lacks
std::string_view currentGameLink();           ///< where it is reviewed, too
std::string_view moreGamesLink();
std::string_view currentGameName();
std::string currentGameIcon();  ///< a file of the installation
}  // namespace MultiplatformManager
