/*
 * Builds the text that a buyer reads about a kit, and a shorter note on the cogs it needs. Both
 * come from one table, whose keys are the codes of kits. Its English sentences are passed to say()
 * one by one for translation. The second method also uses them as marks: it compares the first
 * sentence of a row with the constants below, so the order within a row matters.
 */
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "globals/Translator.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicInterestGenerator.h"
#include "service/texts.h"

// Rows share these sentences, and sayWhichCogsItNeeds() recognises three of them by their text. A
// row that words the need for a cog in its own way is not recognised there: PURC_OCTOPUS speaks of
// cogs, yet gets no note.
static constexpr std::string_view BALLOONS_STAY = "Every balloon stays, and brings coins again and again.",
                                  NEEDS_COG = "Needs a turning cog.",
                                  NEEDS_TWO_COGS = "Needs a turning cog on each side.",
                                  NEEDS_COG_AND_BALCONY = "Needs a balcony and a turning cog.",
                                  NEEDS_MINE = "Needs a mine.",
                                  GOODS_BOOST = "An island works harder with what others send it.",
                                  SUN_DRIVES_ALL = "The stronger the sun, the more energy the city gets.",
                                  MAKES_ROOM_FOR_PORTAL = "It makes room for a portal.",
                                  DRIVES_HOUSE = "Drives the house it stands on.";

// What a buyer cannot see in a kit's description: what it needs to work, and what he gains.
static const std::map<std::string_view, std::vector<std::string_view>> ADVICE{
    // The assembly line
    {"PURC_BALLOONPUMP", {NEEDS_COG_AND_BALCONY, BALLOONS_STAY}},
    {"PURCH_STEAMENGINE", {"Stands outside, on open ground.", "Steam! No more winding, just coal."}},
    {"PURC_ELECTRICGEN", {"Needs a tower.", "Turns your machines without coal or winding."}},
    {"PURC_DRONE", {"It winds the engines, and eats more coal than one mine digs."}},
    {"PURC_BALCONY", {"Holds a balloons pump."}},
    {"PURC_CELLAR", {MAKES_ROOM_FOR_PORTAL}},
    {"PURC_TOWER", {"Holds two electric generators."}},
    {"PURC_STOMPER", {"Stompers work harder side by side."}},
    {"PURC_COALMINE", {NEEDS_COG, "Its coal feeds steam engines and drones."}},
    {"PURC_DRILLMECH", {"A mined-out deposit leaves a cavern."}},
    {"PURC_TELEPORT", {"Takes coins off the floor and drops them where you like."}},
    // Under water
    {"PURC_CRAB", {"Volcanoes tire. The crab finds fresh ones. Sideways."}},
    {"PURC_OCTOPUS", {"Lead each tentacle to a cog."}},
    {"PURC_SUBS_FACTORY", {NEEDS_COG}},
    {"PURC_DRILL", {NEEDS_COG}},
    {"PURC_GEARBOX", {NEEDS_TWO_COGS}},
    {"PURC_FILTER", {"Needs oxygen."}},
    {"PURC_GAS1TANK", {"Needs neon bubbles."}},
    {"PURC_GAS2TANK", {"Needs a gas mixer."}},
    // The workshop and Whorlo
    {"PURC_CLAS_ENGINE", {"Put it on the outermost cog. It spins even while you're away."}},
    {"PURC_CLAS_VAPOR", {"Steam rises. So do balloons."}},
    {"PURC_CLAS_PUMP", {"Needs a vapor collector.", BALLOONS_STAY}},
    {"PURC_CLAS_PUMPBOOSTER", {NEEDS_COG}},
    {"PURC_CLAS_BOOST", {"Needs ore from a mine, or your taps.", "The hotter it burns, the richer the coins."}},
    {"PURC_CLAS_INTEREST", {MAKES_ROOM_FOR_PORTAL}},
    {"PURC_CLAS_MINE", {"Needs a machine booster.", "Drag its ore there until upgrades bring wagons."}},
    {"PURC_CLAS_HAM", {NEEDS_MINE}},
    {"PURC_CLAS_FIELF4HAMMER", {NEEDS_TWO_COGS}},
    {"PURC_CLAS_WAGACCELERATOR", {NEEDS_COG}},
    {"PURC_CLAS_PORTAL", {"Once it opens, hold it. Narrativium buys new worlds."}},
    {"PURC_CLAS_PORTALAMPL", {NEEDS_COG}},
    {"PURCH_BATOOT", {"Catches the balloons' coins and makes them worth more."}},
    {"PURC_OLDBALLOONSPUMP", {BALLOONS_STAY}},
    {"PURC_OLDHAMMER", {NEEDS_MINE}},
    // The city
    {"PURC_UNFOLDBUILD_HOUSE", {"First the sun unfolds it. Keep the sun turning!"}},
    {"PURC_KNOCKER", {"Saves you tapping the boxes, even while you're away."}},
    {"PURC_UNFOLDEXP_WINDMILL", {DRIVES_HOUSE}},
    {"PURC_UNFOLDEXP_TOWER", {DRIVES_HOUSE}},
    {"PURC_SUNPROPELLER", {SUN_DRIVES_ALL}},
    {"PURC_PLANET", {SUN_DRIVES_ALL}},
    {"PURC_KNOCKERBOOSTER", {NEEDS_COG}},
    // The islands
    {"PURC_THUNDERRECEIVER", {"Needs a thunder cloud nearby."}},
    {"PURC_PLANEFACTORY", {NEEDS_COG, "Its planes find new islands."}},
    {"PURC_ICEPYRAMID", {GOODS_BOOST}},
    {"PURC_ICEHAMMER", {GOODS_BOOST}},
    {"PURC_OILREFINERY", {GOODS_BOOST}},
    {"PURC_OILWELL", {GOODS_BOOST}},
    {"PURC_WHEATFARM", {GOODS_BOOST}},
    {"PURC_WHEATFIELD", {GOODS_BOOST}},
    {"PURC_ISLBRIDGE", {GOODS_BOOST}},
    {"PURC_ISLCABLE", {GOODS_BOOST}},
};

