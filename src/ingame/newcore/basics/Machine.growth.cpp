// How a machine grows with the player's money, and what it tells him about itself.
#include "ingame/newcore/basics/Machine.h"
#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/MachineSpecialOffersController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "service/formatting.h"

// The base raises the level first, so the price cache is refreshed for the level that the machine
// has now.
void Machine::upgrade(int levels) {
    ProcessorOfItems::upgrade(levels);
    priceCacher.updateParams(world().money, true);
}

// Refreshes the cache before reading it, because the money may have changed since the last look;
// that is why the method is not const.
bool Machine::hasMoney4NextUpgrade() {
    priceCacher.updateParams(world().money, true);
    return priceCacher.maxNumberOfUpgrades4CurrentMoney > 0;
}

// Gives the number of levels to buy at once, where 0 means that there is nothing to offer. Ten and
// a hundred are all or nothing: with 37 levels affordable, BY_TEN gives 10 and BY_HUNDRED gives 0.
int Machine::getNumOfUpgradesAccording2WorldUpgradingMode() const {
    const int affordable = calcMaxNumberOfUpgrades4Money(world().money);
    switch (world().upgradeButtonsMode) {
        // Counts as one level even without world buttons, since a call from the panel still asks
        // for an upgrade in this mode.
        case World::NO_UPGRADE_BUTTONS:
        case World::BY_ONE: return std::min(affordable, 1);
        case World::BY_TEN: return affordable >= 10 ? 10 : 0;
        case World::BY_HUNDRED: return affordable >= 100 ? 100 : 0;
        case World::BY_ALL: return affordable;
        // A tenth, rounded up so that the button works as soon as one level is affordable: 1 gives
        // 1, 37 gives 4, and 0 stays 0.
        case World::BY_A_TENTH: return (affordable + 9) / 10;
        default: return 0;
    }
}

uint32_t Machine::getPossibleActionFlagsNow(bool isCalledFromPanel) const {
    uint32_t flags = 0;
    const bool areUpgradesShown = isCalledFromPanel || world().upgradeButtonsMode != World::NO_UPGRADE_BUTTONS;
    if (areUpgradesShown && getNumOfUpgradesAccording2WorldUpgradingMode() > 0) flags |= UPGRADE;
    const MachineSpecialOffersController& offers = *world().machSpecController;
    // The rewarded upgrade needs the plain one to be possible already, so it is not offered when
    // no level can be bought.
    if (flags & UPGRADE && offers.isRewUpgradeAvailable4Machine(this) && Messages::canSeeVideo())
        flags |= UPGRADE_WITH_ADS;
    // A new boost is offered only after the last has run out. The exact comparison works because
    // the frame's step sets or clamps the remaining time to 0.
    if (boostTimeLeft == 0) {
        if (offers.isBoostAvailable4Machine(this)) flags |= BOOST;
        if (offers.isRewBoostAvailable4Machine(this) && Messages::canSeeVideo()) flags |= BOOST_WITH_ADS;
    }
    if (!isCalledFromPanel && hasSomething2DefineBeforeItCanWork) flags |= QUICK_SELECT;
    return flags;
}

// ---- texts ---------------------------------------------------------------------------------------------------------

/// A machine that came with the world is named after a kit that contains one.
static int findKit(const Machine& machine) {
    // A bought machine knows its kit from its purchase code; the searches below serve the others.
    if (machine.purchaseCode != 0) return Purchaser::getKitOfPurchase(machine.purchaseCode);
    // A kit that starts with this class is preferred to one that merely holds it somewhere. Among
    // several matches the first in `KITS` wins, so the order there decides the name.
    const auto beginsWithIt = [&](const Kit& kit) {
        return !kit.parts.empty() && !kit.isUpgrade() && kit.parts[0].type.id == machine.objCodeId();
    };
    const auto holdsIt = [&](const Kit& kit) { return !kit.isUpgrade() && kit.holds(machine.myClass); };
    auto kit = std::ranges::find_if(KITS, beginsWithIt);
    if (kit == KITS.end()) kit = std::ranges::find_if(KITS, holdsIt);
    return int(kit - KITS.begin());
}

