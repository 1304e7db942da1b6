/*
 * Tests what readScore makes of a score, in two ways. Small scores are written to a temporary file
 * and read back, and their pitches, times or error messages are compared with known ones; they
 * share HEAD, which sets up one voice and two bars of chords. The real scores in SCORES are
 * searched for tones that move in parallel.
 */
#include "score.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

namespace {
class ScoreText : public testing::Test {
protected:
    ~ScoreText() override { std::filesystem::remove(path); }

    Score read(const std::string& text) {
        // The stream is a temporary that closes at the end of this statement, so the text is on
        // disk before readScore opens the file.
        std::ofstream(path) << text;
        return readScore(path);
    }

    // The process id keeps tests that run at the same time in other processes from sharing a file.
    const std::string path = (std::filesystem::temp_directory_path() / ("score-" + std::to_string(getpid()))).string();
};

std::vector<int> pitches(const Voice& voice) {
    std::vector<int> all;
    for (const Note& note : voice.notes) all.push_back(note.pitch);
    return all;
}

const std::string HEAD = "key D\nbar 4\nvoice box musicbox A, -6 .5\nharmony home D | Em A/C#\ntempo 60\nchords home\n";

TEST_F(ScoreText, tunesAreReadInTheirKeyAndRepeated) {
    const Score score = read(HEAD + "tune turn f =f ^g/ z/ C,  // a bar\nbox turn'\n");
    const Voice& box = score.voices.at(0);
    // The key of D makes f an F sharp, 78, and the mark after turn lifts it an octave to 90; =f
    // cancels the sharp and gives 89. The tune fills one bar and the chords two, so it is heard
    // twice.
    EXPECT_EQ(pitches(box), (std::vector{90, 89, 92, 61, 90, 89, 92, 61}));
    EXPECT_NEAR(box.notes[2].length, .25, 1e-9);
    // At tempo 60 a plain note lasts half a second, so the repeat comes after 4 * .5 = 2 seconds.
    EXPECT_NEAR(box.notes[4].start - box.notes[0].start, 2, 1e-9);
}

TEST_F(ScoreText, figuresFollowTheChords) {
    // 0 is the bass of the chord, and 1 to 4 count its tones upwards from A, (57): for D these are
    // 57, 62, 66 and 69. The second bar changes chord halfway, so in the last case the dash
    // strikes the new bass, 61, instead of holding 64.
    const std::vector<std::pair<std::string, std::vector<int>>> cases{
        {"0 . 13 -", {62, 57, 66, 64, 57, 64}},
        {"1 2 3 4", {57, 62, 66, 69, 59, 64, 64, 69}},
        {"0 -", {62, 64, 61}},
    };
    for (const auto& [figure, expected] : cases)
        EXPECT_EQ(pitches(read(HEAD + "figure steps " + figure + "\nbox steps\n").voices[0]), expected) << figure;
}

TEST_F(ScoreText, slowsDownOnTheWay) {
    const Score score = read(HEAD + "tune beat c c c c\ntempo 60>30\nbox beat\n");
    const std::vector<Note>& notes = score.voices[0].notes;
    // Half the tempo doubles the length; the tolerance leaves room for the slowing within a note.
    EXPECT_NEAR(notes.front().length, .5, .05);
    EXPECT_NEAR(notes.back().length, 1, .05);
}

// A tune that runs in octaves or fifths with its bass sounds hollow.
TEST(Scores, tunesGoTheirOwnWaysAboveTheBass) {
    const std::set<std::string> accompaniment{"harp", "bass", "pad", "clock"};
    for (const auto& file : std::filesystem::directory_iterator(SCORES)) {
        if (file.path().extension() != ".score") continue;
        const std::vector<Voice> voices = readScore(file.path()).voices;
        const std::vector<Note>& bass = std::ranges::find(voices, "bass", &Voice::name)->notes;
        const auto bassAt = [&](double moment) {
            // Finds the first bass note after the moment and steps back to the one before, so the
            // bass notes must be in order of their start. Before the first there is none, hence 0.
            const auto next = std::ranges::upper_bound(bass, moment, {}, &Note::start);
            return next == bass.begin() ? 0 : next[-1].pitch;
        };
        for (const Voice& voice : voices)
            for (size_t i = 1; !accompaniment.contains(voice.name) && i < voice.notes.size(); ++i) {
                const Note &last = voice.notes[i - 1], &now = voice.notes[i];
                const int bassBefore = bassAt(now.start - .01), bassNow = bassAt(now.start + .01);
                const int interval = (now.pitch - bassNow) % 12;
                // Both voices must move, without a rest between, and keep their interval apart
                // from octaves. A tune going from 62 to 64 over a bass from 43 to 45 is 19 above
                // it both times, and 19 % 12 = 7 is a fifth.
                const bool isParallel = now.start < last.start + last.length + .01 && now.pitch != last.pitch &&
                                        bassNow != bassBefore && interval == (last.pitch - bassBefore) % 12;
                EXPECT_FALSE(isParallel && (interval == 0 || interval == 7))
                    << file.path() << ": " << voice.name << " at " << now.start << " s";
            }
    }
}

// A pad sounds hollow, too, when its voices climb side by side.
TEST(Scores, voicesOfAPadGoTheirOwnWays) {
    for (const auto& file : std::filesystem::directory_iterator(SCORES)) {
        if (file.path().extension() != ".score") continue;
        const std::vector<Voice> voices = readScore(file.path()).voices;
        std::map<double, std::vector<int>> chords;  // from the lowest tone up
        for (const Note& note : std::ranges::find(voices, "pad", &Voice::name)->notes)
            chords[note.start].push_back(note.pitch);
        // Points into the map, whose entries stay where they are. Tones are compared by index, so
        // a pad keeps its number of voices from chord to chord.
        const std::vector<int>* last = nullptr;
        for (const auto& [start, chord] : chords) {
            for (size_t high = 1; last && high < chord.size(); ++high)
                for (size_t low = 0; low < high; ++low) {
                    const int interval = chord[high] - chord[low];
                    EXPECT_FALSE(interval % 12 == 7 && interval == (*last)[high] - (*last)[low] &&
                                 chord[low] != (*last)[low])
                        << file.path() << " at " << start << " s";
                }
            last = &chord;
        }
    }
}

TEST_F(ScoreText, mistakesAreFoundWithTheirLine) {
    const std::vector<std::pair<std::string, std::string>> cases{
        {"tune a c4 | c3\n", ":7: bar 2"},
        {"tune a h4\n", ":7: notes"},
        {"tune a c4x\n", ":7: \"c4x\""},
        {"harmony a Hm\n", ":7: notes"},
        {"harmony a Dmin\n", ":7: \"min\""},
        {"figure a 1 x\n", ":7: \"x\""},
        {"tune a c4 | c4 | c4\nbox a\n", "does not fit"},
        {"box nothing\n", "\"nothing\" is not known"},
    };
    for (const auto& [text, message] : cases) try {
            read(HEAD + text);
            // Reached only when the text was read without an exception.
            ADD_FAILURE() << text;
        } catch (const std::runtime_error& mistake) {
            EXPECT_NE(std::string(mistake.what()).find(message), std::string::npos) << mistake.what();
        }
}
}  // namespace
