/*
 * Reads the mod folders in the background and takes over the finished list in one go. The
 * selection is an index into that list, so it is looked up afresh from the remembered folder name
 * each time, because indices shift as mods come and go.
 */
#include "managers/ModsManager.h"

#include "globals/Translator.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Value.h"

static constexpr size_t LONGEST_INFO = 1 << 14;  // mods are made by anybody: a huge description is a mistake

static std::vector<ModsManager::Mod> readMods() {
    const Folder& game = Folder::installation();
    std::vector<ModsManager::Mod> mods;
    for (const std::string& folder : game.list("mods")) {
        const auto text = game.readText("mods/" + folder + "/info.json", LONGEST_INFO);
        const auto info = text ? Json::parse(*text) : std::nullopt;
        // A folder without a readable, valid description is left out; the others are still listed.
        if (!info || !info->isRecord()) continue;
        const auto member = [&](std::string_view name) {
            const Value& value = (*info)[name];
            return value.isNumber() ? Json::write(value) : value.text();  // many write "version": 1.2
        };
        mods.push_back({folder, member("modname"), member("author"), member("description"), member("version")});
        if (mods.back().modname.empty()) mods.back().modname = folder;
    }
    return mods;
}

void ModsManager::listAllMods(std::function<void()> then) {
    // `self` holds a reference, so the manager is still there when the list arrives.
    Later::ask(readMods, [self = Ref(this), then](std::vector<Mod> mods) {
        self->modsObs = std::move(mods);
        self->defineCurrentModFromPreviouslyPlayed();
        if (then) then();
    });
}

void ModsManager::defineCurrentModFromPreviouslyPlayed() {
    const auto found = std::ranges::find(modsObs, lastModPlayed.get(), &Mod::folder);
    selectedModId = found == modsObs.end() ? -1 : int(found - modsObs.begin());
    // A remembered mod that is gone is forgotten: if its folder returns later, the standard game
    // stays selected.
    if (selectedModId == -1) lastModPlayed.set(NO_MOD);
}

std::string ModsManager::getSelectedModName() const {
    if (selectedModId == -1) return say("Standard game");
    const Mod& mod = modsObs[size_t(selectedModId)];
    // The modname "Ruins" with version 1.2 and no author gives "Ruins v.1.2".
    return mod.modname + (mod.version.empty() ? "" : " v." + mod.version) +
           (mod.author.empty() ? "" : say(" by _0_", {mod.author}));
}
