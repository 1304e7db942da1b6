/*
 * Spells words in bent pipe. A letter is laid down as a path in units of the small letter's
 * height, and its returned width moves the pen on. The word is then painted letter by letter: the
 * path's open ends are found, the pipe is drawn and a copper cuff is set on each end. Measuring
 * uses the same letter paths on a scratch canvas, so widths and drawing can't drift apart. A
 * character without a shape throws.
 */
#include "pipeLetters.h"

#include <cairo.h>

#include <stdexcept>

constexpr double WHEEL = 1.04;  // the width of the wheel that stands for an o

// Lays a letter down as a path, with small letters 1 high and the base line at 0. Returns its width.
static double letter(Canvas& c, char character) {
    switch (character) {
        case 'D': c.from(0, 0).to(0, -1.6).to(.42, -1.6).arc(.42, -.8, .8, -pi / 2, pi / 2).close(); return 1.22;
        case 'G': c.arc(.8, -.8, .8, -.22 * pi, -2 * pi).to(.85, -.8); return 1.6;
        case 'R':
            c.from(0, 0).to(0, -1.6).to(.5, -1.6).arc(.5, -1.15, .45, -pi / 2, pi / 2).to(0, -.7);
            c.from(.45, -.7).to(1, 0);
            return 1;
        case 'a': c.disc(.5, -.5, .5).from(1, -1).to(1, 0); return 1;
        case 'c': c.arc(.5, -.5, .5, -.24 * pi, -1.76 * pi); return .86;
        case 'e': c.from(0, -.5).to(1, -.5).arc(.5, -.5, .5, 0, -1.76 * pi); return 1;
        // Widths run from the middle of the first pipe to the middle of the last, so a single
        // upright has none.
        case 'i': c.from(0, -1).to(0, 0).disc(0, -1.45, .03); return 0;
        case 'k': c.from(0, -1.6).to(0, 0).from(.72, -1).to(0, -.4).from(.26, -.62).to(.78, 0); return .78;
        case 'l': c.from(0, -1.6).to(0, -.25).arc(.25, -.25, .25, pi, pi / 2); return .2;
        case 'm':
            c.from(0, 0).to(0, -1);
            for (double x : {0.0, .72}) c.from(x, -.64).arc(x + .36, -.64, .36, pi, 2 * pi).to(x + .72, 0);
            return 1.44;
        // No path is laid here, only room kept; the word adds an axle and the wheel comes from
        // pipeWheel.
        case 'o': return WHEEL;
        case 'p': c.from(0, .6).to(0, -1).disc(.5, -.5, .5); return 1;
        case 'r': c.from(0, 0).to(0, -1).from(0, -.5).arc(.46, -.5, .46, pi, 1.66 * pi); return .62;
        case 't': c.from(0, -1.45).to(0, -.3).arc(.3, -.3, .3, pi, pi / 2).from(-.26, -1).to(.34, -1); return .34;
        case 'v': c.from(0, -1).to(.44, 0).to(.88, -1); return .88;
        case 'w': c.from(0, -1).to(.36, 0).to(.72, -1).to(1.08, 0).to(1.44, -1); return 1.44;
        case 'y':
            c.from(0, -1).to(0, -.44).arc(.44, -.44, .44, pi, 0);
            c.from(.88, -1).to(.88, .12).arc(.44, .12, .44, 0, .8 * pi);
            return .88;
    }
    throw std::runtime_error(std::string("No pipe is bent into the letter ") + character);
}

constexpr double PIPE = .27, GAP = .49;  // from the middle of one letter's pipe to the next one's

// The turn is in radians and points out of the pipe.
struct End {
    double x, y, turn;
};

// Where the path's pipes end, and in which direction; an end that runs into another pipe doesn't count.
static std::vector<End> openEnds(cairo_t* cairo) {
    std::vector<End> ends;
    Way line;
    const auto add = [&](const Corner& last, const Corner& before) {
        const double turn = std::atan2(last.y - before.y, last.x - before.x);
        // The probe lies .06 beyond the end. If the stroke covers that point, another pipe runs
        // there and the end gets no cuff. This needs the line width set below, before the first
        // call.
        if (!cairo_in_stroke(cairo, last.x + .06 * std::cos(turn), last.y + .06 * std::sin(turn)))
            ends.push_back({last.x, last.y, turn});
    };
    const auto finish = [&] {
        // A direction takes two points. A lone point, such as the one cairo puts after a closed
        // path, is passed over.
        if (line.size() > 1) add(line[0], line[1]), add(line.back(), line[line.size() - 2]);
        line.clear();
    };
    cairo_set_line_width(cairo, PIPE);
    cairo_path_t* path = cairo_copy_path_flat(cairo);
    // A step is a header followed by its points, and the header's length counts both. The path is
    // flattened, so no curves turn up, and step[1] is the point reached.
    for (int i = 0; i < path->num_data; i += path->data[i].header.length) {
        const cairo_path_data_t* step = &path->data[i];
        if (step->header.type == CAIRO_PATH_CLOSE_PATH) {
            line.clear();
            continue;
        }
        if (step->header.type == CAIRO_PATH_MOVE_TO) finish();
        line.push_back({step[1].point.x, step[1].point.y});
    }
    finish();
    cairo_path_destroy(path);
    return ends;
}

double pipeWidth(const std::string& word, double size) {
    Canvas scratch(1, 1, 1, 1);
    // A word has one gap fewer than letters, and half a pipe sticks out at either side. For "ce"
    // that makes .27 - .49 + (.86 + .49) + (1 + .49) = 2.62 times the size.
    double width = PIPE - GAP;
    for (char character : word) width += letter(scratch, character) + GAP;
    return width * size;
}

void pipeWord(Canvas& c, const Material& m, const std::string& word, double x, double y, double size) {
    double pen = x + PIPE / 2 * size;
    for (char character : word) {
        double width = 0;
        c.at(pen, y, 0, size, [&] {
            width = letter(c, character);
            // The ends must be read while the letter's path still stands, thus before the tube is
            // painted.
            const std::vector<End> ends = openEnds(c.cairo());
            if (character != 'o') c.tube(m, PIPE, 4 / size);
            for (const End& end : ends)
                c.at(end.x, end.y, end.turn, 1,
                     [&] { c.box(-.05, -PIPE * .66, .13, PIPE * 1.32, .04).barrel(COPPER, 3 / size); });
        });
        if (character == 'o') axleCap(c, BRASS, pen + width / 2 * size, y - .5 * size, .09 * size);
        pen += (width + GAP) * size;
    }
}

void pipeWheel(Canvas& c, const std::string& word, double x, double y, double size) {
    // This repeats the pen's way in pipeWord up to the first o. For "Gyrelore" the five letters
    // before it measure 6.53, and .49 - .135 more gives 6.885, just where the pen stands for the
    // o. The word must contain one.
    const double before = pipeWidth(word.substr(0, word.find('o')), size) + (GAP - PIPE / 2) * size;
    cog(c, COPPER, x + before + WHEEL / 2 * size, y - .5 * size, .57 * size, 12, 5, pi / 12);
}
