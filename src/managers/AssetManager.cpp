/*
 * Reads atlas pages and sounds in the background and keeps them for lookup by name.
 * `enqueueFolder` collects files and `loadQueue` starts them; each ends in `finish`, which adds
 * its share to `done_` and, once that reaches `work_`, has the answer called. `readPage` touches
 * no member, so it can run on another thread; textures are made from its result afterwards.
 * Lookups go through `pages_` from the last to the first, so the order there decides which of two
 * pictures with one name is found.
 */
#include "managers/AssetManager.h"

#include "managers/EnhanceWrapper.h"
#include "platform/Bitmap.h"
#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/Value.h"

static constexpr std::string_view PAGE = ".json", SOUND = ".ogg";
static constexpr size_t LONGEST_DESCRIPTION = 2 << 20;  // ten thousand pictures; once parsed, it takes far more memory

/// A page of an atlas as a background thread reads it; only the game's own thread may make textures.
struct PageData {
    struct Picture {
        std::string name;
        Rect area;           // in pixels
        Point size, offset;  // in units
        double pixelsPerUnit;
    };
    Bitmap bitmap;
    std::vector<Picture> pictures;
};

namespace {
Rect box(const Value& value) {
    return Rect::at(value["x"].number(), value["y"].number(), value["w"].number(), value["h"].number());
}

// The scale may be a number or a text such as "0.5". A text that can't be parsed counts as 1, and
// a scale that is not above 0 gives way to `otherwise`.
double readScale(const Value& scale, double otherwise) {
    const double pixelsPerUnit = scale.isText() ? Json::parse(scale.text()).value_or(1).number() : scale.number();
    return pixelsPerUnit > 0 ? pixelsPerUnit : otherwise;
}

constexpr double LARGEST_PICTURE = 1e5;  // in units; the dashes around a larger one could fill the memory

std::optional<PageData> readPage(const std::string& file) {
    const auto text = Folder::installation().readText(file, LONGEST_DESCRIPTION);
    const auto description = text ? Json::parse(*text) : std::nullopt;
    const auto png = Folder::installation().read(file.substr(0, file.size() - PAGE.size()) + ".png");
    auto bitmap = png ? Bitmap::fromPng(*png) : std::nullopt;
    // A page needs both its files: without a readable description or picture there is no result,
    // which the callers log as damage.
    if (!description || !bitmap) return {};
    bitmap->multiplyByOpacity();

    PageData page{*std::move(bitmap), {}};
    const Rect whole = Rect::at(0, 0, page.bitmap.width(), page.bitmap.height());
    const double usualScale = readScale((*description)["meta"]["scale"], 1);
    for (const auto& [name, frame] : (*description)["frames"].record()) {
        const Rect area = box(frame["frame"]), full = box(frame["sourceSize"]), filled = box(frame["spriteSourceSize"]);
        // Joining the area to the whole page changes the page's rectangle only if the area sticks
        // out of it, so such a picture is skipped, as are empty and rotated ones. The rest of the
        // page is still used.
        if (area.isEmpty() || whole.joined(area) != whole || frame["rotated"].flag()) continue;
        const double scale = readScale(frame["scale"], usualScale), units = 1 / scale;
        // Packers cut off transparent borders, so the full size comes from `sourceSize`, but is
        // never less than the area. With a scale of 2, a source of 100 x 60 pixels becomes 50 x 30
        // units, and a filled part that begins at (10, 4) gets the offset (5, 2).
        const Point size = Point{std::max(full.width(), area.width()), std::max(full.height(), area.height())} * units;
        if (std::max(size.x, size.y) > LARGEST_PICTURE) continue;
        page.pictures.push_back({name, area, size, Point{filled.left, filled.top} * units, scale});
    }
    return page;
}

/// A file's name without folder and ending.
std::string nameOf(std::string_view file) {
    // Without a slash `rfind` gives `npos`, and `npos + 1` is 0, so nothing is cut off.
    file.remove_prefix(file.rfind('/') + 1);
    return std::string(file.substr(0, file.rfind('.')));
}

void logDamage(const std::string& file) { EnhanceWrapper::logEventObject("ERROR_ASSET", {{"file", file}}); }

double workOf(std::string_view file) { return file.ends_with(PAGE) ? 50 : 1; }  // a page takes as long as many sounds
}  // namespace

void AssetManager::enqueueFolder(const std::string& path) {
    for (const std::string& name : Folder::installation().list(path))
        if (name.ends_with(PAGE) || name.ends_with(SOUND)) queue_.push_back(path + "/" + name);
}

void AssetManager::loadQueue(Answers answers) {
    // These take the place of the answers to a load that is still under way.
    answers_ = std::move(answers);
    // All the work is added up before the first file starts; otherwise an early `finish` could
    // find everything done. What is left of an earlier load stays in the sum.
    for (const std::string& file : queue_) work_ += workOf(file);
    // With nothing queued no `finish` would come from this call, so completion is checked
    // separately, and later, after the caller has returned. If earlier files are still loading,
    // that check does nothing and their last `finish` answers.
    if (queue_.empty()) Later::post([self = Ref(this)] { self->completeIfDone(); });
    for (const std::string& file : std::exchange(queue_, {})) file.ends_with(PAGE) ? loadPage(file) : loadSound(file);
}