std::string Machine::getLocalizedName() const { return Purchaser::getNameOfPurchaseLoc(findKit(*this)); }
std::string Machine::getLocalizedExplanation() const { return Purchaser::getExplOfPurchaseLoc(findKit(*this)); }

// From radians per second to turns per minute: an omega of 2 * PI gives 60.
static double toRPM(double omega) { return omega * 60 / (2 * PI); }

/// All digits, as long as they can be read.
static std::string whole(double number) {
    // The limit also keeps the value well within what `llround` can return. 1234567.6 becomes
    // 1234568.
    return std::abs(number) < 1e12 ? std::to_string(std::llround(number)) : Routines::showNumberInAAFormat(number);
}

std::string Machine::buildInfoTextString() const { return say("info"); }

// Compares addresses, not texts, to find the first line, so two equal lines are still separated.
// An empty entry keeps its line break: "a", "" and "b" give a blank line between a and b.
std::string Machine::joinLines(std::initializer_list<std::string_view> lines) {
    std::string text;
    for (const std::string_view& line : lines) text.append(&line == lines.begin() ? "" : "\n").append(line);
    return text;
}

std::string Machine::buildOwnRPMInfo() const {
    // The same product that the frame's step feeds into the damper, so this is the drive's own
    // speed and not the speed reached.
    return say("Own RPM: ") + whole(toRPM(ownOmega * getOmegaCoefFromParams()));
}

std::string Machine::buildCurrentRPMInfo() const {
    return say("Current RPM: ") + whole(toRPM(newOmegaDamper.omega2Self4Informer));
}

std::string Machine::buildUpgradeLevelInfo() const {
    std::string text = say("Level: ") + std::to_string(upgradeLevel);
    // A negative price means that the shop has no upgrade for this machine; the cost is then left
    // out.
    if (const double price = getNextUpgradePrice(); price >= 0) text += "; " + sayAmount("Upgrade cost: ", price);
    return text;
}

std::string Machine::buildOptimalRPMInfo() const {
    if (!optimalOmegaChecker) return "";
    return sayAmount("Optimal RPM: ", std::round(toRPM(optimalOmegaChecker->optimalOmega)));
}

std::string Machine::buildProductionInfo(double perMinute, const std::string& unit) {
    return sayAmount("Production: ", perMinute) + unit;
}

std::string Machine::buildTotalEarningsInfo() const { return sayAmount("Produced total: ", lifetimeEarnings); }

std::string Machine::buildBoostInfo() const {
    // Rounded down, so 59.9 seconds left are shown as 59.
    return boostTimeLeft > 0 ? say("Boost ") + Routines::convertSeconds2TimeString(std::floor(boostTimeLeft)) : "";
}

std::string Machine::buildMintInfo(double coin) const {
    // The views point into temporary strings, which live until this whole expression ends;
    // `joinLines` has copied them by then. The rate uses the unrounded coin: 10 cycles of 2.4 make
    // 24 a minute, though the coin is shown as 2.
    return joinLines({buildUpgradeLevelInfo(), buildOptimalRPMInfo(), sayAmount("Output coin: ", std::round(coin)),
                      buildProductionInfo(getCyclesPerMinute() * coin, say(" CPM")), buildTotalEarningsInfo(),
                      buildBoostInfo()});
}

std::string Machine::buildPumpInfo(double coin, double perMinute) const {
    // `lifetimeEarnings` is shown here as a number of balloons, not as money.
    return joinLines({buildUpgradeLevelInfo(), buildOptimalRPMInfo(),
                      sayAmount("Produced balloon brings coin of ", std::round(coin)),
                      buildProductionInfo(perMinute, say(" BPM")),
                      sayAmount("Total balloons produced: ", lifetimeEarnings), buildBoostInfo()});
}

std::string Machine::buildHammerInfo() const {
    const std::string hits = Routines::showNumberInAAFormat(getCyclesPerMinute());
    // The power includes the coefficient from the parameters, as `outputVal` alone is the value
    // before it.
    const std::string power = Routines::showNumberInAAFormat(outputVal * getOutputCoefFromParams());
    return joinLines({buildUpgradeLevelInfo(), say("Makes _0_ hits per minute with the power of _1_", {hits, power}),
                      buildBoostInfo()});
}
