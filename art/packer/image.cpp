/*
 * Takes finished pixels from a canvas to a PNG file. Cairo multiplies colours by their alpha and
 * PNG does not, so the constructor divides them again and swaps red and blue. Spreading colours is
 * a separate step between the two, which leaves alpha as it is.
 */
#include "image.h"

#include <png.h>

#include <cstdio>
#include <stdexcept>

#include "canvas.h"

Image::Image(Canvas& canvas) : Image(canvas.width(), canvas.height()) {
    for (int y = 0; y < height; y++) {
        const uint32_t* row = canvas.row(y);
        for (int x = 0; x < width; x++) {
            const uint32_t alpha = row[x] >> 24;
            if (alpha == 0) continue;
            // Undoes the multiplication, rounded to nearest: a stored 64 at alpha 128 gives (64 *
            // 255 + 64) / 128 = 128.
            const auto plain = [&](int shift) { return ((row[x] >> shift & 255) * 255 + alpha / 2) / alpha; };
            at(x, y) = alpha << 24 | plain(0) << 16 | plain(8) << 8 | plain(16);
        }
    }
}

void Image::spreadColors(int distance) {
    std::vector<std::pair<size_t, uint32_t>> found;
    for (int step = 0; step < distance; step++) {
        // New colours wait in `found` until the scan is over. Written at once, they would count as
        // neighbours in the same scan and run far to the right and down instead of one pixel a
        // step.
        found.clear();
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                if (at(x, y) != 0) continue;
                uint32_t red = 0, green = 0, blue = 0, count = 0;
                for (int j = std::max(0, y - 1); j <= std::min(height - 1, y + 1); j++)
                    for (int i = std::max(0, x - 1); i <= std::min(width - 1, x + 1); i++) {
                        const uint32_t neighbour = at(i, j);
                        if (neighbour == 0) continue;
                        red += neighbour & 255;
                        green += neighbour >> 8 & 255;
                        blue += neighbour >> 16 & 255;
                        count++;
                    }
                if (count > 0)
                    found.emplace_back(size_t(y) * width + x, red / count | green / count << 8 | blue / count << 16);
            }
        for (const auto& [where, color] : found) pixels[where] = color;
    }
}

void Image::save(const std::string& path) const {
    FILE* file = std::fopen(path.c_str(), "wb");
    if (!file) throw std::runtime_error("Cannot write " + path);
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    // libpng reports an error by jumping back to here. The jump skips destructors, so create
    // nothing that needs one between this line and the end of writing.
    if (setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        std::fclose(file);
        throw std::runtime_error("Cannot write " + path);
    }
    png_init_io(png, file);
    png_set_IHDR(png, info, width, height, 8, PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                 PNG_FILTER_TYPE_DEFAULT);
    png_set_compression_level(png, 2);
    png_set_filter(png, 0, PNG_FILTER_UP);
    png_write_info(png, info);
    for (int y = 0; y < height; y++) png_write_row(png, reinterpret_cast<png_const_bytep>(&pixels[size_t(y) * width]));
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    // Buffered bytes may reach the disk as late as this, so a full disk can show here first.
    if (std::fclose(file) != 0) throw std::runtime_error("Cannot write " + path);
}
