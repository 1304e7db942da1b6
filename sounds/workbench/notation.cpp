/*
 * Reads tunes, harmonies and figures from words and sets a figure to a harmony. The readers cut
 * their words into bars and give each note or chord its start by adding up what came before.
 * `play` walks along the same scale of eighths, asks at each step which chord lies under it, and
 * picks pitches from that chord's tones.
 */
#include "notation.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <sstream>
#include <stdexcept>
#include <string_view>

namespace {
// In semitones above the root.
const std::map<std::string, std::vector<int>> CHORDS{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}},     {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"m7b5", {0, 3, 6, 10}}, {"7sus4", {0, 5, 7, 10}},
};

// Each key has one sharp more than the one before it, and the sharps come in the same order.
constexpr std::string_view FIFTHS = "FCGDAEB";

// A last "|" leaves an empty bar behind, which `readTune` refuses as too short, while in
// `readHarmony` it makes the last chord a bar longer.
std::vector<Words> split(const Words& words) {
    std::vector<Words> bars(1);
    for (const std::string& word : words)
        if (word == "|")
            bars.emplace_back();
        else
            bars.back().push_back(word);
    return bars;
}

int semitone(int letter) {
    constexpr std::array SEMITONES{9, 11, 0, 2, 4, 5, 7};
    expect(letter >= 'A' && letter <= 'G', "notes are called a to g");
    return SEMITONES[size_t(letter - 'A')];
}

int readPitch(std::istream& text, int sharps) {
    const std::map<int, int> signs{{'^', 1}, {'_', -1}, {'=', 0}};
    const auto sign = signs.find(text.peek());
    if (sign != signs.end()) text.get();
    const int letter = text.get(), name = std::toupper(letter);
    int pitch = (letter == name ? 60 : 72) + semitone(name);
    // A sign overrules the key. Sharps below 0 occur only in F, which lowers just b. In D, which
    // has 2, the letters at places 0 and 1, f and c, are raised.
    if (sign != signs.end())
        pitch += sign->second;
    else if (sharps < 0)
        pitch -= name == 'B';
    else
        pitch += int(FIFTHS.find(char(name))) < sharps;
    for (; text.peek() == '\''; text.get()) pitch += 12;
    for (; text.peek() == ','; text.get()) pitch -= 12;
    return pitch;
}

// "3", "3/2", "/" for a half, or nothing for 1
double readLength(std::istream& text) {
    int above = 1, below = 1;
    if (std::isdigit(text.peek())) text >> above;
    if (text.peek() == '/') {
        text.get();
        below = 2;
        if (std::isdigit(text.peek())) text >> below;
    }
    return double(above) / below;
}

Chord readChord(const std::string& word, double start) {
    std::istringstream text(word);
    const auto pitchClass = [&] {
        int pitch = semitone(text.get());
        if (text.peek() == '#') text.get(), ++pitch;
        if (text.peek() == 'b') text.get(), --pitch;
        return (pitch + 12) % 12;
    };
    const int root = pitchClass();
    std::string kind;
    std::getline(text, kind, '/');
    Chord chord{start, text.eof() ? root : pitchClass(), known(CHORDS, kind)};
    // Keeps the tones within 0 to 11, as `climb` compares them with pitch % 12: G7 becomes 7, 11,
    // 2 and 5. The chord has its own copy, so the table stays as it is.
    for (int& tone : chord.tones) tone = (tone + root) % 12;
    return chord;
}

// The lowest pitch, from `pitch` upwards, that is one of the tones.
int climb(int pitch, const std::vector<int>& tones) {
    while (std::ranges::find(tones, pitch % 12) == tones.end()) ++pitch;
    return pitch;
}
}  // namespace

void expect(bool right, const std::string& mistake) {
    if (!right) throw std::runtime_error(mistake);
}

Tune readTune(const Words& words, const std::string& key, int bar) {
    const size_t place = FIFTHS.find(key);
    expect(place != FIFTHS.npos, "the key is one of F, C, G, D, A, E, B");
    Tune tune;
    int number = 0;
    for (const Words& notes : split(words)) {
        for (const std::string& word : notes) {
            std::istringstream text(word);
            const bool isRest = text.peek() == 'z';
            // A rest gives up its z here only so that the length can be read next; its pitch is
            // not used.
            const int pitch = isRest ? text.get() : readPitch(text, int(place) - 1);
            const double length = readLength(text);
            // Catches what is left over, such as the x in "c3x".
            expect(text.peek() == EOF, "\"" + word + "\" is no note");
            if (!isRest) tune.notes.push_back({tune.length, length, pitch});
            tune.length += length;
        }
        ++number;
        expect(tune.length == number * bar, "bar " + std::to_string(number) + " is too short or too long");
    }
    return tune;
}

Harmony readHarmony(const Words& words, int bar) {
    Harmony harmony;
    for (const Words& chords : split(words)) {
        for (size_t n = 0; n < chords.size(); ++n)
            harmony.chords.push_back(
                readChord(chords[n], harmony.length + double(bar) * double(n) / double(chords.size())));
        harmony.length += bar;
    }
    return harmony;
}

// Steps are checked here so that `play` can take each character it strikes for a digit.
Figure readFigure(const Words& words) {
    for (const std::string& word : words)
        expect(word == "|" || word == "." || word == "-" ||
                   std::ranges::all_of(word, [](char c) { return std::isdigit(c); }),
               "\"" + word + "\" is no step");
    return split(words);
}

Tune play(const Figure& figure, const Harmony& harmony, int lowest, int bar) {
    Tune tune;
    // The step a dash repeats when it meets a new chord. A dot empties it, so after a rest such a
    // dash stays silent.
    std::string struck;
    // Compared by address, so the same chord written twice counts as a change, and a dash strikes
    // again on the second.
    const Chord* below = nullptr;
    for (size_t n = 0; tune.length < harmony.length; ++n) {
        // Starts over when the figure is shorter than the harmony: two bars over five are played
        // 1, 2, 1, 2, 1.
        const Words& steps = figure[n % figure.size()];
        const double length = double(bar) / double(steps.size());
        for (const std::string& step : steps) {
            const Chord& chord =
                *std::prev(std::ranges::upper_bound(harmony.chords, tune.length + .01, {}, &Chord::start));
            if (step == "-" && below == &chord) {
                // Only notes that reach up to this moment still sound. After a dot there are none,
                // and the dash prolongs the silence.
                for (Written& note : tune.notes)
                    if (note.start + note.length == tune.length) note.length += length;
            } else {
                if (step != "-") struck = step == "." ? "" : step;
                for (const char digit : struck) {
                    int pitch = climb(lowest, digit == '0' ? std::vector{chord.bass} : chord.tones);
                    // Each further tone is looked for above the one just found, or `climb` would
                    // stay where it is. Over C with a lowest pitch of 64, step 1 is 64, 2 is 67
                    // and 3 is 72.
                    for (int tone = '1'; tone < digit; ++tone) pitch = climb(pitch + 1, chord.tones);
                    tune.notes.push_back({tune.length, length, pitch});
                }
            }
            below = &chord;
            tune.length += length;
        }
    }
    return tune;
}
