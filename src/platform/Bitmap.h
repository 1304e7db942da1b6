#pragma once

#include "platform/ByteStream.h"

/// A picture in memory: 32 bits a pixel, 0xAARRGGBB, not premultiplied.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height, uint32_t color = 0);

    int width() const { return width_; }
    int height() const { return height_; }
    uint32_t pixel(int x, int y) const { return pixels_[size_t(y) * size_t(width_) + size_t(x)]; }
    void setPixel(int x, int y, uint32_t color) { pixels_[size_t(y) * size_t(width_) + size_t(x)] = color; }
    const std::vector<uint32_t>& pixels() const { return pixels_; }
    std::vector<uint32_t>& pixels() { return pixels_; }

    /// Premultiplies the colours, which is how textures want them. Can take a while: best on another thread.
    void multiplyByOpacity();

    Bytes toPng() const;
    static std::optional<Bitmap> fromPng(const Bytes& png);  ///< nothing if it is damaged, far too large or no PNG

private:
    int width_ = 0, height_ = 0;
    std::vector<uint32_t> pixels_;
};
