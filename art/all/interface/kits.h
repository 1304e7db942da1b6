// What the shop's icons are made of.
#pragma once

#include "kitList.h"
#include "paintbox.h"

// Parts that many icons share
void base(Canvas&, double width = 60, const Material& = IRON);
void money(Canvas&, double x, double y, double radius, const Material& = BRASS);
void glowing(Canvas&, double x, double y, double radius, Color);
void bolt(Canvas&, double x, double y, double size);
void bubble(Canvas&, double x, double y, double radius);
void puff(Canvas&, double x, double y, double size, const Material& = ENAMEL);
void arrow(Canvas&, double x, double y, double turn, double size = 1);  // points right before it is turned
void balloon(Canvas&, double x, double y, double size, const Material& silk, const Material& stripe = COPPER);
void lumps(Canvas&, const Material&, double x, double y);  // a small heap that stands on the point
void litWindow(Canvas&, double x, double y);
void roof(Canvas&, double y, double width, double height, const Material& = COPPER);

// Machines that several worlds have, each in its own metal
void ratioCog(Canvas&, const Material&, const char* times, int teeth = 16);
void portal(Canvas&, const Material& ring, Color whirl);
void narrativiumMachine(Canvas&, const Material&);
void mallet(Canvas&, const Material& head);
void mine(Canvas&, const Material& hill, const Material& ore);
void wagon(Canvas&, double x, double y, const Material& tub);
void balloonPump(Canvas&, const Material& pump, const Material& silk, const Material& stripe);
void mint(Canvas&, const Material& cabinet);
void safe(Canvas&, const Material&);
void press(Canvas&, const Material& frame);  // what it presses lies on (0, 24)
void drillBit(Canvas&, double x, double y, double size, const Material& = BRASS);
