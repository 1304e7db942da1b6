/*
 * Holds the table of worlds and decides from it which of them a player may enter. Most questions
 * go through one lookup by world id, which yields null for an unknown id, and each caller picks
 * its own answer for that case. World classes are kept apart from the table, in a map filled by
 * registration, so a world can be listed without having a class. The open codes combine both with
 * the current game, the account's unlocked worlds and the narrativium collected.
 */
#include "localparams/ConstLibrary.h"

#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/World.h"
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"

// clang-format off
const std::vector<WorldProps> ConstLibrary::worldsData{
    //  slot game frame chapter  cost from explored
    { 1,   1,   1,    3,      4,    0,  -1,     310, "Assembly line",
         "Build a money factory"},
    { 2,   2,   2,    4,      5,    0,  -1,     250, "Underwater",
         "Explore the ocean"},
    { 4,   4,   4,    0,      1,    0,  -1,     450, "Workshop",
         "Expand the money-making machine"},
    { 7,   7,   4,    1,      2,  1e6,   4,     170, "Clockwork city",
         "Mechanical houses and the energy"},
    { 8,   8,   4,    2,      3,  1e8,   4,     180, "Floating islands",
         "Colonize floating islands"},
    {31,   1,   4,   13,     -1,  1e3,   4,     230, "Good Old Whorlo",
         "The earliest version of the game from 2017"},
    {32,   2,   1,   15,      6,    0,   1,     180, "Factory Constructor",
         "Build a factory by arranging machines as you like"},
};
// clang-format on

const std::map<int, std::string_view> ConstLibrary::gamesNamesByCodes{
    {1, "Rivetmark"}, {2, "Deepwick"}, {4, "Gyrelore"}};

const std::vector<std::string_view> ConstLibrary::credsNames{
    "the SDL community",       "the SQLite team",   "the curl team",       "the authors of zlib and libpng",
    "the Xiph.Org Foundation", "the cairo authors", "the FreeType project"};

// The pointer leads into the constant table, so it stays valid for the whole run and must not be
// deleted.
const WorldProps* ConstLibrary::findWorldsPropsObjectByWorldId(int idOfWorld) {
    const auto found = std::ranges::find(worldsData, idOfWorld, &WorldProps::idOfWorld);
    return found == worldsData.end() ? nullptr : &*found;
}

std::string_view ConstLibrary::findWorldNameById(int idOfWorld) {
    const WorldProps* world = findWorldsPropsObjectByWorldId(idOfWorld);
    return world ? world->worldName : " ";
}

// A negative cost marks a world that is not offered, so it is left out here as well as in
// getWorldOpenCode. The ids keep the order of the table.
std::vector<int> ConstLibrary::getIdsOfExistingWorldsInCurrentGame() {
    std::vector<int> ids;
    for (const WorldProps& world : worldsData)
        if (world.idOfGameDefaultWorld == LocalParams::newDefaultWorld && world.narrUnlockCost >= 0)
            ids.push_back(world.idOfWorld);
    return ids;
}

int ConstLibrary::mapWorldId2SaveId10(int worldIndex) {
    const WorldProps* world = findWorldsPropsObjectByWorldId(worldIndex + 1);
    // Saved world 1 gives 0. An index without a table row is used itself: 12 gives 2. Adding 10
    // keeps an index of -1 from becoming a negative remainder; it gives 9.
    return ((world ? world->idOfSavedWorld - 1 : worldIndex) + 10) % 10;
}

// The first check that applies decides, so their order matters. The current world is answered
// before the unlocked ones, as it is restarted rather than opened, and an already unlocked world
// opens whatever its cost.
WorldOpenCode ConstLibrary::getWorldOpenCode(int idOfWorld, const World* current) {
    const WorldProps* world = findWorldsPropsObjectByWorldId(idOfWorld);
    if (!current || !world) return WorldOpenCode::AnotherApp;
    if (world->idOfGameDefaultWorld != LocalParams::newDefaultWorld) return WorldOpenCode::AnotherApp;
    if (!findWorldClassById(idOfWorld)) return WorldOpenCode::LockedTillUpd;
    const double narrativium = current->narrativium4NextRun;
    if (idOfWorld == current->worldTypeId)
        return narrativium > 0 ? WorldOpenCode::NarrRestart : WorldOpenCode::NoNarrRestart;
    if (PlayersAccount::account->miscSaveData->isWorldUnlockedInCurrentGame(idOfWorld))
        return WorldOpenCode::JustOpenSaved;
    if (world->narrUnlockCost < 0) return WorldOpenCode::LockedTillUpd;
    // An unlocking world of -1 means that any world will do. A cost is met when it is exactly
    // reached: 1e6 suffices for 1e6. Being in the wrong world gives the same answer as having too
    // little.
    const bool isRightWorld = world->unlockingWorldId == -1 || world->unlockingWorldId == current->worldTypeId;
    return isRightWorld && narrativium >= world->narrUnlockCost ? WorldOpenCode::HasEnoughNarr2Unlock
                                                                : WorldOpenCode::NotEnoughNarr2Unlock;
}

// No current world is at hand here, so no narrativium can be compared: a world that has a class
// but is not unlocked is reported as too expensive.
WorldOpenCode ConstLibrary::getWorldOpenCode4PrestartPage(int idOfWorld) {
    if (!findWorldClassById(idOfWorld)) return WorldOpenCode::LockedTillUpd;
    return PlayersAccount::account->miscSaveData->isWorldUnlockedInCurrentGame(idOfWorld)
               ? WorldOpenCode::JustOpenSaved
               : WorldOpenCode::NotEnoughNarr2Unlock;
}

/// Filled while the program starts, in no particular order, so it is made on first use.
static std::map<int, ConstLibrary::WorldClass>& worldClasses() {
    static std::map<int, ConstLibrary::WorldClass> byId;
    return byId;
}

ConstLibrary::WorldClass ConstLibrary::findWorldClassById(int idOfWorld) {
    // Uses find, as the index operator would add an empty entry for each unknown id.
    const auto found = worldClasses().find(idOfWorld);
    return found == worldClasses().end() ? nullptr : found->second;
}

// Registering an id twice keeps the later class.
void ConstLibrary::registerWorldClass(int idOfWorld, WorldClass worldClass) { worldClasses()[idOfWorld] = worldClass; }
