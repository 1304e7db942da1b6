#pragma once

#include "wave.h"

// A room answers every sound with an echo: `size` in metres, `ring` in seconds until it is silent again,
// `dull` the hertz above which the walls swallow the sound, `share` the loudness of the echo.
struct Room {
    double size, ring, dull, share;
};

constexpr Room CABINET{1.2, .18, 3500, .25};
constexpr Room WORKSHOP{7, .7, 3000, .2};
constexpr Room HALL{17, 2.2, 3200, .25};
constexpr Room CAVE{21, 1.6, 1800, .5};

struct Stereo {
    Wave left, right;
};

// What comes back from the walls, without the sound itself.
Stereo echo(const Wave& sound, const Room& room);
