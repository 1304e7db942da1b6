#pragma once

#include "platform/Sound.h"
#include "platform/Texture.h"

struct PageData;

/// Holds atlases and sounds, found by name. They are read and unpacked in the background.
///
/// A page of an atlas is a PNG and, beside it under the same name, its description as texture packers write it
/// ("JSON hash"). Further pages add a number to the name: "MergedArt", "MergedArt-1".
class AssetManager : public Counted {
public:
    struct Answers {
        std::function<void()> onComplete = {};        ///< is always called, whatever is missing
        std::function<void(double)> onProgress = {};  ///< from 0 to 1
    };

    void enqueueFolder(const std::string& path);    ///< every page and sound in it; a path in the installation
    void loadQueue(Answers answers);                ///< the answers also wait for earlier files still under way
    void loadAtlasAtOnce(const std::string& path);  ///< loads the pages in a folder before it returns

    Texture* texture(std::string_view name) const;     ///< if two pages have the name, from the one queued later
    Textures textures(std::string_view prefix) const;  ///< all whose names begin with it, sorted by name
    Sound* sound(std::string_view name) const;
    std::vector<Ref<Sound>> sounds(std::string_view prefix) const;

    bool hasWholeAtlasFrom(std::string_view folder) const;  ///< at least one page, and pictures on each
    void removeTextureAtlas(std::string_view name);         ///< with all its pages

private:
    struct Page {
        std::string file;
        std::map<std::string, Ref<Texture>, std::less<>> textures;
    };

    void loadPage(const std::string& file);
    void loadSound(const std::string& file);
    static void addPictures(Page& page, PageData data);
    void finish(const std::string& file, bool isGood);
    void completeIfDone();

    Answers answers_;
    double work_ = 0, done_ = 0;
    std::vector<std::string> queue_;
    std::vector<Page> pages_;  // in the order in which they were queued
    std::map<std::string, Ref<Sound>, std::less<>> sounds_;
};
