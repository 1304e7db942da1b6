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
#include "localparams/LocalParams.h"
#include "managers/PlayersAccount.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "screens/NewGameScreen.h"
#include "service/formatting.h"

using namespace Messages;

namespace {
const std::string FOLDER = "bkps/";
constexpr size_t LONGEST_BACKUP = 16 << 20;  // eighty times a full world
constexpr size_t NUM_AUTOMATIC = 10;         // kept of each world
constexpr const char *UNREADABLE = "This backup cannot be read", *UNWRITABLE = "error while making backup";

struct Backup {
    const WorldProps& world;
    double money;
};

bool canBePlayed(ConstLibrary::WorldClass makeWorld, const std::vector<double>& cells, const std::string& version) {
    const Ref<VisibleWorld> view = make<VisibleWorld>(ConstLibrary::gameSize());
    const Ref<MainFactory> factory = make<MainFactory>();
    const Ref<World> trial = makeWorld();
    trial->registerVisualization(view);
    trial->registerFactory(factory);
    return trial->isSaveVersionSupported(version) && trial->loadController->canRead(cells, version);
}

/// Tries it out on slots and a world that nobody needs. Nothing, unless this edition of the game can play it.
std::optional<Backup> inspect(const Bytes& bytes) {
    NewSavedGame trial{Value()};
    const std::optional<int> index = trial.importWorldSaveFromByteArray(bytes);
    if (!index) return {};
    const std::vector<double>& cells = trial.getBigSaveArOfId(*index);
    const std::string& version = trial.getSaveVersion(*index);
    const ConstLibrary::WorldClass makeWorld = ConstLibrary::findWorldClassById(*index + 1);
    if (cells.size() < World::SHORTEST_SAVE || !isSaveVersionIsAtLeast(ConstLibrary::NGsaveNum, version) ||
        !makeWorld || !canBePlayed(makeWorld, cells, version))
        return {};
    return Backup{*ConstLibrary::findWorldsPropsObjectByWorldId(*index + 1), World::findMoneyInSave(cells)};
}

Bytes read(const std::string& file) { return Folder::own().read(FOLDER + file, LONGEST_BACKUP).value_or(Bytes()); }

/// Its name, or nothing if it could not be written.
std::string write(int worldIndex, bool isAutomatic) {
    const NewSavedGame& slots = *PlayersAccount::account->newSavedGame;
    const std::string file = WorldBkpMetaInfo::buildFilename(Clock::local(Clock::seconds()),
                                                             slots.getSaveVersion(worldIndex), worldIndex, isAutomatic);
    return Folder::own().write(FOLDER + file, slots.exportWorldSave2ByteArray(worldIndex)) ? file : "";
}

struct ListedBackup {
    std::string file, date;
    WorldBkpMetaInfo meta;
};

std::vector<ListedBackup> listBackups() {  // the newest first
    std::vector<ListedBackup> all;
    for (const std::string& file : Folder::own().list(FOLDER)) {
        WorldBkpMetaInfo meta;
        meta.initMetaFromFilename(file);
        if (meta.isSaveFile) all.push_back({file, Routines::showFileNameAsDate(meta.creationDateStr), meta});
    }
    std::ranges::stable_sort(all, std::greater(), &ListedBackup::date);
    return all;
}

// Who restarts every day would fill his phone with them. Those that he has made himself stay, and so does the newest,
// whatever date a device with a wrong calendar has given it.
void dropOldAutomatic(int worldIndex, const std::string& newest) {
    size_t kept = 1;
    for (const auto& [file, date, meta] : listBackups())
        if (meta.isAutomatic && meta.worldId == worldIndex && file != newest && ++kept > NUM_AUTOMATIC)
            Folder::own().remove(FOLDER + file);
}

void loadGameFromFile(const std::string& file) {
    const Bytes bytes = read(file);
    const std::optional<Backup> backup = inspect(bytes);
    if (!backup) return notify(UNREADABLE, .5);
    const int id = backup->world.idOfWorld, index = id - 1;
    if (!backUpBeforeLosing(id)) return;
    PlayersAccount& account = *PlayersAccount::account;
    account.newSavedGame->defaultLoadedWorldId = *account.newSavedGame->importWorldSaveFromByteArray(bytes);
    account.miscSaveData->setWorldUnlockedInCurrentGame(id);  // he may have earned it on another device
    account.spares->forget(index);
    account.spares->keep(index);
    NewGameScreen& screen = *NewGameScreen::screen;
    if (id == world().worldTypeId)
        screen.beginWorldAgain();
    else
        notify(say("The backup waits for you in the world _0_", {say(backup->world.worldName)}), .5);
    screen.saveGame();
}

OpenBkpDialogue::Entry describe(const ListedBackup& listed) {
    const std::string details = say("Date:") + " " + listed.date;
    const auto restore = [file = listed.file] { loadGameFromFile(file); };
    const std::optional<Backup> backup = inspect(read(listed.file));
    if (!backup) return {-1, UNREADABLE, details, restore};
    return {backup->world.buttonFrame, say("World: ") + say(backup->world.worldName),
            say("_0_ coins", {Routines::showNumberInAAFormat(backup->money)}) + "; V: " + listed.meta.saveVersion +
                "\n" + details,
            restore};
}
}  // namespace

void Messages::makeBkp() {
    NewGameScreen::screen->leaveAndSave();
    const int index = world().worldTypeId - 1;
    if (!PlayersAccount::account->newSavedGame->doesSaveExist(index)) return notify("nothing to save");
    notify(write(index, false).empty() ? UNWRITABLE : "backup created!");
}

bool Messages::backUpBeforeLosing(int idOfWorld) {
    NewGameScreen::screen->leaveAndSave();
    const int index = idOfWorld - 1;
    const bool isOffered = !LocalParams::isWebVersion;  // its menu has no backups
    if (!isOffered || !PlayersAccount::account->newSavedGame->doesSaveExist(index)) return true;
    const std::string file = write(index, true);
    if (file.empty()) {
        notify(UNWRITABLE, .5);
        return false;
    }
    dropOldAutomatic(index, file);
    return true;
}

void Messages::initLoadingSelectionDialogue() {
    std::vector<OpenBkpDialogue::Entry> entries;
    for (const ListedBackup& backup : listBackups()) entries.push_back(describe(backup));
    if (entries.empty()) return notify("no backups yet", .5);
    show(FilmMessage{.text = say("Select backup file") + "\n" + say("The world that it replaces is backed up first"),
                     .answers = {{.text = "Cancel", .analyticsTag = "cancel"}},
                     .fontSize = 26,
                     .payload = make<OpenBkpDialogue>(std::move(entries)),
                     .heights = SilentFilmMessage::Heights{140, 70},
                     .callType = "actCode:-6",
                     .screenName = "fileLoadDialogue"});
}
