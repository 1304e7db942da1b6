#pragma once

#include <memory>
#include <string>
#include <vector>

#include "image.h"
#include "picture.h"

class Canvas;

// A painted picture on its way into the atlas.
struct Painted {
    Painted(const Picture&, double atlasScale);
    ~Painted();

    std::string name;
    double scale;  // pixels per unit
    std::unique_ptr<Canvas> canvas;
    Image image;            // what is left when the clear margins are cut off
    int left = 0, top = 0;  // where `image` begins in the whole picture
    int x = 0, y = 0;       // where it lies on its page
};

using Gallery = std::vector<std::unique_ptr<Painted>>;  // sorted by name

// Paints on all cores. Throws when a name is taken twice or lacks its frame number.
Gallery paint(std::vector<Picture>, double scale);
