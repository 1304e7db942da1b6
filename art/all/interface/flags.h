#pragma once

class Canvas;

constexpr int FLAGS = 20;  // in the order of the game's languages
void flag(Canvas&, int language, double x, double y, double width, double height);
