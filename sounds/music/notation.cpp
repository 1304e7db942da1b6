/*
 * Turns the words of a score into notes and chords, and plays figures over a harmony. The readers
 * cut their words into bars and add up lengths in eighths as they go, so a note starts where the
 * sum before it ends. Chords are kept as pitch classes from 0 to 11, which `play` turns into real
 * pitches. Nothing is shared between calls, and mistakes in the notation are thrown by `expect`.
 */
#include "music/notation.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <sstream>
#include <stdexcept>
#include <string_view>

namespace {

// In semitones above the root.
const std::map<std::string, std::vector<int>> CHORDS{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}}, {"add9", {0, 2, 4, 7}},
    {"sus2", {0, 2, 7}},     {"sus4", {0, 5, 7}},      {"dim", {0, 3, 6}},   {"dim7", {0, 3, 6, 9}},
    {"m7b5", {0, 3, 6, 10}}, {"7sus4", {0, 5, 7, 10}},
};

// The number of sharps; flats count below 0.
const std::map<std::string, int> KEYS{{"Db", -5}, {"Ab", -4}, {"Eb", -3}, {"Bb", -2}, {"F", -1}, {"C", 0},
                                      {"G", 1},   {"D", 2},   {"A", 3},   {"E", 4},   {"B", 5}};

// There is at least one bar, even without words, and a "|" at the end adds an empty one.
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
    letter = std::tolower(letter);
    expect(letter >= 'a' && letter <= 'g', "a note has a letter from a to g");
    return SEMITONES[size_t(letter - 'a')];
}

// Letters are looked up in the order in which sharps come; flats come from the other end. With 2
// sharps, f and c at places 0 and 1 are raised; with -2, b and e are lowered, as 6 - place gives 0
// and 1.
int altered(int letter, int sharps) {
    int place = int(std::string_view("fcgdaeb").find(char(std::tolower(letter))));
    return (place < sharps) - (6 - place < -sharps);
}

// "f", "^g", "D'"
int readPitch(std::istream& text, int sharps) {
    const std::map<int, int> signs{{'^', 1}, {'_', -1}, {'=', 0}};
    auto sign = signs.find(text.peek());
    if (sign != signs.end()) text.get();
    int letter = text.get();
    // `semitone` throws on other letters and at the end of the text, so `altered` below gets only
    // letters it can find. A sign replaces what the key does: in D, "^f" is raised once, not
    // twice.
    int pitch = (std::isupper(letter) ? 60 : 72) + semitone(letter);
    pitch += sign != signs.end() ? sign->second : altered(letter, sharps);
    for (; text.peek() == '\''; text.get()) pitch += 12;
    for (; text.peek() == ','; text.get()) pitch -= 12;
    return pitch;
}

// "", "3", "/", "3/2"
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

// "D", "F#m7", "Bb/F"
Chord readChord(const std::string& word, double start) {
    std::istringstream text(word);
    auto pitchClass = [&] {
        int pitch = semitone(text.get());
        if (text.peek() == '#') text.get(), ++pitch;
        if (text.peek() == 'b') text.get(), --pitch;
        // Adding 12 keeps Cb from falling below 0: it becomes 11.
        return (pitch + 12) % 12;
    };
    int root = pitchClass();
    std::string kind;
    // Without a slash this reads to the end of the text, and the root serves as the bass. In
    // "Bb/F" it stops behind the slash, and the next letter gives the bass, 5.
    std::getline(text, kind, '/');
    Chord chord{start, text.eof() ? root : pitchClass(), known(CHORDS, kind)};
    for (int& tone : chord.tones) tone = (tone + root) % 12;
    return chord;
}

}  // namespace

void expect(bool right, const std::string& mistake) {
    if (!right) throw std::runtime_error(mistake);
}

Tune readTune(const Words& words, const std::string& key, int bar) {
    Tune tune;
    int sharps = known(KEYS, key);
    // Lives outside the loops so that a tie can cross a bar line.
    bool tied = false;
    for (const Words& notes : split(words)) {
        for (const std::string& word : notes) {
            std::istringstream text(word);
            std::vector<int> pitches;
            if (text.peek() == 'z')
                text.get();
            else if (text.peek() == '[')
                for (text.get(); text.peek() != ']' || !text.get();)
                    pitches.push_back(readPitch(text, sharps));
            else
                pitches.push_back(readPitch(text, sharps));
            double length = readLength(text);
            for (int pitch : pitches) {
                // Looks from the back for the latest note of this pitch. A tie lengthens it only
                // if it ends exactly here: "d4- d2" becomes one note of 6. Otherwise the pitch is
                // struck as a new note.
                auto before = std::find_if(tune.notes.rbegin(), tune.notes.rend(),
                                           [&](const Written& note) { return note.pitch == pitch; });
                if (tied && before != tune.notes.rend() && before->start + before->length == tune.length)
                    before->length += length;
                else
                    tune.notes.push_back({tune.length, length, pitch});
            }
            tune.length += length;
            tied = text.get() == '-';
        }
        int full = int(tune.length / bar);
        expect(full * bar == tune.length, "bar " + std::to_string(full + 1) + " is not full, or too full");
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

Figure readFigure(const Words& words) { return split(words); }

Tune play(const Figure& figure, const Harmony& harmony, int lowest, int bar) {
    // The next pitch upwards that is one of the tones.
    auto climb = [](int pitch, const std::vector<int>& tones) {
        while (std::ranges::find(tones, pitch % 12) == tones.end()) ++pitch;
        return pitch;
    };
    Tune tune;
    std::string struck;
    const Chord* under = nullptr;
    for (size_t n = 0; tune.length < harmony.length; ++n) {
        const Words& steps = figure[n % figure.size()];
        double length = double(bar) / double(steps.size());
        for (const std::string& step : steps) {
            // The first chord that starts later is one too far, so the one before it is sounding.
            // The .01 makes up for rounding when steps such as thirds are added. The harmony needs
            // a chord at 0, or there would be none before.
            auto next = std::ranges::upper_bound(harmony.chords, tune.length + 0.01, {}, &Chord::start);
            const Chord& chord = *std::prev(next);
            if (step == "-" && under == &chord) {
                for (Written& note : tune.notes)
                    note.length += note.start + note.length == tune.length ? length : 0;
            } else {
                if (step != "-") struck = step;
                under = &chord;
                for (char number : struck) {
                    if (number == '.') break;
                    expect(std::isdigit(number), "a figure's steps are numbers, dots and dashes");
                    int pitch = climb(lowest, number == '0' ? std::vector{chord.bass} : chord.tones);
                    // Over D, with the tones 2, 6 and 9, and a lowest pitch of 60, step 1 is 62, 2
                    // is 66, 3 is 69 and 4 goes on to 74. For 0 this loop does not run.
                    for (int tone = '1'; tone < number; ++tone) pitch = climb(pitch + 1, chord.tones);
                    tune.notes.push_back({tune.length, length, pitch});
                }
            }
            tune.length += length;
        }
    }
    return tune;
}
