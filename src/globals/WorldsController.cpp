/*
 * Holds the tables that drive the counting of statistics and the awarding of achievements.
 * PlayerRankController makes one counter for each row of statsData and picks the achievements
 * whose gamesIds contain its game. A reported code is then looked up among the counters, passed on
 * through the aggregators, and compared with each achievement's statsCode until fullUnlockSteps is
 * reached. The tables are joined by these strings alone, and a misspelt code is passed over
 * without an error. The controller also keeps pointers into achData and finds a medal by the row's
 * distance from its start.
 */
#include "globals/WorldsController.h"

namespace WorldsController {
// clang-format off
// Saves know a statistic by its row alone: only ever append.
static constexpr std::string_view STATISTICS[] = {
    "manual_cog_rots", "manual_tap_coins", "manual_bloons_coins", "manual_tap_gremlin", "manual_tap_bubbles", "manual_taps",
    "money_workshop",        "exploreperc_workshop",
    "money_clockwork",       "exploreperc_clockwork",
    "money_floatingislands", "exploreperc_floatingislands",
    "money_oldwhorlo",       "exploreperc_oldwhorlo",
    "money_factory",         "exploreperc_factory",
    "money_deepwick",        "exploreperc_deepwick",
    "num_cogs_purchased", "num_engines_purchased", "num_mines_purchased", "num_hammers_purchased", "num_pumps_purchased",
    "num_portals_purchased", "num_windmills_purchased",
    "event_planets_series", "discover_islands", "discover_coal", "discover_volcanoes",
};

// Codes are compared whole, so a new kind of cog needs a row of its own. The purchevent_ codes
// have no row in STATISTICS: such a report changes no counter itself, but still reaches the num_
// one. A tap on coins, by contrast, counts twice: 3 reported under manual_tap_coins add 3 there
// and 3 to manual_taps. No row sets a factor, so the default of 1 applies. The controller follows
// targets that are sources themselves, so rows must not form a circle, or it would call itself
// without end.
static constexpr Aggregator AGGREGATORS[] = {
    {"manual_tap_coins",                     "manual_taps"},
    {"manual_bloons_coins",                  "manual_taps"},
    {"manual_tap_gremlin",                   "manual_taps"},
    {"manual_tap_bubbles",                   "manual_taps"},
    {"purchevent_PURC_CLAS_COG11",           "num_cogs_purchased"},
    {"purchevent_PURC_CLAS_COG21",           "num_cogs_purchased"},
    {"purchevent_PURC_CLAS_COG31",           "num_cogs_purchased"},
    {"purchevent_PURC_OLDCOG",               "num_cogs_purchased"},
    {"purchevent_PURC_OLDCOG31",             "num_cogs_purchased"},
    {"purchevent_PURC_CLAS_ENGINE",          "num_engines_purchased"},
    {"purchevent_PURC_ISLENGINE",            "num_engines_purchased"},
    {"purchevent_PURC_OLDENGINE",            "num_engines_purchased"},
    {"purchevent_PURC_CLAS_MINE",            "num_mines_purchased"},
    {"purchevent_PURC_OLDMINE",              "num_mines_purchased"},
    {"purchevent_PURC_CLAS_HAM",             "num_hammers_purchased"},
    {"purchevent_PURC_OLDHAMMER",            "num_hammers_purchased"},
    {"purchevent_PURC_CLAS_PUMP",            "num_pumps_purchased"},
    {"purchevent_PURC_OLDBALLOONSPUMP",      "num_pumps_purchased"},
    {"purchevent_PURC_CLAS_PORTAL",          "num_portals_purchased"},
    {"purchevent_PURC_UNFOLDEXP_WINDMILL",   "num_windmills_purchased"},
    {"purchevent_PURC_UNFOLDBUILD_WINDMILL", "num_windmills_purchased"},
};

// Saves know an achievement by its place among those of its game: only ever append, and never change a row's games.
const std::vector<AchievementProps> achData{
    {"ach_itworks",         "money_workshop",                 10, {4}},
    {"ach_million",         "money_workshop",                1e6, {4}},
    {"ach_trillion",        "money_workshop",               1e12, {4}},
    {"ach_cogs10",          "num_cogs_purchased",             10, {4}},
    {"ach_cogs100",         "num_cogs_purchased",            100, {4}},
    {"ach_engines",         "num_engines_purchased",          10, {4}},
    {"ach_turns10",         "manual_cog_rots",                10, {1, 2, 4}},
    {"ach_turns1000",       "manual_cog_rots",              1000, {1, 2, 4}},
    {"ach_coins100",        "manual_tap_coins",              100, {1, 4}},
    {"ach_coins5000",       "manual_tap_coins",             5000, {1, 4}},
    {"ach_bloons30",        "manual_bloons_coins",            30, {1, 4}},
    {"ach_bloons3000",      "manual_bloons_coins",          3000, {1, 4}},
    {"ach_gremlin10",       "manual_tap_gremlin",             10, {1, 2, 4}},
    {"ach_gremlin1000",     "manual_tap_gremlin",           1000, {1, 2, 4}},
    {"ach_taps",            "manual_taps",                 10000, {1, 2, 4}},
    {"ach_mines",           "num_mines_purchased",             5, {4}},
    {"ach_hammers",         "num_hammers_purchased",          20, {4}},
    {"ach_pumps",           "num_pumps_purchased",             5, {4}},
    {"ach_portal",          "num_portals_purchased",           1, {4}},
    {"ach_workshop",        "exploreperc_workshop",          100, {4}},
    {"ach_old_money",       "money_oldwhorlo",               1e6, {4}},
    {"ach_old",             "exploreperc_oldwhorlo",         100, {4}},
    {"ach_city_money",      "money_clockwork",               1e9, {4}},
    {"ach_windmills",       "num_windmills_purchased",         5, {4}},
    {"ach_planets",         "event_planets_series",            6, {4}},
    {"ach_city",            "exploreperc_clockwork",         100, {4}},
    {"ach_islands_money",   "money_floatingislands",         1e9, {4}},
    {"ach_islands5",        "discover_islands",                5, {4}},
    {"ach_islands50",       "discover_islands",               50, {4}},
    {"ach_islands",         "exploreperc_floatingislands",   100, {4}},
    {"ach_itworks",         "money_factory",                  10, {1}},
    {"ach_factory_million", "money_factory",                 1e6, {1}},
    {"ach_factory_billion", "money_factory",                 1e9, {1}},
    {"ach_coal10",          "discover_coal",                  10, {1}},
    {"ach_coal100",         "discover_coal",                 100, {1}},
    {"ach_factory",         "exploreperc_factory",           100, {1}},
    {"ach_sea_money",       "money_deepwick",                1e6, {2}},
    {"ach_bubbles100",      "manual_tap_bubbles",            100, {2}},
    {"ach_bubbles5000",     "manual_tap_bubbles",           5000, {2}},
    {"ach_volcanoes3",      "discover_volcanoes",              3, {2}},
    {"ach_volcanoes25",     "discover_volcanoes",             25, {2}},
    {"ach_sea",             "exploreperc_deepwick",          100, {2}},
};

// The last column decides what a money goal means. Let a world report 100, 150, 120 and 170 in
// turn. With true, the first report only sets the start and the two rises add 50 each, so the
// total is 100, and spending takes nothing away. With false, the goal is compared with each amount
// as it stands, so the best is 170. So "ach_million" can be reached bit by bit, while
// "ach_city_money" needs 1e9 held at one time. A world without a row here has its reports ignored.
static constexpr WorldStatistics WORLDS[] = {
    { 1, "money_factory",         "exploreperc_factory",         false},
    { 2, "money_deepwick",        "exploreperc_deepwick",        false},
    { 4, "money_workshop",        "exploreperc_workshop",        true},
    { 7, "money_clockwork",       "exploreperc_clockwork",       false},
    { 8, "money_floatingislands", "exploreperc_floatingislands", true},
    {31, "money_oldwhorlo",       "exploreperc_oldwhorlo",       true},
};
// clang-format on

const std::span<const std::string_view> statsData = STATISTICS;
// The spans only look at the arrays above, which live as long as the program. Their lengths follow
// the tables, so an added row needs no other change here.
const std::span<const Aggregator> eventAggregators = AGGREGATORS;
// The controller goes through all rows for a report, so a second row with the same idOfWorld would
// be served as well, not replace the first.
const std::span<const WorldStatistics> worldsStatistics = WORLDS;
}  // namespace WorldsController
