#pragma once

#include <memory>
#include <string>
#include <vector>

#include "../paintbox/picture.h"
#include "image.h"

class Canvas;

// A painted picture on its way into the atlas.
struct Painted {
    Painted(const Picture&, double scale);
    ~Painted();

    std::string name;
    std::unique_ptr<Canvas> canvas;
    Image image;    // what is left when the clear margins are cut off
    int left, top;  // how much was cut off there
    int page = 0, x = 0, y = 0;
};

using Gallery = std::vector<std::unique_ptr<Painted>>;

// Packs the gallery into <folder>/<atlas>.png with its .json, and <atlas>-1, <atlas>-2, ... when a page is
// full.
void packAtlas(Gallery&, const std::string& folder, const std::string& atlas, double scale);

// One sheet with every picture and its name on the colour of the wall, to look at.
void saveContactSheet(const Gallery&, const std::string& path);
