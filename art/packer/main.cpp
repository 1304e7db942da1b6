// Paints all pictures that are linked into this program and packs them into one atlas.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

#include "../paintbox/canvas.h"
#include "atlas.h"
#include "parallel.h"

static void checkNames(const std::vector<Picture>& all) {  // sorted by name
    for (size_t i = 0; i < all.size(); i++) {
        const std::string& name = all[i].name;
        const size_t digits = name.size() - std::min(name.size(), name.find_last_not_of("0123456789") + 1);
        if (digits < 4)
            throw std::runtime_error(std::string(all[i].file) + ": " + name + " lacks its frame, as in " +
                                     name + "0000");
        if (i > 0 && all[i - 1].name == name)
            throw std::runtime_error(std::string(all[i].file) + ": " + name + " is already painted in " +
                                     all[i - 1].file);
    }
}

int main(int argc, char** argv) {
    if (argc != 5) {
        std::fprintf(stderr, "usage: %s <folder> <atlas> <pixels per unit> <contact sheet>\n", argv[0]);
        return 2;
    }
    const std::string folder = argv[1], atlas = argv[2], contactSheet = argv[4];
    const double scale = std::atof(argv[3]);
    try {
        std::vector<Picture>& all = pictures();
        std::stable_sort(all.begin(), all.end(), [](auto& a, auto& b) { return a.name < b.name; });
        checkNames(all);
        Gallery gallery(all.size());
        parallel(all.size(), [&](size_t i) { gallery[i] = std::make_unique<Painted>(all[i], scale); });
        saveContactSheet(gallery, contactSheet);
        packAtlas(gallery, folder, atlas, scale);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
