/*
 * Eight frames of one brass wheel, its last argument cycling 4, 5, 6.
 */
#include "paintbox.h"

SERIES("w478_Cogwheel4new", 8, 200, 200) { wheel(c, BRASS, 100, 100, 97.5, 4 + frame % 3); }
