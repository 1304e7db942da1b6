/*
 * Turns pictures into trimmed images, in the order of their names. Names are sorted and checked
 * before the costly painting starts; then each picture is painted by one task into its own slot,
 * cut to what is visible and given coloured edges. The uncut canvas stays with the result, while
 * `left` and `top` remember where the cut image begins in it.
 */
#include "gallery.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "atlas.h"
#include "canvas.h"
#include "parallel.h"

static void cutMargins(Image& image, int& left, int& top) {
    left = image.width, top = image.height;
    int right = 0, bottom = 0;
    for (int y = 0; y < image.height; y++)
        for (int x = 0; x < image.width; x++)
            if (image.at(x, y) != 0) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    // No visible pixel was found: the bounds fall back to the corner, and one clear pixel is what
    // remains.
    if (right == 0) left = top = 0;
    // One clear pixel stays where there is one, so that the edge is smooth when the picture is turned.
    left = std::max(0, left - 1), right = std::min(image.width, right + 1);
    top = std::max(0, top - 1), bottom = std::min(image.height, bottom + 1);

    Image cut(right - left, bottom - top);
    for (int y = 0; y < cut.height; y++) std::copy_n(&image.at(left, top + y), cut.width, &cut.at(0, y));
    image = std::move(cut);
}

static double scaleOf(const Picture& picture, double atlasScale) {
    const auto own = pixelsPerUnit().find(picture.file);
    return own == pixelsPerUnit().end() ? atlasScale : own->second;
}

Painted::Painted(const Picture& picture, double atlasScale)
    : name(picture.name), scale(scaleOf(picture, atlasScale)), image(0, 0) {
    // The picture is stretched to whole pixels, so that what reaches its edge joins the next picture without a gap.
    const int width = std::max(1, int(std::lround(picture.width * scale)));
    const int height = std::max(1, int(std::lround(picture.height * scale)));
    // Rounding changes the scale a little: 10.3 units at 2 pixels per unit make 21 pixels, drawn
    // at 21 / 10.3 = 2.04.
    canvas = std::make_unique<Canvas>(width, height, width / picture.width, height / picture.height);
    picture.paint(*canvas);
    // Cairo keeps its first error, so one look after the painting is enough.
    if (const cairo_status_t status = cairo_status(canvas->cairo()))
        throw std::runtime_error(name + " cannot be painted: " + cairo_status_to_string(status));
    image = Image(*canvas);
    cutMargins(image, left, top);
    // Must follow the cut, which would take the coloured clear pixels for visible ones.
    image.spreadColors(PADDING);
}
Painted::~Painted() = default;

static void checkNames(const std::vector<Picture>& all) {  // sorted by name
    for (size_t i = 0; i < all.size(); i++) {
        const std::string &name = all[i].name, file = all[i].file;
        // Where the digits at the end begin: 4 in door0012, whose 8 characters suffice, while
        // door12 has 6 and is refused.
        const size_t frame = name.find_last_not_of("0123456789") + 1;
        if (name.size() < frame + 4)
            throw std::runtime_error(file + ": " + name + " lacks its frame, as in " + name + "0000");
        if (i > 0 && all[i - 1].name == name)
            throw std::runtime_error(file + ": " + name + " is already painted in " + all[i - 1].file);
    }
}

Gallery paint(std::vector<Picture> all, double scale) {
    std::stable_sort(all.begin(), all.end(), [](auto& a, auto& b) { return a.name < b.name; });
    checkNames(all);
    Gallery gallery(all.size());
    parallel(all.size(), [&](size_t i) { gallery[i] = std::make_unique<Painted>(all[i], scale); });
    return gallery;
}
