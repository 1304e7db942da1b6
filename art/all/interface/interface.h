// What the pictures of the interface have in common.
#pragma once

#include "paintbox.h"

constexpr Color BRIGHT = rgb(0xFFF6D0);                                           // the line round whatever is chosen
constexpr Material LIT{rgb(0xFFFBE6), rgb(0xFFE9A6), FLAME, EMBER, BRASS.shade};  // catches the player's eye

void smallPlate(Canvas&, const Material& ground = NIGHT);  // a small button without its sign, 72 x 73
void cityAtDawn(Canvas&);                                  // the picture of the city's world, 200 by 200
