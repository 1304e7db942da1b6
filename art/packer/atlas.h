#pragma once

#include <string>

#include "gallery.h"

constexpr int PADDING = 4;  // pixels round each picture that repeat its edge; good for two mip levels

// Packs the gallery into <folder>/<atlas>.png and .json, and <atlas>-1, <atlas>-2, ... when a page is full.
void packAtlas(const Gallery&, const std::string& folder, const std::string& atlas, double scale);

// One sheet that shows every picture with its name, for people to look at.
void saveContactSheet(const Gallery&, const std::string& path);
