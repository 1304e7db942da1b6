/*
 * Simulates a person who visits a world, buys, taps, leaves and comes back. play() goes round
 * about once a second: it tries one purchase and works by hand, and time passes through the
 * callback frame_. A purchase runs from the list of wishes_ through choose() to fulfil(); what
 * found no place is remembered in failures or crowdedOutAt_, so that the next round turns to
 * something else. liveDay() measures what a night brings in, and choose() relies on that figure
 * when it decides whether to save.
 */
#include "Player.h"

#include "Wishes.h"
#include "ingame/RewardDesc.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/descendants/machines/shared/BasicNarrativiumMachine.h"
#include "localparams/ConstLibrary.h"
#include "platform/Clock.h"
#include "service/formatting.h"

using Routines::showNumberInAAFormat;

constexpr double HOUR = 3600;
constexpr int TAPS_A_SECOND = 3;  // and as many frames: the world copes with long steps
constexpr double PATIENCE = 300;  // until he looks again for room that he did not find

// Members are initialised in the header's order: world_ and frame_ are ready when Wishes::of()
// gets the half-built player, but cameAt_, and so age(), is not.
Player::Player(World& world, Frame frame)
    : world_(&world), frame_(std::move(frame)), wishes_(Wishes::of(*this)), cameAt_(Clock::seconds()) {}
// Stands here because the unique_ptr can delete Wishes only where that class is complete.
Player::~Player() = default;

// Rounded, since three frames of a third may add up to a little less than a second, and play()
// would then go round once too often.
double Player::age() const { return std::round(Clock::seconds() - cameAt_); }

// ---- his days ------------------------------------------------------------------------------------------------------

void Player::play(double seconds) {
    for (const double end = age() + seconds; age() < end;) {
        if (world_->isSpeedingTime()) stayAway(0);
        noteWorldsWithinReach();
        spendNarrativium();
        // Counts rounds, hence about seconds. A failed attempt resets it too, for buyNext()
        // returns true then.
        waited_ = buyNext() ? 0 : waited_ + 1;
        longestWait = std::max(longestWait, waited_);
        wishes_->work();
        for (int i = 0; i < TAPS_A_SECOND; ++i) {
            frame_(1. / TAPS_A_SECOND);
            wishes_->tapWhatPays();
        }
    }
}

void Player::stayAway(double seconds) {
    frame_(seconds);
    while (world_->isSpeedingTime()) frame_(1. / 60);
}

void Player::liveDay() {
    // Three visits of 600 s and pauses of 13 hours make 13.5 hours, so the night gets the other
    // 10.5, less what catching up took.
    const double end = age() + 24 * HOUR;
    for (double pause : {5 * HOUR, 8 * HOUR}) {
        play(600);
        stayAway(pause);
    }
    play(600);
    const double evening = world_->money;
    stayAway(end - age());
    lastNightsGain_ = world_->money - evening;
}

void Player::spendAll() {
    crowdedOutAt_.clear();
    // Four vain tries in a row, half a second apart, end it.
    for (int idle = 0; idle < 4;) {  // the shop takes a second to hear of what he has built
        idle = buyNext() ? 0 : idle + 1;
        if (idle > 0) frame_(.5);
    }
}

void Player::restart() {
    onNews("restart with " + showNumberInAAFormat(world_->narrativium4NextRun) + " narrativium");
    // Settled from the run that ends, but received in the new one.
    const std::optional<RewardDesc> reward = world_->getReward4Restart();
    world_->doRestart();
    if (reward) world_->receiveReward(*reward);
    failures.clear();
    lastNightsGain_ = 0;
    crowdedOutAt_.clear();
}

// ---- spending ------------------------------------------------------------------------------------------------------

/// When a few more nights would pay for something new, he saves for it, and buys only trifles meanwhile.
const Wish* Player::choose(const std::vector<Wish>& all) const {
    const auto weigh = [this](const Wish& one) {
        return one.price / (bought.contains(one.row) ? one.use : Wishes::NEW);
    };
    const Wish *best = nullptr, *novelty = nullptr;
    for (const Wish& one : all) {
        if (!best || weigh(one) < weigh(*best)) best = &one;
        if (!bought.contains(one.row) && (!novelty || one.price < novelty->price)) novelty = &one;
    }
    // With 1000 in hand and 500 from last night, a novelty up to 4000 is in sight; he then passes
    // over a best wish dearer than 4 and waits.
    const bool isInSight = novelty && novelty->price <= world_->money + 6 * lastNightsGain_;
    return isInSight && best->price > novelty->price / 1000 ? novelty : best;
}

bool Player::buyNext() {
    std::erase_if(crowdedOutAt_, [this](const auto& kit) { return age() - kit.second > PATIENCE; });
    std::vector<Wish> all = wishes_->list();
    std::erase_if(all, [this](const Wish& wish) {
        return wish.at ? !failures.empty() && failures.contains(wish.name()) : crowdedOutAt_.contains(wish.row);
    });
    const Wish* const wish = choose(all);
    if (!wish || wish->price > world_->money) return false;
    const std::string name = wish->name();
    if (wish->fulfil()) {
        if (bought.insert(wish->row).second)
            onNews(std::string(wish->row) + " for " + showNumberInAAFormat(wish->price));
    } else if (wish->at) {
        failures.insert(name);
        onNews("no place for " + name);
    } else {
        crowdedOutAt_[wish->row] = age();
    }
    return true;
}

/// Narrativium lasts for a dozen rewards, which grow with his fortune, so he takes one only once in a long while.
void Player::spendNarrativium() {
    for (auto* machine : wishes_->findKindOf<BasicNarrativiumMachine>()) {
        // Once in 900 rounds is about every quarter of an hour for a machine with a store; an
        // empty one draws no random number.
        if (machine->narrativiumStored() <= 0 || Chance::next() > 1. / 900) continue;
        const RewardDesc reward = world_->buildRandomNarrativiumReward(machine->calcPowerOfNextBoost());
        machine->payForCharge(machine->calcNarrPrice4NextCharge());
        world_->receiveReward(reward);
    }
}

// ---- his diary -----------------------------------------------------------------------------------------------------

void Player::noteWorldsWithinReach() {
    // insert() comes last in the condition, so a world is noted only when he can pay for it, and
    // just once.
    for (const WorldProps& other : ConstLibrary::worldsData)
        if (other.unlockingWorldId == world_->worldTypeId && other.narrUnlockCost > 0 &&
            other.narrUnlockCost <= world_->narrativium4NextRun && worldsWithinReach_.insert(other.idOfWorld).second)
            onNews("he could pay for " + std::string(other.worldName));
}

void Player::report() const {
    onNews("money " + showNumberInAAFormat(world_->money) + ", earned in this run " +
           showNumberInAAFormat(world_->coinsStatsController->totalEarningsThisRound) + ", narrativium " +
           showNumberInAAFormat(world_->narrativium4NextRun) + ", " + std::to_string(world_->objects.size()) +
           " machines, " + std::to_string(world_->explPercController->exploredPercents()) +
           " % explored, longest wait " + std::to_string(toWhole(longestWait)) + " s");
    for (const auto& [kit, age] : crowdedOutAt_) onNews("no room for " + std::string(kit));
}
