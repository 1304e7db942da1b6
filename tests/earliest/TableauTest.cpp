/*
 * Checks what a segmented counter displays by reading its visible cells back as text. The fixture
 * turns the cells' positions and frames into a string, and the test advances the counter by hand
 * between setting a value and reading it. Both the way to a new value and the final notation are
 * covered.
 */
#include <gtest/gtest.h>

#include "ingame/newcore/visuals/earliest/SegmentedTableau.h"
#include "platform/Image.h"
#include "screens/PlayedGame.h"

class Tableau : public PlayedGame {
protected:
    /// Its visible symbols from left to right. The first four children are the plates that they stand on.
    static std::string read(SegmentedTableau& tableau) {
        std::multimap<double, char> shown;
        for (int i = 4; i < tableau.count(); ++i)
            if (const Clip* cell = as<Clip>(tableau.child(i)); cell->visible())
                shown.emplace(cell->x(), "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ.-"[cell->frame()]);
        std::string text;
        for (const auto& [x, symbol] : shown) text += symbol;
        return text;
    }
};

TEST_F(Tableau, countsToAnyNumberOnFourCells) {
    play({"screen 270 480", "start", "world 31"});
    const Ref<SegmentedTableau> tableau = make<SegmentedTableau>(0, 0);
    EXPECT_EQ(read(*tableau), "0000");
    tableau->showValue(900);
    // A change takes half a second, so after a quarter of a second 900 stands at 450.
    tableau->doAnimStep(.25);
    EXPECT_EQ(read(*tableau), "0450");

    // Digits that don't fit are cut off, not rounded: 45'678 reads 45.6K and 999.9e6 stays 999M.
    // The first entry is a spelled-out pair because the element type is deduced from it.
    for (const auto& [value, text] : {std::pair{1234., "1.23K"},
                                      {45'678, "45.6K"},
                                      {1.5e6, "1.50M"},
                                      {999.9e6, "999M"},
                                      {2e15, "002QA"},
                                      {1e93, "001E93"},
                                      {7, "0007"},
                                      {-5, "0-005"}}) {
        tableau->showValue(value);
        // Half a second completes the count from the previous value, whether it leads up or down.
        tableau->doAnimStep(.5);
        EXPECT_EQ(read(*tableau), text);
    }
}
