#pragma once

#include "platform/Ref.h"

/// The mods in "mods/", and the one that is selected. A mod is a folder with an "info.json" and, for each world that it
/// repaints, a folder named by the world's id.
class ModsManager : public Counted {
public:
    static constexpr const char* NO_MOD = "none";

    /// Remembers the folder of the mod last played from run to run; NO_MOD is the standard game.
    struct LastModPlayed {
        std::function<std::string()> get;
        std::function<void(const std::string&)> set;
    };

    struct Mod {
        std::string folder, modname, author, description, version;
    };

    explicit ModsManager(LastModPlayed memory) : lastModPlayed(std::move(memory)) {}

    void listAllMods(std::function<void()> then = {});  ///< in the background
    void defineCurrentModFromPreviouslyPlayed();
    std::string getSelectedModName() const;

    std::vector<Mod> modsObs;
    int selectedModId = -1;  ///< an index into `modsObs`, -1 for the standard game; the mod chooser changes it
    const LastModPlayed lastModPlayed;
};
