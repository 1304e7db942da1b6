// How a picture of the game is declared, anywhere in its atlas's folder: with its texture name, its size in game
// units and the code that paints it on the canvas `c`:
//
//     PICTURE("w004_safeBase4new0000", 180, 120) {
//         c.box(3, 3, 174, 114, 8).solid(IRON);
//         rivet(c, BRASS, 14, 14);
//     }
//
// The frames of a series are painted by one body that reads `frame`; their names end in 0000, 0001, ...:
//
//     SERIES("w999_digitsCoins4new", 10, 20, 28) { number(c, std::to_string(frame), 10, 14, 19, BRASS.glint); }
//
// All pictures of a file can be finer than the others of their atlas:
//
//     PIXELS_PER_UNIT(3);
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

class Canvas;

struct Picture {
    std::string name;
    double width, height;
    std::function<void(Canvas&)> paint;
    const char* file;
};

// Everything that is declared in this program.
std::vector<Picture>& pictures();
std::map<std::string, double>& pixelsPerUnit();  // by file, for files with a PIXELS_PER_UNIT

bool declare(const Picture&);  // for pictures whose size is computed, such as the letters of a font
bool declareSeries(const std::string& name, int from, int to, double width, double height,
                   void (*paint)(Canvas&, int frame), const char* file);  // without frame `to`

#define PIXELS_PER_UNIT(number) \
    [[maybe_unused]] static const bool isFine = pixelsPerUnit().emplace(__FILE__, number).second
#define PASTE_(a, b) a##b
#define PASTE(a, b) PASTE_(a, b)
#define PICTURE(name, width, height)                                      \
    static void PASTE(paint, __LINE__)(Canvas&);                          \
    [[maybe_unused]] static const bool PASTE(declared, __LINE__) =        \
        declare({name, width, height, PASTE(paint, __LINE__), __FILE__}); \
    static void PASTE(paint, __LINE__)(Canvas & c)
#define SERIES(name, count, width, height)                                              \
    static void PASTE(paint, __LINE__)(Canvas&, int);                                   \
    [[maybe_unused]] static const bool PASTE(declared, __LINE__) =                      \
        declareSeries(name, 0, count, width, height, PASTE(paint, __LINE__), __FILE__); \
    static void PASTE(paint, __LINE__)(Canvas & c, int frame)
