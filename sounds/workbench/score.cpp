/*
 * Turns the text of a score into voices whose notes are timed in seconds. `readScore` joins a line
 * and its indented followers into one statement and hands it to `Reader::take`, which files it by
 * its first word. Only when the file is read through does `finish` walk the columns of the form,
 * so the rows of the form may stand anywhere. A tune is read with the key and bar in force at that
 * point, so these have to come before it.
 */
#include "score.h"

#include <cmath>
#include <fstream>
#include <sstream>

#include "notation.h"

namespace {
constexpr double SILENCE_BEFORE = .2, ENDING = 4.5;             // seconds; the last notes die away before the file ends
constexpr double ON_THE_BEAT = .85, BETWEEN = .7, SOFTLY = .5;  // loudness, where the first note of a bar has 1

class Reader {
public:
    // `at(1)` throws on a statement of one word, which also keeps `begin() + 2` within the words.
    // A first word that is none of the known kinds names a row of the form.
    void take(const Words& words) {
        const std::string &kind = words[0], &name = words.at(1);
        const Words rest(words.begin() + 2, words.end());
        if (kind == "key")
            key_ = name;
        else if (kind == "bar")
            bar_ = std::stoi(name);
        else if (kind == "voice")
            addVoice(name, rest);
        else if (kind == "tune")
            tunes_[name] = readTune(rest, key_, bar_);
        else if (kind == "harmony")
            harmonies_[name] = readHarmony(rest, bar_);
        else if (kind == "figure")
            figures_[name] = readFigure(rest);
        else
            form_[kind] = Words(words.begin() + 1, words.end());
    }

    // Plays the columns of the form one after the other.
    Score finish() {
        // `seconds` serves as the clock: each section starts where it stands and moves it on to
        // its own end.
        score_.seconds = SILENCE_BEFORE;
        for (size_t column = 0; column < known(form_, "chords").size(); ++column) addSection(column);
        score_.seconds += ENDING;
        return score_;
    }

private:
    void addVoice(const std::string& name, const Words& rest) {
        expect(rest.size() == 4, "a voice has a name, an instrument, a lowest note, a loudness and a place");
        // The lowest note is read as a tune of one note, in C whatever `key_` says.
        const int lowest = readTune({rest[1]}, "C", 1).notes.at(0).pitch;
        score_.voices.push_back({name, rest[0], lowest, std::stod(rest[2]), std::stod(rest[3]), {}});
    }

    // Adds one column of the form to all voices. A row shorter than `chords` is reported, not read
    // past its end.
    void addSection(size_t column) {
        const auto cell = [&](const std::string& row) {
            const Words& cells = known(form_, row);
            expect(column < cells.size(), row + " has too few sections");
            return cells[column];
        };
        // Without a '>' `find` gives `npos`, and adding 1 wraps to 0, so `last` reads the whole
        // tempo again and equals `first`.
        const std::string chords = cell("chords"), tempo = cell("tempo");
        const Harmony& harmony = known(harmonies_, chords);
        // "84>60" slows down on the way: the first eighth takes `first` seconds, the last one `last`.
        const double first = 30 / std::stod(tempo), last = 30 / std::stod(tempo.substr(tempo.find('>') + 1));
        const double start = score_.seconds;
        // Places count in eighths, and the time of an eighth changes evenly along the harmony.
        // "84>60" over 8 eighths goes from .357 to .5 seconds, .429 on average, so place 8 falls
        // 3.43 seconds after `start`.
        const auto moment = [&](double place) {
            return start + place * (first + (last - first) * place / harmony.length / 2);
        };
        for (Voice& voice : score_.voices) {
            std::string part = cell(voice.name);
            if (part == "-") continue;
            // Brackets around a part make it soft and are cut off before its name is looked up.
            const bool isSoft = part[0] == '(';
            if (isSoft) part = part.substr(1, part.size() - 2);
            for (const auto& [from, length, pitch] : written(part, harmony, voice.lowest)) {
                // With a bar of 6, places 0 and 6 get 1, places 2 and 4 get .85, and 1, 3 or 2.5
                // get .7.
                const double stress = std::fmod(from, bar_) == 0 ? 1 : std::fmod(from, 2) == 0 ? ON_THE_BEAT : BETWEEN;
                voice.notes.push_back(
                    {moment(from), moment(from + length) - moment(from), pitch, isSoft ? SOFTLY * stress : stress});
            }
        }
        score_.seconds = moment(harmony.length);
    }

    // A figure, or a tune repeated until the harmony ends; "tune'" is an octave higher, "tune," lower.
    std::vector<Written> written(std::string part, const Harmony& harmony, int lowest) {
        const int octave = part.ends_with('\'') ? 12 : part.ends_with(',') ? -12 : 0;
        if (octave != 0) part.pop_back();
        // A figure goes before a tune of the same name. It is worked out from the harmony and the
        // voice's lowest note, while a tune brings its own pitches.
        const auto figure = figures_.find(part);
        const Tune tune = figure != figures_.end() ? play(figure->second, harmony, lowest, bar_) : known(tunes_, part);
        // A tune of 8 fits a harmony of 24 three times, one of 16 leaves 8 over. A length of 0
        // fails as well, its remainder not being a number; the loop below would not end with it.
        expect(std::fmod(harmony.length, tune.length) == 0, part + " does not fit its harmony");
        std::vector<Written> notes;
        for (double place = 0; place < harmony.length; place += tune.length)
            for (const auto& [start, length, pitch] : tune.notes)
                notes.push_back({place + start, length, pitch + octave});
        return notes;
    }

    Score score_;
    std::string key_;
    int bar_ = 0;
    std::map<std::string, Tune> tunes_;
    std::map<std::string, Harmony> harmonies_;
    std::map<std::string, Figure> figures_;
    std::map<std::string, Words> form_;
};
}  // namespace

Score readScore(const std::string& path) {
    std::ifstream file(path);
    Reader reader;
    Words words;
    int number = 0, began = 0;
    // A statement is complete only when the next line without indent arrives, or the file ends;
    // hence the extra call after the loop. `began` keeps the line it started on for the message.
    const auto take = [&] {
        if (!words.empty()) reader.take(words);
        words.clear();
    };
    try {
        for (std::string line; std::getline(file, line);) {
            ++number;
            if (!line.starts_with(' ')) {  // an indented line goes on with the one before it
                take();
                began = number;
            }
            std::istringstream text(line.substr(0, line.find("//")));
            for (std::string word; text >> word;) words.push_back(word);
        }
        take();
        return reader.finish();
    } catch (const std::exception& mistake) {
        throw std::runtime_error(path + ":" + std::to_string(began) + ": " + mistake.what());
    }
}
