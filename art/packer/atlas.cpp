/*
 * Packs painted pictures into pages and writes each page as a PNG with a JSON that tells where its
 * pictures lie. packAtlas sorts the pictures, nextPage tries growing sizes through fillPage, and
 * only then are the files written, since both writers read the x and y that fillPage stored in
 * each picture. Pages hold plain pointers into the gallery, which must outlive them.
 */
#include "atlas.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "canvas.h"
#include "parallel.h"
#include "skyline.h"

static constexpr int LARGEST = 4096;

struct Page {
    int width, height;
    std::vector<Painted*> pictures;
};

// A page of this size with as many of the waiting pictures as fit, which are removed from `waiting`.
static Page fillPage(std::vector<Painted*>& waiting, int width, int height) {
    Page page{width, height, {}};
    Skyline skyline(width, height);
    // The test also places the picture and records its spot, inside the padding. One that does not
    // fit stays waiting, and smaller ones after it are still tried.
    std::erase_if(waiting, [&](Painted* painted) {
        const auto spot = skyline.place(painted->image.width + 2 * PADDING, painted->image.height + 2 * PADDING);
        if (!spot) return false;
        painted->x = spot->x + PADDING, painted->y = spot->y + PADDING;
        page.pictures.push_back(painted);
        return true;
    });
    return page;
}

// The smallest page that holds all waiting pictures, else one of the largest size with as many as fit.
static Page nextPage(std::vector<Painted*>& waiting) {
    // The smaller side doubles, and the width when both are equal: 256 x 256, 512 x 256, 512 x
    // 512, up to LARGEST.
    for (int width = 256, height = 256;; (width > height ? height : width) *= 2) {
        // Each size is tried on a copy, as fillPage removes what it places. Spots from a failed
        // try are overwritten by the next.
        std::vector<Painted*> rest = waiting;
        Page page = fillPage(rest, width, height);
        if (rest.empty() || (width == LARGEST && height == LARGEST)) {
            // If even the largest page took nothing, packAtlas would loop forever.
            if (page.pictures.empty()) throw std::runtime_error(rest.front()->name + " is too large for a page");
            waiting = rest;
            return page;
        }
    }
}

static void savePng(const Page& page, const std::string& path) {
    Image sheet(page.width, page.height);
    for (const Painted* painted : page.pictures) {
        const Image& image = painted->image;
        // Repeats the edge pixels into the padding, so that smoothing at the border of a picture
        // does not mix in its neighbours. The clamp needs images of at least one pixel each way.
        for (int y = -PADDING; y < image.height + PADDING; y++)
            for (int x = -PADDING; x < image.width + PADDING; x++)
                sheet.at(painted->x + x, painted->y + y) =
                    image.at(std::clamp(x, 0, image.width - 1), std::clamp(y, 0, image.height - 1));
    }
    sheet.save(path);
}

// The widespread "hash" form, which common tools read and write.
static void saveJson(const Page& page, const std::string& path, const std::string& image, double scale) {
    std::ofstream json(path);
    // Leaves its object open, so that callers can add members; they must write the closing brace.
    const auto field = [&](const char* name, int width, int height) -> std::ostream& {
        return json << ", \"" << name << "\": {\"w\": " << width << ", \"h\": " << height;
    };
    json << "{\"frames\": {";
    for (const Painted* painted : page.pictures) {
        const int width = painted->image.width, height = painted->image.height;
        const int fullWidth = painted->canvas->width(), fullHeight = painted->canvas->height();
        const bool trimmed = width != fullWidth || height != fullHeight;
        json << (painted == page.pictures.front() ? "\n\"" : ",\n\"") << painted->name
             << "\": {\"rotated\": false, \"trimmed\": " << (trimmed ? "true" : "false");
        field("frame", width, height) << ", \"x\": " << painted->x << ", \"y\": " << painted->y << "}";
        field("spriteSourceSize", width, height) << ", \"x\": " << painted->left << ", \"y\": " << painted->top << "}";
        field("sourceSize", fullWidth, fullHeight) << "}";
        // Written only where it differs from the scale of the page.
        if (painted->scale != scale) json << ", \"scale\": " << painted->scale;
        json << "}";
    }
    json << "\n}, \"meta\": {\"image\": \"" << image << "\", \"format\": \"RGBA8888\"";
    field("size", page.width, page.height) << "}, \"scale\": \"" << scale << "\"}}\n";
    if (!json.flush()) throw std::runtime_error("Cannot write " + path);
}

void packAtlas(const Gallery& gallery, const std::string& folder, const std::string& atlas, double scale) {
    std::filesystem::create_directories(folder);
    std::vector<Painted*> waiting;
    // Icons are saved from their whole canvas, not from the image that may be trimmed.
    for (const auto& painted : gallery)
        if (painted->name.starts_with("icon"))  // the system shows it, before there is a game to unpack an atlas
            Image(*painted->canvas).save(folder + "/" + painted->name + ".png");
        else
            waiting.push_back(painted.get());
    // Tall pictures first, which suits a skyline; equal heights keep the order of the gallery, so
    // the result is repeatable.
    std::stable_sort(waiting.begin(), waiting.end(),
                     [](Painted* a, Painted* b) { return a->image.height > b->image.height; });
    std::vector<Page> pages;
    while (!waiting.empty()) pages.push_back(nextPage(waiting));

    // The first page has no number: atlas, atlas-1, atlas-2.
    const auto pageName = [&](size_t page) { return atlas + (page ? "-" + std::to_string(page) : ""); };
    parallel(pages.size(), [&](size_t i) { savePng(pages[i], folder + "/" + pageName(i) + ".png"); });
    for (size_t i = 0; i < pages.size(); i++)
        saveJson(pages[i], folder + "/" + pageName(i) + ".json", pageName(i) + ".png", scale);
    // Removes pages left by an earlier, longer run, up to the first number without a JSON.
    for (size_t i = pages.size(); std::filesystem::remove(folder + "/" + pageName(i) + ".json"); i++)
        std::filesystem::remove(folder + "/" + pageName(i) + ".png");
}
