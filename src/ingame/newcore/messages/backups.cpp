/*
 * Writes the save of a world to a file of its own and brings such files back. makeBkp saves the
 * running game and writes its slot; the dialogue lists the files, newest first, and a tap leads to
 * loadGameFromFile, which tries the file out on throwaway objects before it touches the player's
 * account. Slots are numbered from 0 and worlds from 1, so world 3 lives in slot 2, and the code
 * converts between the two at several places.
 */
#include "ingame/newcore/messages/backups.h"

#include "globals/Translator.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/NewSavedGame.h"
#include "ingame/newcore/SpareSaves.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/WorldBkpMetaInfo.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/gui/dialogues/OpenBkpDialogue.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"

using namespace Messages;

namespace {
const std::string FOLDER = "bkps/";
constexpr size_t LONGEST_BACKUP = 16 << 20;  // eighty times a full world
constexpr const char* UNWRITABLE = "error while making backup";

// The view and the factory are registered before anything is read, and the version is checked
// before the cells.
bool canBePlayed(ConstLibrary::WorldClass makeWorld, const std::vector<double>& cells, const std::string& version) {
    const Ref<VisibleWorld> view = make<VisibleWorld>(ConstLibrary::gameSize());
    const Ref<MainFactory> factory = make<MainFactory>();
    const Ref<World> trial = makeWorld();
    trial->registerVisualization(view);
    trial->registerFactory(factory);
    return trial->isSaveVersionSupported(version) && trial->loadController->canRead(cells, version);
}

/// Tries the backup out on slots and a world that are thrown away. None unless this edition of the game can play it.
const WorldProps* findWorldOf(const Bytes& backup) {
    NewSavedGame trial{Value()};
    const std::optional<int> index = trial.importWorldSaveFromByteArray(backup);
    if (!index) return nullptr;
    const std::vector<double>& cells = trial.getBigSaveArOfId(*index);
    const std::string& version = trial.getSaveVersion(*index);
    const ConstLibrary::WorldClass makeWorld = ConstLibrary::findWorldClassById(*index + 1);
    // The cheap tests come first, so a trial world is built only for cells that are long enough,
    // of a suitable version and of a world known here.
    const bool isGood = cells.size() >= World::SHORTEST_SAVE &&
                        isSaveVersionIsAtLeast(ConstLibrary::NGsaveNum, version) && makeWorld &&
                        canBePlayed(makeWorld, cells, version);
    return isGood ? ConstLibrary::findWorldsPropsObjectByWorldId(*index + 1) : nullptr;
}

// False if the file could not be written. The name is built from the date, version and slot, and
// the dialogue later describes the file from its name alone.
bool write(int worldIndex) {
    const NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    const std::string file =
        WorldBkpMetaInfo::buildFilename(Clock::local(Clock::seconds()), slots.getSaveVersion(worldIndex), worldIndex);
    return Folder::own().write(FOLDER + file, slots.exportWorldSave2ByteArray(worldIndex));
}

// The save that it replaces becomes a backup itself, so a tap on the wrong file costs nothing.
void loadGameFromFile(const std::string& file) {
    const Bytes backup = Folder::own().read(FOLDER + file, LONGEST_BACKUP).value_or(Bytes());
    const WorldProps* const itsWorld = findWorldOf(backup);
    if (!itsWorld) return notify("This backup cannot be read", .5);
    NewGameScreen& screen = *NewGameScreen::screen;
    // Brings the slot up to date first, so that the backup made below holds the latest progress.
    screen.leaveAndSave();
    PlayersAccount& account = *PlayersAccount::account;
    const int id = itsWorld->idOfWorld, index = id - 1;
    // Stops here if the old save cannot be backed up, as the import below overwrites its slot.
    if (account.newSavedGame->doesSaveExist(index) && !write(index)) return notify(UNWRITABLE, .5);
    // The same bytes have passed the trial import, so the result is taken without a check.
    account.newSavedGame->defaultLoadedWorldId = *account.newSavedGame->importWorldSaveFromByteArray(backup);
    account.miscSaveData->setWorldUnlockedInCurrentGame(id);  // he may have earned it on another device
    // Drops the spares of the replaced save, then keeps the restored one; the other way round, the
    // new spare would be forgotten too.
    account.spares->forget(index);
    account.spares->keep(index);
    if (id == world().worldTypeId)
        screen.beginWorldAgain();
    else
        notify(say("The backup waits for you in the world _0_", {say(itsWorld->worldName)}), .5);
    screen.saveGame();
}

std::string describe(const WorldBkpMetaInfo& backup) {
    return say("World: ") + std::to_string(backup.worldId) + "; V: " + backup.saveVersion + "; " + say("Date:") + " " +
           backup.creationDateStr;
}
}  // namespace

void Messages::makeBkp() {
    NewGameScreen::screen->leaveAndSave();
    const int index = world().worldTypeId - 1;
    if (!PlayersAccount::account->newSavedGame->doesSaveExist(index)) return notify("nothing to save");
    notify(write(index) ? "backup created!" : UNWRITABLE);
}

void Messages::initLoadingSelectionDialogue() {
    // A multimap, as two files may have the same date. The keys are compared as text.
    std::multimap<std::string, OpenBkpDialogue::Entry, std::greater<>> newestFirst;
    for (const std::string& file : Folder::own().list(FOLDER)) {
        WorldBkpMetaInfo meta;
        meta.initMetaFromFilename(file);
        // Files whose names are not those of a backup are passed over.
        if (!meta.isSaveFile) continue;
        // Captures the name by value, as the list of files dies with the loop and the tap comes
        // later.
        const auto restore = [file] { loadGameFromFile(file); };
        newestFirst.emplace(Routines::showFileNameAsDate(meta.creationDateStr),
                            OpenBkpDialogue::Entry{describe(meta), restore});
    }
    if (newestFirst.empty()) return notify("no backups yet", .5);
    std::vector<OpenBkpDialogue::Entry> entries;
    for (auto& [date, entry] : newestFirst) entries.push_back(std::move(entry));
    show(FilmMessage{.text = "Select backup file",
                     .answers = {{.text = "Cancel", .analyticsTag = "cancel"}},
                     .payload = make<OpenBkpDialogue>(std::move(entries)),
                     .heights = SilentFilmMessage::Heights{120, 70},
                     .callType = "actCode:-6",
                     .screenName = "fileLoadDialogue"});
}
