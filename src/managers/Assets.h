#pragma once

#include "managers/AssetManager.h"
#include "managers/ModsManager.h"
#include "platform/Single.h"

/// The game's pictures and sounds. Most pictures have a field here: textures.inc lists them, with their names in the
/// atlases. The others are found by a code, in `allTextures`: textureCodes.cpp lists those.
class Assets {
public:
    /// Starts to load what all worlds need, which is most of it.
    static void loadCommon(bool doesGameHaveSound);
    /// Adds the art of one world: the selected mod's, if it has any for that world.
    static void init(int wid, ModsManager::LastModPlayed lastModPlayed);
    static void whenLoaded(AssetManager::Answers answers);  ///< all of that, and the list of mods
    static void switchMergedArt4World(int wid, AssetManager::Answers answers);
    static bool takeNewsOfDamagedMod();  ///< true once, after the game's own art had to take a mod's place

    /// Looks up every picture; to be called after each load. One that is not loaded is null, or an empty series.
    static void setVariables();

    static Single<AssetManager> manager;
    static Single<ModsManager> modsManager;

#define PICTURE(field, name) static Ref<Texture> field;
#define SERIES(field, name) static Textures field;
#define PAIR(field, first, second) static Textures field;
#include "managers/textures.inc"
#undef PICTURE
#undef SERIES
#undef PAIR

    /// Pictures found by a code, for places where data or a number says which one to draw.
    class CodeTable {
    public:
        Texture* texture(std::string_view code) const;
        const Textures& textures(std::string_view code) const;

    private:
        friend Assets;
        std::map<std::string, Textures, std::less<>> found_;
    };
    static CodeTable allTextures;

    struct TextureCode {
        std::string_view code, name;
        bool isSequence = false;
    };
    static const std::vector<TextureCode> data4VisObjects, dataFromInterfaceList, dataFromOtherList;

private:
    static void enqueueStandardOrModFolder(int wid);
    static void loadQueueOrOwnArt(AssetManager::Answers answers);
};
