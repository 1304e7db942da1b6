// The gallery's pages for what machines are made of.
#pragma once

class Sprite;

void machineParts(Sprite* page, double width);  ///< each moving part at several moments, from left to right
void effects(Sprite* page, double width);       ///< the proving ground under all effects at once
