// Saves know these rows only by their numbers, so none may move. New rows are added here with the release that brings
// them.
#include <gtest/gtest.h>

#include "globals/controllers/PlayerRankController.h"

// Joins the names of the rows in their order and compares the beginning with the saved list. Rows
// added at the end pass, while one that was moved, renamed, removed or inserted between the old
// ones fails. nameOf tells how to get a name from a row.
template <class Rows, class NameOf>
static void expectToBegin(const Rows& rows, std::string_view saved, NameOf nameOf) {
    std::string names;
    for (const auto& row : rows) names += std::string(nameOf(row)) + ' ';
    // The space after the saved list closes its last name; without it, discover_volcanoes would
    // also accept a row that merely begins that way.
    EXPECT_TRUE(names.starts_with(std::string(saved) + ' ')) << names;
}

TEST(SavedRows, ofStatisticsAndAchievementsStayWhereTheyAre) {
    // Neighbouring literals are joined without a separator, so a piece must end with a space
    // wherever another follows.
    constexpr std::string_view STATISTICS =
        "manual_cog_rots manual_tap_coins manual_bloons_coins manual_tap_gremlin manual_tap_bubbles manual_taps "
        "money_workshop exploreperc_workshop money_clockwork exploreperc_clockwork money_floatingislands "
        "exploreperc_floatingislands money_oldwhorlo exploreperc_oldwhorlo money_factory exploreperc_factory "
        "money_deepwick exploreperc_deepwick num_cogs_purchased num_engines_purchased num_mines_purchased "
        "num_hammers_purchased num_pumps_purchased num_portals_purchased num_windmills_purchased "
        "event_planets_series discover_islands discover_coal discover_volcanoes";
    // Each list goes with the number of its game. The same achievement can have different rows:
    // ach_itworks is the first in game 4 and the tenth in game 1. The lists must therefore be kept
    // apart.
    const std::pair<int, std::string_view> ACHIEVEMENTS[] = {
        {4,
         "ach_itworks ach_million ach_trillion ach_cogs10 ach_cogs100 ach_engines ach_turns10 ach_turns1000 "
         "ach_coins100 ach_coins5000 ach_bloons30 ach_bloons3000 ach_gremlin10 ach_gremlin1000 ach_taps ach_mines "
         "ach_hammers ach_pumps ach_portal ach_workshop ach_old_money ach_old ach_city_money ach_windmills "
         "ach_planets ach_city ach_islands_money ach_islands5 ach_islands50 ach_islands"},
        {1,
         "ach_turns10 ach_turns1000 ach_coins100 ach_coins5000 ach_bloons30 ach_bloons3000 ach_gremlin10 "
         "ach_gremlin1000 ach_taps ach_itworks ach_factory_million ach_factory_billion ach_coal10 ach_coal100 "
         "ach_factory"},
        {2,
         "ach_turns10 ach_turns1000 ach_gremlin10 ach_gremlin1000 ach_taps ach_sea_money ach_bubbles100 "
         "ach_bubbles5000 ach_volcanoes3 ach_volcanoes25 ach_sea"}};
    // The rows of the statistics are names themselves, so there is nothing to take out of them.
    expectToBegin(WorldsController::statsData, STATISTICS, std::identity());
    for (const auto& [game, saved] : ACHIEVEMENTS)
        expectToBegin(PlayerRankController(game).achData, saved, [](const Achievement& one) { return one.props->id; });
}
