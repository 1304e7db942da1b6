// The shop of the conveyor factory. Presses and pickers show the goods that they are for.
#include "kits.h"

using Goods = void (*)(Canvas&, double x, double y);
// These four share the signature of Goods, so presses and pickers can take them as a parameter;
// money and cog need further arguments and are wrapped for that reason. The plate reaches from y -
// 7 to y + 9, so its middle lies 1 below y.
static void copperPlate(Canvas& c, double x, double y) { c.box(x - 13, y - 7, 26, 16, 1).solid(COPPER, STOUT); }
static void copperDisk(Canvas& c, double x, double y) { c.disc(x, y, 10).solid(COPPER, STOUT); }
static void copperCoin(Canvas& c, double x, double y) { money(c, x, y, 11); }
static void copperCog(Canvas& c, double x, double y) { cog(c, COPPER, x, y, 10, 8, 0); }

static void pressOf(Canvas& c, const Material& frame, Goods goods) {
    press(c, frame);
    // Centred on 12, the goods end between 21 and 23, just above the bed at 24.
    goods(c, 0, 12);
}
KIT(176, platePress) { pressOf(c, IRON, copperPlate); }
KIT(177, diskCutter) { pressOf(c, STEEL, copperDisk); }
KIT(178, coinPress) { pressOf(c, COPPER, copperCoin); }
KIT(188, cogCutter) { pressOf(c, OAK, copperCog); }

static void pickerOf(Canvas& c, Goods goods) {
    c.box(-4, -31, 8, 18).column(STEEL, 2);
    for (double side : {-1.0, 1.0}) c.from(0, -12).to(side * 25, 2).to(side * 19, 24).tube(BRASS, 6, 2, ROUND);
    knob(c, IRON, 0, -12, 8);
    // The goods are enlarged about their own centre, so the place is given to the frame and they
    // are drawn at (0, 0). A coin of radius 11 comes out at 13.75.
    c.at(0, 14, 0, 1.25, [&] { goods(c, 0, 0); });
}
KIT(179, platePicker) { pickerOf(c, copperPlate); }
KIT(180, diskPicker) { pickerOf(c, copperDisk); }
KIT(181, coinPicker) { pickerOf(c, copperCoin); }
KIT(193, cogPicker) { pickerOf(c, copperCog); }

static void belt(Canvas& c, int wheels) {
    // Half is the distance from the middle to the outer wheels, which are 17 apart. Three wheels
    // give 17: they stand at -17, 0 and 17 in a belt from -28 to 28. The margin of 11 equals half
    // the belt's height, so its round ends follow the outer wheels.
    const double half = 8.5 * (wheels - 1);
    c.box(-half - 11, 2, 2 * half + 22, 22, 11).solid(IRON);
    for (int i = 0; i < wheels; i++) knob(c, BRASS, 17 * i - half, 13, 6.5, SEAM);
    lumps(c, COPPER, 0, -2);
}
KIT(170, shortBelt) { belt(c, 2); }
KIT(171, middleBelt) { belt(c, 3); }
KIT(173, longBelt) { belt(c, 4); }

KIT(169, copperMine) { mine(c, STEEL, COPPER); }
KIT(175, lift) {
    c.box(-22, -31, 18, 62, 9).solid(IRON);
    for (double y : {-22.0, 22.0}) knob(c, BRASS, -13, y, 5.5, SEAM);
    c.box(-4, 14, 30, 6, 1).solid(BRASS, STOUT);
    arrow(c, 14, -8, -pi / 2, 1.1);
}
KIT(182, arm) {
    base(c, 44);
    c.from(-10, 24).to(-20, -14).to(18, -22).tube(COPPER, 9, LINE, ROUND);
    knob(c, BRASS, -20, -14, 7, 2);
    // The claw spans 1.4 pi and leaves its gap at the bottom. The knob after it covers the joint
    // with the arm.
    c.arc(20, -5, 10, .8 * pi, 2.2 * pi).tube(STEEL, 5, 2, ROUND);
    knob(c, BRASS, 19, -20, 6, 2);
}
KIT(183, engine) {
    base(c, 48);
    c.box(-30, -14, 44, 38, 8).barrel(IRON);
    c.from(-20, -12).to(-20, 22).from(-11, -12).to(-11, 22).stroke(2.5, IRON.deep);
    cog(c, BRASS, 16, 2, 15, 10, 0);
}
KIT(185, market) {
    c.box(-26, -14, 52, 44, 1).solid(OAK);
    money(c, 0, 11, 13);
    // Five strips of 13 cover -32.5 to 32.5; as even ones are copper, both ends of the awning
    // match.
    for (int i = 0; i < 5; i++)
        c.poly({{i * 13. - 32.5, -28}, {i * 13. - 19.5, -28}, {i * 13. - 19.5, -8, 6}, {i * 13. - 32.5, -8, 6}})
            .solid(i % 2 ? PARCHMENT : COPPER, STOUT);
}
static void hall(Canvas& c, double x, double y) {
    c.at(x, y, [&] {
        // The roof is a sawtooth, with a sheer drop from -18 to -6 at x = 0.
        c.poly({{-20, 16}, {-20, -6}, {0, -18}, {0, -6}, {20, -18}, {20, 16}}).solid(STONE);
        for (double side : {-9.0, 9.0}) litWindow(c, side, 5);
    });
}
KIT(186, newBasement) {
    hall(c, 0, -13);
    arrow(c, 0, 20, pi / 2);
}
KIT(187, newHall) {
    hall(c, -13, 6);
    arrow(c, 24, 8, 0);
}
