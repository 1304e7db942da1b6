// Paints all pictures that are linked into this program and packs them into one atlas.
#include <cstdio>
#include <cstdlib>
#include <exception>

#include "atlas.h"

int main(int argc, char** argv) {
    if (argc != 5) {
        std::fprintf(stderr, "usage: %s <folder> <atlas> <pixels per unit> <contact sheet>\n", argv[0]);
        return 2;
    }
    try {
        const double scale = std::atof(argv[3]);
        const Gallery gallery = paint(pictures(), scale);
        saveContactSheet(gallery, argv[4]);
        packAtlas(gallery, argv[1], argv[2], scale);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
