#pragma once

#include <filesystem>
#include <vector>

#include "wave.h"

// The last steps from a sound to its file: one channel for effects, two for music. Levels are in decibels, 0
// being the loudest that a file can hold.
using Channels = std::vector<Wave>;

double amplitude(double decibels);

// How loud the loudest stretch of that many seconds is, to an ear that hears heights better than depths.
double loudness(const Channels& channels, double stretch);

// The same sound with that loudness, its peaks bent down softly where they would not fit.
Channels levelled(const Channels& channels, double stretch, double level);

// Quality runs from -.1, the smallest file, to 1.
void writeOgg(const std::filesystem::path& path, const Channels& channels, double quality);