// For PURC_COALMINE this gives the description, a line break, then the need for a cog and the use
// of its coal. An id outside the catalogue leads to the blank kit, which has no advice.
std::string Purchaser::describeForBuyer(int id) {
    std::string all = getExplOfPurchaseLoc(id);
    const std::string_view code = getKit(id).code;
    // This part is made at the time of the call, so it cannot be a fixed sentence in the table. It
    // gets a line of its own before the advice.
    if (code == "PURC_CLAS_INTEREST") all += '\n' + ClassicInterestGenerator::describeInterest();
    const auto advice = ADVICE.find(code);
    if (advice == ADVICE.end()) return all;
    // Added only once advice is found, so a kit without any does not end in an empty line.
    all += '\n';
    // Each sentence is translated alone, so one shared by several kits needs a single translation.
    for (const std::string_view sentence : advice->second) Routines::addSentence(all, say(sentence));
    return all;
}

// Returns an empty text for a kit without advice, and for one whose first sentence is not about
// cogs.
std::string Purchaser::sayWhichCogsItNeeds(int id) {
    const auto advice = ADVICE.find(getKit(id).code);
    if (advice == ADVICE.end()) return "";
    // Every row has at least one sentence, which front() relies on. A need for cogs must come
    // first in its row, as the later sentences are not looked at.
    const std::string_view need = advice->second.front();
    if (need == NEEDS_TWO_COGS) return say(need);
    // A balcony is left out of the answer: PURC_BALLOONPUMP, which needs both, gets the same note
    // as PURC_COALMINE.
    return need == NEEDS_COG || need == NEEDS_COG_AND_BALCONY ? say(NEEDS_COG) : "";
}
