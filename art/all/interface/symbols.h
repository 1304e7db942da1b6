// The signs on buttons: enamel shapes about the origin, some 40 wide.
#pragma once

#include "interface.h"

constexpr Color CREAM = ENAMEL.light;

// What a symbol is painted with. Each symbol is painted twice, first the outline of everything, then the faces, so
// that its parts grow together into one shape.
class Sign {
public:
    Sign(Canvas& canvas, bool outline) : c(canvas), outline_(outline) {}

    Canvas& c;
    void face(Color = CREAM);                                                     // fills the path
    void line(double width, Color = CREAM, Ends = CUT);                           // strokes it
    void arrow(double x, double y, double turn, double size = 1, Color = CREAM);  // a head with its tip at (x, y)

private:
    bool outline_;
};

using Symbol = void (*)(Sign&);
void paint(Canvas&, Symbol, double x, double y, double scale = 1);

void achievements(Sign&);
void back(Sign&);
void book(Sign&);
void boost(Sign&);
void bridge(Sign&);
void bubble(Sign&);
void bubbles(Sign&);
void camera(Sign&);
void chainLinks(Sign&);
void check(Sign&);
void chevron1(Sign&);
void chevron2(Sign&);
void chevron3(Sign&);
void chevronToBar(Sign&);
void clock(Sign&);
void coal(Sign&);
void crosshairs(Sign&);
void coinSign(Sign&);
void cross(Sign&);
void doorway(Sign&);
void download(Sign&);
void drag(Sign&);
void exclamation(Sign&);
void finger(Sign&);
void fingers(Sign&);
void fullscreen(Sign&);
void gear(Sign&);
void gift(Sign&);
void globe(Sign&);
void heart(Sign&);
void house(Sign&);
void letter(Sign&);
void list(Sign&);
void lowChevron(Sign&);
void lowCoin(Sign&);
void menuBars(Sign&);
void meshing(Sign&);
void mirror(Sign&);
void music(Sign&);
void next(Sign&);
void off(Sign&);  // in the corner of another symbol
void people(Sign&);
void phone(Sign&);
void play(Sign&);
void priceTag(Sign&);
void question(Sign&);
void radioOff(Sign&);
void radioOn(Sign&);
void restart(Sign&);
void share(Sign&);
void shield(Sign&);
void socket(Sign&);
void speaker(Sign&);
void speedometer(Sign&);
void spiral(Sign&);
void statistics(Sign&);
void tentacleFree(Sign&);
void tentacleHeld(Sign&);
void turnAround(Sign&);
void upgrade(Sign&);
void upload(Sign&);
void video(Sign&);  // in the corner of another symbol: it costs watching a video
void videoLarge(Sign&);
void volcano(Sign&);
void windowed(Sign&);
void wrench(Sign&);
void zoomIn(Sign&);
void zoomOut(Sign&);
