#pragma once

#include <string>
#include <vector>

#include "wave.h"

// The last steps from a sound to its file. Levels are in decibels, 0 being the loudest that a file can hold.
using Channels = std::vector<Wave>;  // one for effects, two for music

double amplitude(double decibels);

// How loud the loudest `stretch` seconds are, to an ear that hears high tones better than low ones.
double loudness(const Channels& channels, double stretch);

// Writes an Ogg file whose loudest `stretch` seconds have this level; peaks that would not fit are bent down softly.
void record(const std::string& path, const Channels& channels, double stretch, double level);
