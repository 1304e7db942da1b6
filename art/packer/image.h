#pragma once

#include <cstdint>
#include <string>
#include <vector>

class Canvas;

// Pixels as they go into a file: red, green, blue, alpha, the colours not multiplied by the alpha.
struct Image {
    Image(int w, int h) : width(w), height(h), pixels(size_t(w) * h) {}
    explicit Image(Canvas&);

    uint32_t& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    uint32_t at(int x, int y) const { return pixels[size_t(y) * width + x]; }

    // Gives clear pixels within `distance` of visible ones the colour of these, so that no dark fringe shows
    // when the picture is drawn larger, smaller or turned.
    void spreadColors(int distance);

    void save(const std::string& path) const;  // as PNG, quick rather than small

    int width, height;
    std::vector<uint32_t> pixels;
};
