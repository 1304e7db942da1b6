#pragma once

#include <map>
#include <string>
#include <vector>

// The three ways in which music is written down: tunes note by note, harmonies as names of chords, and
// figures that play on whatever chord there is. Places and lengths are in eighths. A mistake is thrown as a
// message.

using Words = std::vector<std::string>;

struct Written {
    double start, length;
    int pitch;  // semitones, 69 being the a of 440 hertz
};

struct Tune {
    std::vector<Written> notes;
    double length = 0;
};

struct Chord {
    double start;
    int bass;  // semitones above c, as are the tones
    std::vector<int> tones;
};

struct Harmony {
    std::vector<Chord> chords;
    double length = 0;
};

using Figure = std::vector<Words>;  // the steps of each of its bars

Tune readTune(const Words& words, const std::string& key, int bar);
Harmony readHarmony(const Words& words, int bar);
Figure readFigure(const Words& words);

// The figure over and over, until the harmony ends. Its numbers count the chord's tones upwards from the
// lowest note, 0 is the bass; "-" goes on with what sounds, or strikes it anew when the chord has changed.
Tune play(const Figure& figure, const Harmony& harmony, int lowest, int bar);

void expect(bool right, const std::string& mistake);

template <class Table>
auto& known(Table& table, const std::string& name) {
    auto found = table.find(name);
    expect(found != table.end(), "\"" + name + "\" is not known");
    return found->second;
}
