#pragma once

#include <string>
#include <vector>

#include "wave.h"

// The last steps from a sound to its file. Levels are in decibels, 0 being the loudest that a file can hold.
using Channels = std::vector<Wave>;  // one for effects, two for music

double amplitude(double decibels);

// How loud the loudest stretch of that many seconds is, to an ear that hears heights better than depths.
double loudness(const Channels& channels, double stretch);

// Writes an Ogg file in which that stretch has the level; peaks that would not fit are bent down softly.
void record(const std::string& path, const Channels& channels, double stretch, double level);
