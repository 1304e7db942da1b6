#include "atlas.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

#include "../paintbox/canvas.h"
#include "parallel.h"
#include "skyline.h"

static constexpr int LARGEST = 4096;
static constexpr int PADDING = 4;  // round each picture: its edge repeated outward, good for two mip levels

struct Page {
    int width, height;
    std::vector<Painted*> pictures;
};

static Image withoutMargins(const Image& full, int& left, int& top) {
    int right = 0, bottom = 0;
    left = full.width, top = full.height;
    for (int y = 0; y < full.height; y++)
        for (int x = 0; x < full.width; x++)
            if (!isClear(full.at(x, y))) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    if (left >= right) left = top = 0, right = bottom = 1;
    // A clear pixel stays on each side where there is one, so that the edges are smooth when the picture is
    // turned.
    left = std::max(0, left - 1), right = std::min(full.width, right + 1);
    top = std::max(0, top - 1), bottom = std::min(full.height, bottom + 1);

    Image cut(right - left, bottom - top);
    for (int y = 0; y < cut.height; y++)
        std::copy_n(&full.pixels[size_t(y + top) * full.width + left], cut.width, &cut.at(0, y));
    return cut;
}

Painted::Painted(const Picture& picture, double scale) : name(picture.name), image(0, 0) {
    // The picture fills whole pixels exactly, so that what reaches its edge meets its neighbour there.
    const int width = std::max(1, int(std::lround(picture.width * scale)));
    const int height = std::max(1, int(std::lround(picture.height * scale)));
    canvas = std::make_unique<Canvas>(width, height, width / picture.width, height / picture.height);
    picture.paint(*canvas);
    image = withoutMargins(Image(*canvas), left, top);
    image.spreadColors(PADDING);
}
Painted::~Painted() = default;

// Moves what fits from the back of `waiting` into a page of that size.
static Page fillPage(std::vector<Painted*>& waiting, int width, int height) {
    Page page{width, height, {}};
    Skyline skyline(width, height);
    std::erase_if(waiting, [&](Painted* painted) {
        const auto spot =
            skyline.place(painted->image.width + 2 * PADDING, painted->image.height + 2 * PADDING);
        if (!spot) return false;
        painted->x = spot->x + PADDING, painted->y = spot->y + PADDING;
        page.pictures.push_back(painted);
        return true;
    });
    return page;
}

// The smallest page that takes all, else a largest one with as many as fit.
static Page nextPage(std::vector<Painted*>& waiting) {
    for (int width = 256, height = 256;; (width > height ? height : width) *= 2) {
        std::vector<Painted*> rest = waiting;
        Page page = fillPage(rest, width, height);
        if (rest.empty() || (width == LARGEST && height == LARGEST)) {
            if (page.pictures.empty())
                throw std::runtime_error(rest.front()->name + " is too large for a page");
            waiting = rest;
            return page;
        }
    }
}

static void savePng(const Page& page, const std::string& path) {
    Image sheet(page.width, page.height);
    for (const Painted* painted : page.pictures) {
        const Image& image = painted->image;
        for (int y = -PADDING; y < image.height + PADDING; y++)
            for (int x = -PADDING; x < image.width + PADDING; x++)
                sheet.at(painted->x + x, painted->y + y) =
                    image.at(std::clamp(x, 0, image.width - 1), std::clamp(y, 0, image.height - 1));
    }
    sheet.save(path);
}

static void saveJson(const Page& page, const std::string& path, const std::string& image, double scale) {
    std::ofstream json(path);
    json << "{\"frames\": {\n";
    for (const Painted* painted : page.pictures) {
        const int width = painted->image.width, height = painted->image.height;
        const int fullWidth = painted->canvas->width(), fullHeight = painted->canvas->height();
        const bool trimmed = width != fullWidth || height != fullHeight;
        json << (painted == page.pictures.front() ? "" : ",\n") << '"' << painted->name
             << "\": {\"frame\": {\"x\": " << painted->x << ", \"y\": " << painted->y << ", \"w\": " << width
             << ", \"h\": " << height
             << "}, \"rotated\": false, \"trimmed\": " << (trimmed ? "true" : "false")
             << ", \"spriteSourceSize\": {\"x\": " << painted->left << ", \"y\": " << painted->top
             << ", \"w\": " << width << ", \"h\": " << height << "}, \"sourceSize\": {\"w\": " << fullWidth
             << ", \"h\": " << fullHeight << "}}";
    }
    json << "\n},\n\"meta\": {\"image\": \"" << image
         << "\", \"format\": \"RGBA8888\", \"size\": {\"w\": " << page.width << ", \"h\": " << page.height
         << "}, \"scale\": \"" << scale << "\"}}\n";
    if (!json.flush()) throw std::runtime_error("Cannot write " + path);
}

void packAtlas(Gallery& gallery, const std::string& folder, const std::string& atlas, double scale) {
    std::vector<Painted*> waiting;
    for (const auto& painted : gallery) waiting.push_back(painted.get());
    std::stable_sort(waiting.begin(), waiting.end(),
                     [](Painted* a, Painted* b) { return a->image.height > b->image.height; });
    std::vector<Page> pages;
    while (!waiting.empty()) pages.push_back(nextPage(waiting));

    std::filesystem::create_directories(folder);
    const auto pageName = [&](size_t page) { return atlas + (page ? "-" + std::to_string(page) : ""); };
    parallel(pages.size(), [&](size_t i) { savePng(pages[i], folder + "/" + pageName(i) + ".png"); });
    for (size_t i = 0; i < pages.size(); i++)
        saveJson(pages[i], folder + "/" + pageName(i) + ".json", pageName(i) + ".png", scale);
    for (size_t i = pages.size(); std::filesystem::remove(folder + "/" + pageName(i) + ".json"); i++)
        std::filesystem::remove(folder + "/" + pageName(i) + ".png");
}
