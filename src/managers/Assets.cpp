/*
 * Loads pictures and sounds in stages and fills the fields and codes by which the game finds them.
 * `loadCommon` makes the manager, so it comes first; `init` makes the mods manager and adds a
 * world's art, and `whenLoaded` waits for both loads. A mod's folder may stand in for the world's
 * own, and `loadQueueOrOwnArt` returns to the own one if the mod's pages prove damaged. `worldArt`
 * carries that choice from the start of a load to its end. New pictures appear in the fields only
 * after `setVariables`.
 */
#include "managers/Assets.h"

#include "platform/Folder.h"

static constexpr int MOST_PAGES_OF_MOD = 8;  // of up to 64 MB each

static struct {
    std::string own, modded;  // folders; `modded` is empty unless a mod repaints the world
    bool isModGivenUp = false;
} worldArt;

Single<AssetManager> Assets::manager;
Single<ModsManager> Assets::modsManager;
Assets::CodeTable Assets::allTextures;

#define PICTURE(field, name) Ref<Texture> Assets::field;
#define SERIES(field, name) Textures Assets::field;
#define PAIR(field, first, second) Textures Assets::field;
#include "managers/textures.inc"
#undef PICTURE
#undef SERIES
#undef PAIR

void Assets::loadCommon(bool doesGameHaveSound) {
    manager = make<AssetManager>();
    manager->enqueueFolder("data/all");
    if (doesGameHaveSound) manager->enqueueFolder("data/sound");
    manager->loadQueue({});
}

void Assets::init(int wid, ModsManager::LastModPlayed lastModPlayed) {
    modsManager = make<ModsManager>(std::move(lastModPlayed));
    enqueueStandardOrModFolder(wid);
    manager->loadQueue({});
}

void Assets::whenLoaded(AssetManager::Answers answers) {
    // The list of mods is made after the art is settled, and the caller's answer is handed on to
    // `listAllMods`.
    answers.onComplete = [then = std::move(answers.onComplete)] { modsManager->listAllMods(then); };
    loadQueueOrOwnArt(std::move(answers));
}

void Assets::switchMergedArt4World(int wid, AssetManager::Answers answers) {
    manager->removeTextureAtlas("MergedArt");
    setVariables();  // lets go of the old art before the new one needs its memory
    enqueueStandardOrModFolder(wid);
    loadQueueOrOwnArt(std::move(answers));
}

void Assets::loadQueueOrOwnArt(AssetManager::Answers answers) {
    answers.onComplete = [then = std::move(answers.onComplete)] {
        // This runs when the load ends. A page of the mod without pictures is enough to drop the
        // mod: the choice is reset to `NO_MOD`, its pages are removed, and the caller's answer
        // waits for a second load, of the game's own art.
        if (!worldArt.modded.empty() && !manager->hasWholeAtlasFrom(worldArt.modded)) {
            worldArt.isModGivenUp = true;
            modsManager->lastModPlayed.set(ModsManager::NO_MOD);
            modsManager->defineCurrentModFromPreviouslyPlayed();
            manager->removeTextureAtlas("MergedArt");
            manager->enqueueFolder(worldArt.own);
            manager->loadQueue({.onComplete = then});
        } else if (then) {
            then();
        }
    };
    manager->loadQueue(std::move(answers));
}

bool Assets::takeNewsOfDamagedMod() { return std::exchange(worldArt.isModGivenUp, false); }

void Assets::enqueueStandardOrModFolder(int wid) {
    const Folder& game = Folder::installation();
    const std::string mod = modsManager->lastModPlayed.get(), world = std::to_string(wid);
    // The name comes from a save: unless it is in the list of mods, it could lead anywhere.
    const bool isMod = mod != ModsManager::NO_MOD && std::ranges::binary_search(game.list("mods"), mod);
    if (!isMod) modsManager->lastModPlayed.set(ModsManager::NO_MOD);
    const std::string modded = "mods/" + mod + "/" + world;
    const auto pages =
        std::ranges::count_if(game.list(modded), [](const std::string& file) { return file.ends_with(".png"); });
    // A mod without PNG files for this world, or with more than 8, leaves `modded` empty, and the
    // own folder is used. The assignment also sets `isModGivenUp` back to false.
    worldArt = {.own = "data/" + world, .modded = isMod && pages > 0 && pages <= MOST_PAGES_OF_MOD ? modded : ""};
    manager->enqueueFolder(worldArt.modded.empty() ? worldArt.own : worldArt.modded);
}

static void find(std::string_view name, Ref<Texture>& field) { field = Assets::manager->texture(name); }
static void find(std::string_view prefix, Textures& field) { field = Assets::manager->textures(prefix); }

void Assets::setVariables() {
#define PICTURE(field, name) find(name, field);
#define SERIES(field, name) find(name, field);
// A pair is put together from fields that are already filled, so textures.inc has to list those
// pictures before it.
#define PAIR(field, first, second) field = {first, second};
#include "managers/textures.inc"

    auto& found = allTextures.found_;
    found.clear();
    for (const auto* table : {&data4VisObjects, &dataFromInterfaceList, &dataFromOtherList})
        for (const auto& [code, name, isSequence] : *table) {
            // A code that occurs twice keeps its first entry. A single picture that is not loaded
            // gets no entry, and a series without pictures an empty one; `CodeTable::textures`
            // answers both with an empty series.
            if (isSequence)
                found.try_emplace(std::string(code), manager->textures(name));
            else if (Texture* const texture = manager->texture(name))
                found.try_emplace(std::string(code), Textures{texture});
        }

    // Small buttons are numbered; the first number without a picture ends them.
    const auto addNumbered = [&](const std::string& code, const std::string& name, int number) {
        while (Texture* texture = manager->texture(name + std::to_string(number) + "4new0000"))
            found[code + std::to_string(number++)] = {texture};
    };
    // The first name tried is "w000_smallBtnBase14new0000", found under the code
    // "TEX_SMALLBTNBASE1". Covers are counted from 0.
    addNumbered("TEX_SMALLBTNBASE", "w000_smallBtnBase", 1);
    addNumbered("TEX_SMALLBTNCOVER", "w000_smallBtnCover", 0);
}

// The reference to an entry holds only until the next `setVariables`, which clears the table.
const Textures& Assets::CodeTable::textures(std::string_view code) const {
    static const Textures none;
    const auto entry = found_.find(code);
    return entry == found_.end() ? none : entry->second;
}

Texture* Assets::CodeTable::texture(std::string_view code) const {
    const Textures& frames = textures(code);
    return frames.empty() ? nullptr : frames[0].get();
}
