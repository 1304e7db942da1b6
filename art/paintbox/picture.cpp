/*
 * Gathers declared pictures and per-file resolutions in two containers that are created on first
 * use, so static declarations in other files can fill them whatever the order of initialisation.
 */
#include "picture.h"

#include <cstdio>

std::vector<Picture>& pictures() {
    static std::vector<Picture> all;
    return all;
}

std::map<std::string, double>& pixelsPerUnit() {
    static std::map<std::string, double> byFile;
    return byFile;
}

bool declare(const Picture& picture) {
    pictures().push_back(picture);
    return true;
}

bool declareSeries(const std::string& name, int from, int to, double width, double height,
                   void (*paint)(Canvas&, int frame), const char* file) {
    for (int frame = from; frame < to; frame++) {
        char number[16];
        std::snprintf(number, sizeof number, "%04d", frame);
        // The lambda keeps its own copy of `frame`, as painting happens after the loop: frame 7 of
        // "coin" becomes "coin0007".
        declare({name + number, width, height, [=](Canvas& c) { paint(c, frame); }, file});
    }
    return true;
}
