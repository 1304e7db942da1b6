#pragma once

#include "platform/Sound.h"
#include "platform/Texture.h"

struct PageData;

/// Holds atlases and sounds, found by name. They are read and unpacked in the background.
///
/// A page of an atlas is a PNG and, beside it under the same name, its description as packers write it ("JSON
/// hash"). Further pages add a number to the name: "MergedArt", "MergedArt-1".
class AssetManager : public Counted {
public:
    struct Answers {
        std::function<void()> onComplete = {};        ///< always comes, whatever is missing
        std::function<void(double)> onProgress = {};  ///< from 0 to 1
    };

    void enqueueFolder(const std::string& path);    ///< all that lies in it; a path in the installation
    void loadQueue(Answers answers);                ///< the answers are for all that is still under way, too
    void loadAtlasAtOnce(const std::string& path);  ///< the pages in a folder, past the queue

    Texture* texture(std::string_view name) const;     ///< where two pages have the name, the later queued one's
    Textures textures(std::string_view prefix) const;  ///< all whose names begin so, in the order of their names
    Sound* sound(std::string_view name) const;
    std::vector<Ref<Sound>> sounds(std::string_view prefix) const;

    bool hasWholeAtlasFrom(std::string_view folder) const;  ///< at least a page, and pictures on each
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
