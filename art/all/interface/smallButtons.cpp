/*
 * Paints the small square buttons as one series of frames, along with a socket and a shine as
 * separate pictures. Each frame starts with a plate; a frame number from 100 on adds a flag, and a
 * number listed in the table adds a symbol and perhaps a badge. The table is searched by frame
 * number, so its gaps need no entries and simply come out as bare plates. The inner field of the
 * plate, 54 by 50 at (9, 9), is repeated wherever flags and shine are clipped, and these copies
 * must stay alike.
 */
#include <algorithm>

#include "flags.h"
#include "symbols.h"

void smallPlate(Canvas& c, const Material& ground) {
    c.box(3, 7, 66, 63, 16).fill(BRASS.deep, LINE);
    c.box(3, 3, 66, 62, 16).solid(BRASS, {.line = SEAM});
    c.box(9, 9, 54, 50, 11).solid(ground, {.edge = 0, .line = SEAM, .contrast = .8});
}

// The defaults suit most rows. As the fields are filled in order, a row that wants its own ground
// must write out `nullptr` for the badge.
struct SmallButton {
    int frame;
    Symbol symbol;
    Symbol badge = nullptr;  // laid over the symbol
    Material ground = NIGHT;
};

// Rows may stand in any order, but a frame listed twice would show its first row only.
static const SmallButton BUTTONS[] = {
    {1, exclamation},
    {3, speaker},
    {4, speaker, off},
    {5, music},
    {6, music, off},
    {7, windowed},
    {8, fullscreen},
    {9, achievements},
    {10, gear},
    {11, menuBars},
    {12, radioOff},
    {13, radioOn},
    {21, gift},
    {22, list},
    {23, upgrade},
    {24, boost},
    {25, upgrade, video},
    {26, boost, video},
    {29, wrench},
    {30, coinSign, nullptr, VERDIGRIS},
    {31, lowCoin},  // the price stands over it
    {33, drag, off},
    {40, lowChevron, nullptr, VERDIGRIS},  // the machine's level stands over it
    {41, lowChevron},
    {42, chevron1, off},
    {43, chevron1},
    {44, chevron2},
    {45, chevron3},
    {46, chevronToBar},
    {48, bridge},
    {52, spiral},
    {53, book},
    {54, bubbles},
    {55, turnAround},
    {56, globe},
    {57, volcano},
    {60, upgrade},
    {61, upgrade, video},
    {62, boost},
    {63, boost, video},
    {64, mirror},
    {65, cross, nullptr, SIGNAL},
    {66, check, nullptr, VERDIGRIS},
    {67, priceTag},
    {68, socket},
    {69, drag},
    {71, meshing},
    {72, tentacleFree},
    {73, tentacleHeld},
    {74, cross},
    {75, share},
    {76, heart},
    {77, question},
    {78, letter},
    {79, camera},
    {80, download},
    {81, upload},
    {82, zoomIn},
    {83, zoomOut},
    {84, house},
    {85, finger},
    {86, fingers},
    {87, restart},
    {88, shield},
    {89, phone},
    {91, speedometer},
    {92, crosshairs},
    {93, statistics},
    {94, chainLinks},
    {95, coal},
    {96, doorway},
    {97, people},
    {98, bubble},
};
// Frames in the table must stay below this number, or their symbols would be painted over flags.
constexpr int FIRST_FLAG = 100;

// Frames that nobody has a use for yet are bare buttons, as is the first: the game lays arrows on it.
SERIES("w000_smallScreenButtons4new", FIRST_FLAG + FLAGS, 72, 73) {
    // Compares each row's `frame` with the wanted one; without a match it gives the end of the
    // table, which must not be read, hence `found`.
    const auto button = std::ranges::find(BUTTONS, frame, &SmallButton::frame);
    const bool found = button != std::end(BUTTONS);

    smallPlate(c, found ? button->ground : NIGHT);
    // Frame 103 shows flag 3, clipped to the field's round corners.
    if (frame >= FIRST_FLAG) c.box(9, 9, 54, 50, 11).inside([&] { flag(c, frame - FIRST_FLAG, 9, 9, 54, 50); });
    if (!found) return;
    paint(c, button->symbol, 36, 34, 1.12);
    if (button->badge) paint(c, button->badge, 36, 34, 1.12);
}

// The game's `SmallButton` lays its icon between this socket and this shine.
PICTURE("w000_smallBtnBase14new0000", 84, 84) {
    c.box(2.5, 2.5, 79, 79, 21).solid(IRON);
    c.box(7, 7, 70, 70, 18).solid(NIGHT, SUNK);
}
PICTURE("w000_smallBtnCover04new0000", 72, 73) {
    // The oval reaches past the field on the left and at the top, so the clip keeps the shine off
    // the brass rim.
    c.box(9, 9, 54, 50, 11).inside([&] { c.oval(30, 8, 44, 22).fill(ENAMEL.glint, 0, .08); });
}
