#pragma once

#include "localparams/StageSizeManager.h"
#include "platform/Ref.h"
#include "platform/geometry.h"

class World;

/// A world as choosers, saves and unlocks know it. Names are English, the keys to their translations.
struct WorldProps {
    int idOfWorld;
    int idOfSavedWorld;        ///< chooses the save slot
    int idOfGameDefaultWorld;  ///< the game that it belongs to; worlds of other games are only advertised
    int buttonFrame;
    int chapterNumber;             ///< of the story, -1 for none
    double narrUnlockCost;         ///< 0: open from the start, -1: locked until an update
    int unlockingWorldId;          ///< where the narrativium has to be earned, -1 for anywhere
    int worldMaxExplorationValue;  ///< 10 for each `ExplorationRequirement`
    std::string_view worldName, worldDescription;
    std::string_view unlockConditionsName = "";  ///< what a world that waits for an update says about it
};

/// What a chooser offers for a world.
enum class WorldOpenCode {
    AnotherApp,
    NoNarrRestart,
    NarrRestart,
    JustOpenSaved,
    LockedTillUpd,
    HasEnoughNarr2Unlock,
    NotEnoughNarr2Unlock
};

/// What the game is made of: its versions, its worlds and its screen.
class ConstLibrary {
public:
    static constexpr std::string_view NGversionNum = "2.6.1";
    static constexpr std::string_view NGsaveNum = "0.5.8";  ///< the version in which saves are written

    // Worlds. A world's index, by which save slots are asked for, is its id minus one.
    static const std::vector<WorldProps> worldsData;
    static const WorldProps* findWorldsPropsObjectByWorldId(int idOfWorld);
    static std::string_view findWorldNameById(int idOfWorld);  ///< a blank for none
    static std::vector<int> getIdsOfExistingWorldsInCurrentGame();
    static int mapWorldId2SaveId10(int worldIndex);

    static WorldOpenCode getWorldOpenCode(int idOfWorld, const World* current);
    static WorldOpenCode getWorldOpenCode4PrestartPage(int idOfWorld);

    using WorldClass = Ref<World> (*)();                  ///< makes a world
    static WorldClass findWorldClassById(int idOfWorld);  ///< nothing: it is locked until an update
    static void registerWorldClass(int idOfWorld, WorldClass worldClass);

    static const std::map<int, std::string_view> gamesNamesByCodes;  ///< a game's code is its default world
    static const std::vector<std::string_view> credsNames;

    // The screen as last measured; lengths in game units, the ints rounded down
    static int gameWidth() { return StageSizeManager::self.gameWidth; }
    static int gameHeight() { return StageSizeManager::self.gameHeight; }
    static Point gameSize() { return {double(gameWidth()), double(gameHeight())}; }
    static int fitterWidth() { return int(StageSizeManager::self.fitterWidth); }
    static int fitterHeight() { return int(StageSizeManager::self.fitterHeight); }
    static int sideField() { return int(StageSizeManager::self.sideField); }
    static int topField() { return int(StageSizeManager::self.topField); }
    static double topMenuDelta() { return StageSizeManager::self.topMenuDelta; }
    static double screenPixelsInGameRatio() { return StageSizeManager::self.screenPixelsInGameRatio; }
};

/// A world class makes itself known in its own .cpp file, with one line:
///     const RegisteredWorld<WorkshopWorld> registered(4);
template <class T>
struct RegisteredWorld {
    explicit RegisteredWorld(int idOfWorld) {
        ConstLibrary::registerWorldClass(idOfWorld, []() -> Ref<World> { return make<T>(); });
    }
};
