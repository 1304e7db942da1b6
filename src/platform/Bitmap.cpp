/*
 * Turns PNG data into pixels and back through libpng's simplified interface, and premultiplies
 * colours for textures. Failures come back as an empty result, not as an exception.
 */
#include "platform/Bitmap.h"

#include <png.h>

#include <bit>

namespace {
constexpr uint32_t MAX_SIDE = 4100;  // enough for an atlas, and for the largest save exported as a picture

// How the pixels lie in memory.
constexpr uint32_t FORMAT = std::endian::native == std::endian::little ? PNG_FORMAT_BGRA : PNG_FORMAT_ARGB;
}  // namespace

Bitmap::Bitmap(int width, int height, uint32_t color)
    : width_(width), height_(height), pixels_(size_t(width) * size_t(height), color) {}

// Not to be repeated on the same picture: translucent pixels would darken again.
void Bitmap::multiplyByOpacity() {
    for (uint32_t& pixel : pixels_) {
        const uint32_t opacity = pixel >> 24;
        const auto multiplied = [opacity](uint32_t channels) {  // two at once, divided by 255 and rounded
            // Each product is at most 255 * 255 + 128 = 65153, so it stays within its 16 bits and
            // can't spill into its neighbour. A channel of 200 at opacity 128 gives 25728, then
            // 25828 >> 8 = 100.
            const uint32_t products = channels * opacity + 0x800080;
            return (products + (products >> 8 & 0xFF00FF)) >> 8 & 0xFF00FF;
        };
        // Red and blue share one multiplication, with the gap that green leaves between them;
        // green goes alone.
        pixel = opacity << 24 | multiplied(pixel >> 8 & 0xFF) << 8 | multiplied(pixel & 0xFF00FF);
    }
}

Bytes Bitmap::toPng() const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = uint32_t(width_);
    image.height = uint32_t(height_);
    image.format = FORMAT;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // An upper bound for the room needed; the writing replaces it with the true size.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    Bytes png(size);
    const bool isGood = png_image_write_to_memory(&image, png.data(), &size, 0, pixels_.data(), 0, nullptr);
    png.resize(isGood ? size : 0);
    return png;
}

std::optional<Bitmap> Bitmap::fromPng(const Bytes& png) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, png.data(), png.size())) return {};
    // Only the header has been read so far, so an excessive size is refused before any pixels are
    // allocated.
    if (image.width > MAX_SIDE || image.height > MAX_SIDE) {
        // Needed on this path because `png_image_finish_read`, which otherwise releases the
        // reader, is not reached.
        png_image_free(&image);
        return {};
    }
    image.format = FORMAT;
    image.flags = PNG_IMAGE_FLAG_16BIT_sRGB;
    Bitmap bitmap(int(image.width), int(image.height));
    if (!png_image_finish_read(&image, nullptr, bitmap.pixels_.data(), 0, nullptr)) return {};
    return bitmap;
}
