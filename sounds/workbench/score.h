#pragma once

#include <string>
#include <vector>

struct Note {
    double start, length;  // seconds
    int pitch;             // semitones, 69 being the a of 440 hertz
    double loudness;       // 1 is as loud as its voice goes
};

struct Voice {
    std::string name, instrument;
    int lowest;              // where its figures begin to count
    double loudness, place;  // decibels; -1 is left, 1 right
    std::vector<Note> notes;
};

// A piece of music, ready to be played.
struct Score {
    std::vector<Voice> voices;
    double seconds = 0;
};

// sounds/README.md tells how a score is written. A mistake is thrown as a message with its line.
Score readScore(const std::string& path);
