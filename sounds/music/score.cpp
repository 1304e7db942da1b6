/*
 * Reads a score file and works out when, how high and how loudly each voice plays. `readScore`
 * joins lines into statements and hands them to `Reader::take`, which files them by name; only
 * when all are in does `finish` go through the sections, look the names up and turn eighths into
 * seconds. So tunes, harmonies and figures may stand below the rows that use them, but `key` and
 * `bar` must come before the tunes they are meant for.
 */
#include "music/score.h"

#include <cmath>
#include <fstream>
#include <sstream>

#include "music/notation.h"

namespace {

class Reader {
public:
    void take(const Words& words) {
        const std::string& kind = words[0];
        const std::string& name = words.at(1);
        Words rest(words.begin() + 2, words.end());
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

    // Plays the form's columns one after the other.
    Score finish() {
        constexpr double SILENCE_BEFORE = 0.2, ENDING = 4.5;
        score_.seconds = SILENCE_BEFORE;
        for (size_t section = 0; section < known(form_, "chords").size(); ++section) addSection(section);
        score_.seconds += ENDING;
        return score_;
    }

private:
    void addVoice(const std::string& name, const Words& rest) {
        expect(rest.size() == 4, "a voice has a name, an instrument, a lowest note, a loudness and a place");
        // Reads the note as a tune in C with bars of one eighth, so that "C," gives 48.
        int lowest = readTune({rest[1]}, "C", 1).notes[0].pitch;
        score_.voices.push_back({name, rest[0], lowest, std::stod(rest[2]), std::stod(rest[3]), {}});
    }

    const std::string& cell(const std::string& row, size_t section) {
        const Words& cells = known(form_, row);
        expect(section < cells.size(), row + " has too few sections");
        return cells[section];
    }

    void addSection(size_t section) {
        const Harmony& harmony = known(harmonies_, cell("chords", section));
        // "84>60" slows down on the way: the first eighth takes `first` seconds, the last one `last`.
        const std::string& tempo = cell("tempo", section);
        size_t arrow = tempo.find('>');
        // An eighth is half a beat: at 60 beats a minute it lasts 30 / 60 = .5 seconds. `stod`
        // stops at the ">", so the first number needs no cutting out.
        double first = 30 / std::stod(tempo),
               last = arrow == tempo.npos ? first : 30 / std::stod(tempo.substr(arrow + 1));
        double start = score_.seconds;
        // Adds up eighths that grow evenly from `first` to `last`. From .5 to 1 second over 8
        // eighths, place 4 comes 4 * .625 = 2.5 seconds after the start, and place 8 comes 8 * .75
        // = 6.
        auto moment = [&](double place) {
            return start + place * (first + (last - first) * place / harmony.length / 2);
        };
        for (Voice& voice : score_.voices) {
            std::string part = cell(voice.name, section);
            if (part == "-") continue;
            bool softly = part.starts_with('(');
            // The brackets go before the octave mark is looked for, so the mark must stand inside
            // them: "(riff')" is soft and an octave higher.
            if (softly) part = part.substr(1, part.size() - 2);
            int octave = part.ends_with('\'') ? 12 : part.ends_with(',') ? -12 : 0;
            if (octave) part.pop_back();
            auto figure = figures_.find(part);
            Tune tune = figure != figures_.end() ? play(figure->second, harmony, voice.lowest, bar_)
                                                 : known(tunes_, part);
            expect(std::fmod(harmony.length, tune.length) == 0, part + " does not fit its harmony");
            for (double place = 0; place < harmony.length; place += tune.length)
                for (const Written& note : tune.notes) {
                    double from = place + note.start, to = from + note.length;
                    // With bars of 8, a note at 8 gets 1, one at 10 gets .85, and one at 10.5 or
                    // 11 gets .7.
                    double stress = std::fmod(from, bar_) == 0 ? 1 : std::fmod(from, 2) == 0 ? 0.85 : 0.7;
                    voice.notes.push_back({moment(from), moment(to) - moment(from), note.pitch + octave,
                                           stress * (softly ? 0.5 : 1)});
                }
        }
        score_.seconds = moment(harmony.length);
    }

    Score score_;
    std::string key_ = "C";
    // Needed while tunes and harmonies are read and again in `addSection`, where the last bar
    // given holds for all sections.
    int bar_ = 8;
    std::map<std::string, Tune> tunes_;
    std::map<std::string, Harmony> harmonies_;
    std::map<std::string, Figure> figures_;
    std::map<std::string, Words> form_;
};

}  // namespace

Score readScore(const std::filesystem::path& path) {
    std::ifstream file(path);
    Reader reader;
    Words words;
    int number = 0, began = 0;
    // Runs before `began` moves on, so a mistake names the line on which its statement starts.
    auto take = [&] {
        if (!words.empty()) reader.take(words);
        words.clear();
    };
    try {
        for (std::string line; std::getline(file, line); ++number) {
            // An indented line goes on with the one before it.
            if (!line.starts_with(' ')) take(), began = number + 1;
            std::istringstream text(line.substr(0, line.find("//")));
            for (std::string word; text >> word;) words.push_back(word);
        }
        take();
        return reader.finish();
    } catch (const std::exception& mistake) {
        throw std::runtime_error(path.string() + ":" + std::to_string(began) + ": " + mistake.what());
    }
}
