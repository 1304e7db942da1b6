// The three ways in which music is written down: tunes note by note, harmonies as the names of chords, and
// figures, which are played on whatever chord there is. Places and lengths are in eighths. A mistake is
// thrown as a message.
#pragma once

#include <map>
#include <string>
#include <vector>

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

// "f3 ^g' z2 | D6": letters as in ABC notation, C being the middle c, with their lengths.
Tune readTune(const Words& words, const std::string& key, int bar);

// "F#m7 | Em A7/C#": the chords of one bar last equally long.
Harmony readHarmony(const Words& words, int bar);

// "0 . 13 -": the steps share the bar. Digits strike the chord's tones, counted upwards from a lowest note, 0
// being its bass; a dot is silent; a dash goes on with what sounds, and strikes it anew on a new chord.
Figure readFigure(const Words& words);
Tune play(const Figure& figure, const Harmony& harmony, int lowest, int bar);

void expect(bool right, const std::string& mistake);

template <class Table>
auto& known(Table& table, const std::string& name) {
    const auto found = table.find(name);
    expect(found != table.end(), "\"" + name + "\" is not known");
    return found->second;
}