void AssetManager::loadAtlasAtOnce(const std::string& path) {
    for (const std::string& name : Folder::installation().list(path)) {
        if (!name.ends_with(PAGE)) continue;
        const std::string file = path + "/" + name;
        if (std::optional<PageData> data = readPage(file))
            addPictures(pages_.emplace_back(Page{file, {}}), *std::move(data));
        else
            logDamage(file);
    }
}

void AssetManager::loadPage(const std::string& file) {
    std::erase_if(pages_, [&](const Page& page) { return page.file == file; });
    // The empty page takes its place now, because background reads may end in a different order
    // than they began. It stays empty if the read fails, and `hasWholeAtlasFrom` recognizes damage
    // by that.
    pages_.push_back({file, {}});
    Later::ask([file] { return readPage(file); },
               [self = Ref(this), file](std::optional<PageData> data) {
                   // The page is looked up again by its file: `pages_` may have grown and moved
                   // its elements, or `removeTextureAtlas` may have dropped the page meanwhile. In
                   // that case the data is thrown away, but the file still counts as done.
                   const auto page = std::ranges::find(self->pages_, file, &Page::file);
                   if (data && page != self->pages_.end()) addPictures(*page, *std::move(data));
                   self->finish(file, data.has_value());
               });
}

void AssetManager::addPictures(Page& page, PageData data) {
    const Ref<TexturePage> sheet = make<TexturePage>(std::move(data.bitmap));
    // The names are bound by position, so they have to follow the order of the fields in
    // `PageData::Picture`.
    for (const auto& [name, area, size, offset, pixelsPerUnit] : data.pictures)
        page.textures[name] = make<Texture>(sheet, area, pixelsPerUnit, size, offset);
}

void AssetManager::loadSound(const std::string& file) {
    Folder::installation().readLater(file, [self = Ref(this), file](std::optional<Bytes> ogg) {
        const Ref<Sound> sound = ogg ? Sound::load(*std::move(ogg)) : nullptr;
        if (sound) self->sounds_[nameOf(file)] = sound;
        self->finish(file, sound);
    });
}

void AssetManager::finish(const std::string& file, bool isGood) {
    if (!isGood) logDamage(file);
    done_ += workOf(file);
    if (answers_.onProgress) answers_.onProgress(done_ / work_);
    completeIfDone();
}

void AssetManager::completeIfDone() {
    // The shares are whole numbers, 50 and 1, so the sums are exact and do meet. A page and ten
    // sounds make 60; with the page alone done, progress is 50/60.
    if (done_ < work_) return;
    work_ = done_ = 0;
    const Answers answers = std::exchange(answers_, {});  // first, as an answer may start the next load
    if (answers.onComplete) answers.onComplete();
}

Texture* AssetManager::texture(std::string_view name) const {
    for (auto page = pages_.rbegin(); page != pages_.rend(); ++page)
        if (const auto found = page->textures.find(name); found != page->textures.end()) return found->second;
    return nullptr;
}

Textures AssetManager::textures(std::string_view prefix) const {
    std::map<std::string_view, Texture*> found;
    if (!prefix.empty())
        for (auto page = pages_.rbegin(); page != pages_.rend(); ++page)
            for (auto picture = page->textures.lower_bound(prefix);
                 picture != page->textures.end() && picture->first.starts_with(prefix); ++picture)
                found.emplace(picture->first, picture->second);
    Textures textures;
    for (const auto& [name, texture] : found) textures.push_back(texture);
    return textures;
}

Sound* AssetManager::sound(std::string_view name) const {
    const auto found = sounds_.find(name);
    return found == sounds_.end() ? nullptr : found->second.get();
}

// Names with the same beginning are neighbours in the sorted map, so the loop stops at the first
// that differs. Unlike in `textures`, an empty prefix gives everything.
std::vector<Ref<Sound>> AssetManager::sounds(std::string_view prefix) const {
    std::vector<Ref<Sound>> found;
    for (auto sound = sounds_.lower_bound(prefix); sound != sounds_.end() && sound->first.starts_with(prefix); ++sound)
        found.push_back(sound->second);
    return found;
}

bool AssetManager::hasWholeAtlasFrom(std::string_view folder) const {
    // The slash keeps "data/1" from matching pages in "data/10". Pages still being read are empty
    // too, so the answer counts only after the load.
    const auto isFromThere = [folder](const Page& page) { return page.file.starts_with(std::string(folder) + "/"); };
    const auto isDamaged = [&](const Page& page) { return isFromThere(page) && page.textures.empty(); };
    return std::ranges::any_of(pages_, isFromThere) && std::ranges::none_of(pages_, isDamaged);
}

void AssetManager::removeTextureAtlas(std::string_view name) {
    std::erase_if(pages_, [name](const Page& page) {
        const std::string pageName = nameOf(page.file);
        // After the name only digits and dashes may follow: "MergedArt" and "MergedArt-1" go,
        // "MergedArtOld" would stay. The folder plays no part, so a mod's pages go as well.
        return pageName.starts_with(name) && pageName.find_first_not_of("-0123456789", name.size()) == pageName.npos;
    });
}
