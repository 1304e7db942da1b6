/*
 * Compares the numbers an upgrade window promises with those in the machine's own info text. A
 * table gives, for a machine's class name, the words that precede each number on the card, in the
 * order of getUpgradedParams. The test plays a series of saves, takes every machine that has
 * upgraded parameters, and looks up each value at the machine's present level behind its words.
 * Names met on the way are collected, and their count is finally held against the table, so a new
 * machine needs a row here and a row needs a save in which its machine occurs.
 */
#include "PlayedGame.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/service/UpgradedParam.h"
#include "service/formatting.h"

namespace {
/// For each machine, the words before those numbers on its card that its upgrade window raises, in the window's order. An
/// empty one stands for what the card does not tell.
const std::map<std::string_view, std::vector<std::string_view>> ON_CARD{
    // Gyrelore
    {"ClassicMoneyMachine", {"Output coin: "}},
    {"ClassicTrackUpgrader", {""}},
    {"ClassicOldStyleEngine", {"Own RPM: "}},
    {"ClassicMine", {"", ""}},
    {"ClassicWagon", {"", ""}},
    {"ClassicBeaconFueler", {""}},
    {"ClassicCoinStomper", {""}},
    {"CoinsBatoot", {""}},
    {"OldMoneyMachine", {"Output coin: "}},
    {"OldEngine", {"Own RPM: "}},
    {"OldBalloonPump", {"Produced balloon brings coin of "}},
    {"OldMine", {""}},
    {"OldWagon", {""}},
    {"OldHammer", {"with the power of "}},
    {"UnfoldingBasicHouse", {"Output coin: "}},
    {"UnfoldingExpansionMoneyHouse", {"Output coin: "}},
    {"MechanicalPlanet", {""}},
    {"MoneyChestKnocker", {"", ""}},
    {"Bellows", {""}},
    {"BigSunPropeller", {""}},
    {"TaxCollector", {""}},
    {"IslandBank", {""}},
    {"OrnivanPlaneFactory", {""}},
    {"CableWayBetweenIslands", {""}},
    {"BridgeBetweenIslands", {""}},
    {"IslandWindmill", {""}},
    {"ThunderCloud", {""}},
    {"ThunderReceiver", {""}},
    {"OilWell", {"Output: x"}},
    {"OilRefinery", {"Output: x"}},
    {"WheatFarm", {"Output: x"}},
    {"WheatField", {"Output: x"}},
    {"IcePyramid", {"Output: x"}},
    {"IceHammer", {"Output: x"}},
    // Rivetmark
    {"ProducerOfCoin", {"Output coin: "}},
    {"ReceiverOfCoins", {""}},
    {"WindupClockworkEngine", {"", "Own RPM: ", ""}},
    {"CoinStomper", {"Increases coin by ", ""}},
    {"BigMagnifyingGlass", {"Increases coin by ", ""}},
    {"BalloonPumper", {"Produced balloon brings coin of "}},
    {"UndergroundSearcher", {""}},
    {"FlyingWinder", {""}},
    {"SimpleSteamEngine", {"Own RPM: ", "Coal consumption: "}},
    {"ElectricEnergyGenerator", {"Own RPM: "}},
    // Deepwick
    {"AirCollector", {"Produces "}},
    {"HittingHammer", {"", "with the power of "}},
    {"SmallClockworkEngine", {"Own RPM: "}},
    {"ScoutCrab", {"Exploration points production: ", ""}},
    {"Drill", {"Output coin: "}},
    {"OctopusMechanic", {"Own RPM: ", "Tentacles: "}},
    {"WhaleAttractor", {""}},
    {"SquirrellWheel", {"Squirrels inside: ", "Oxygen consumption per minute: ", "Own RPM: "}},
    {"WaterFilter", {"Output coin: "}},
};

/// Cards round some numbers more than the window does, and know no speed of an engine that rests.
bool tells(const std::string& card, std::string_view words, double number) {
    // Only the first occurrence is examined, so the words in the table must be distinctive enough
    // not to turn up earlier on the card.
    const size_t at = card.find(words);
    if (at == std::string::npos) return false;
    // The number runs to the next space, semicolon or line break: "Own RPM: 12;" yields "12". If
    // none follows, end is npos and substr simply takes the rest of the card.
    const size_t begin = at + words.size(), end = card.find_first_of(" ;\n", begin);
    const std::string told = card.substr(begin, end - begin);
    // A told 0 passes whatever the number is, which covers engines at rest. Otherwise one of four
    // spellings must match exactly; 12.6, for instance, is accepted as "13" through llround.
    return told == "0" || told == Routines::showNumberInAAFormat(number) ||
           told == Routines::showNumberInAAFormat(std::round(number)) ||
           told == Routines::showNumberInSmallFormat(number) || told == std::to_string(std::llround(number));
}
}  // namespace

TEST_F(PlayedGame, anUpgradeWindowTellsWhatTheMachinesCardTells) {
    // Holds views rather than copies, and later inserts compare against earlier names, so the
    // class names must outlive the game they were read in.
    std::set<std::string_view> seen;
    for (const auto& [edition, save] : {std::pair("edition 4", "workshop"),
                                        {"edition 4", "earliest"},
                                        {"edition 4", "city"},
                                        {"edition 4", "islands"},
                                        {"edition 1", "assembly"},
                                        {"edition 2", "underwater"}}) {
        play({edition, "start", std::string("load saves/") + save, "wait 1"});
        for (Machine* machine : world().objects) {
            const std::vector<const UpgradedParam*> params = machine->getUpgradedParams();
            // Machines with nothing to upgrade need no row in the table and do not count as seen.
            if (params.empty()) continue;
            const std::string_view name = machine->myClass->name;
            const std::string card = machine->buildInfoTextString();
            // Stops the test at a machine without a row, or with a row of another length, because
            // the loop below uses one index for both lists. contains comes first, as at would
            // throw for an unknown name.
            ASSERT_TRUE(ON_CARD.contains(name) && ON_CARD.at(name).size() == params.size()) << name << '\n' << card;
            seen.insert(name);
            for (size_t i = 0; i < params.size(); ++i) {
                const std::string_view words = ON_CARD.at(name)[i];
                const double promised = params[i]->getViewedValue4Level(machine->upgradeLevel);
                // An empty entry keeps the row's length right but is not looked up. A mismatch is
                // only recorded, so the remaining machines are still compared.
                EXPECT_TRUE(words.empty() || tells(card, words, promised)) << name << ": " << promised << '\n' << card;
            }
        }
        play({"quit"});
    }
    // Only names found in the table get into seen, so equal sizes mean that every row was met in
    // at least one save.
    EXPECT_EQ(ON_CARD.size(), seen.size());
}
