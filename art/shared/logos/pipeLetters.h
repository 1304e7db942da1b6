// The lettering of the games' names: every letter is bent from one pipe, and each o is a wheel.
#pragma once

#include <string>

#include "paintbox.h"

double pipeWidth(const std::string& word, double size);  // `size` is the height of a small letter

// (x, y) is the left end of the base line. The wheel turns, so it is a picture of its own; the word has only its axle.
void pipeWord(Canvas&, const Material&, const std::string& word, double x, double y, double size);
void pipeWheel(Canvas&, const std::string& word, double x, double y, double size);
