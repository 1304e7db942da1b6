/*
 * Writes each frame's own number in brass about the picture's middle.
 */
#include "paintbox.h"

SERIES("w999_digitsCoins4new", 10, 20, 30) { number(c, std::to_string(frame), 10, 15, 22, BRASS.glint); }
