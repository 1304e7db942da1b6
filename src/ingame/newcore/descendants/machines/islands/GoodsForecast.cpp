/*
 * Copies the islands with their towers, trades and ways into a small model and iterates it until
 * boosts and goods nearly agree. Each question changes a copy of that model, settles it and
 * divides the income by that of the unchanged one. Answers about a new way, tower or trade are
 * remembered, while those about levels are worked out each time. The model does not follow later
 * building, so a changed sky needs a new forecast.
 */
#include "ingame/newcore/descendants/machines/islands/GoodsForecast.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/descendants/machines/islands/IslandBank.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"

GoodsForecast::GoodsForecast(const MainFactory& sky) : bank_(sky.find<IslandBank>()) {
    // All islands are listed before any links are read, because a way may lead to one further down
    // the list and findIndex must find it.
    for (const FloatingIsland* island : sky.findAll<FloatingIsland>()) islands_.push_back({island});
    for (Isle& isle : islands_) {
        for (const Connection* link : isle.island->incomingConnections())
            if (const auto* tower = as<RimTower>(link->obFrom)) isle.standingTowers.push_back(tower);
        for (const Connection* link : isle.island->outgoingConnections()) {
            if (const auto* trade = as<GoodsProducer4Island>(link->obTo))
                isle.trades[findPlace(*link->obFromPin())] = {.kind = trade->myClass, .standing = trade};
            const auto* way = as<GoodsTransferrerBetweenIslands>(link->obTo);
            // Takes the same ways as the island does when it sends goods, and those need a known
            // far end as well.
            if (const FloatingIsland* to =
                    way && !way->hasSomething2DefineBeforeItCanWork ? way->findIslandTo() : nullptr)
                isle.ways.push_back({.to = findIndex(*to), .standing = way});
        }
    }
    readLevels(islands_);
    // Without a bank or an island income_ stays 1 and settle returns 1, so the growth comes out as
    // 1.
    if (!bank_ || islands_.empty()) return;
    const double boost = islands_[0].island->cachedOutBoost;
    // Solves the speed formula at the end of settle for the engines. With a speed of 10, a boost
    // of 2 and towers of 2 it gives (10 - 4) / 2 = 3, and settle gets back 3 * 2 + 4 = 10. This
    // must come before income_, which depends on it.
    engines_ = std::max(0., (bank_->optimalOmegaChecker->adjustedOmega - islands_[0].findSpeed(boost)) / boost);
    income_ = settle(islands_);
}

// Refreshes the numbers of standing machines. Imagined trades and ways have no machine behind them
// and keep the numbers they were given.
void GoodsForecast::readLevels(std::vector<Isle>& islands) {
    for (Isle& isle : islands) {
        isle.towers = 0;
        for (const Ref<const RimTower>& tower : isle.standingTowers) isle.towers += tower->findDrive();
        for (Trade& trade : isle.trades)
            if (trade.standing) {
                trade.output = trade.standing->getOwnOutput();
                trade.boost4Neighbour = trade.standing->getBoostCoef4Neighbour();
            }
        for (Way& way : isle.ways) way.output = way.standing->getOutputCoefFromParams();
    }
}

// The island must be in the list; for one that is not, the result is the list's size, which is no
// valid index.
size_t GoodsForecast::findIndex(const FloatingIsland& island) const {
    const auto isIt = [&island](const Isle& one) { return one.island == &island; };
    return size_t(std::ranges::find_if(islands_, isIt) - islands_.begin());
}

/// From left to right.
size_t GoodsForecast::findPlace(const ConnectorPin& seat) { return seat.rel().x < 0 ? 0 : seat.rel().x > 0 ? 2 : 1; }

double GoodsForecast::Isle::sumTrades() const {
    double sum = 0;
    for (size_t i = 0; i < NUM_TRADES; ++i) {
        double output = trades[i].output;
        // For the first place i - 1 wraps round to a huge number, which the bounds check below
        // rejects. Free places neither boost nor add, as their output is 0.
        for (const size_t next : {i - 1, i + 1})
            if (next < NUM_TRADES && trades[next].kind)
                output *=
                    GoodsProducer4Island::getVariety(trades[i].kind, trades[next].kind) * trades[next].boost4Neighbour;
        sum += output;
    }
    return sum;
}

/// Boosts make goods, and goods boosts, but ever less: a few rounds bring them close to where they end.
double GoodsForecast::settle(const std::vector<Isle>& islands) const {
    constexpr int ROUNDS = 12;
    std::vector<double> boosts, trades;
    std::vector<std::array<double, 3>> received;
    for (const Isle& isle : islands) {
        boosts.push_back(isle.island->cachedOutBoost);
        trades.push_back(isle.sumTrades());
    }
    for (int round = 0; round < ROUNDS; ++round) {
        // All deliveries of a round are summed from the old boosts before any boost is renewed, so
        // the order of the islands does not matter.
        received.assign(islands.size(), {});
        for (size_t i = 0; i < islands.size(); ++i) {
            // The island yields one unit per radian and the trades theirs times the boost: with a
            // boost of 2, towers of 1 and trades of 3 that is 3 * (1 + 6) = 21 a second.
            const double made = islands[i].findSpeed(boosts[i]) * (1 + trades[i] * boosts[i]);
            for (const Way& way : islands[i].ways)
                received[way.to][islands[i].island->environmentType] +=
                    made * way.output / std::sqrt(islands[i].ways.size());
        }
        for (size_t i = 0; i < islands.size(); ++i) {
            boosts[i] = 1;
            for (const double eachSecond : received[i]) boosts[i] *= FloatingIsland::findLastingBoost(eachSecond);
        }
    }
    if (!bank_ || islands.empty()) return 1;
    // Income is read from the bank's island alone; the others matter through the goods that reach
    // it.
    const double speed = engines_ * boosts[0] + islands[0].findSpeed(boosts[0]);
    return bank_->optimalOmegaChecker->bend(speed) * boosts[0] * boosts[0] * bank_->getUpgradedParams()[0]->value();
}

double GoodsForecast::findGrowthWithWay(const FloatingIsland& from, const FloatingIsland& to) const {
    // The new way also thins out those already there: going from one to two, each carries about
    // .71 of what it did.
    return findGrowth({&from, &to}, [&](Isle& isle) { isle.ways.push_back({findIndex(to)}); });
}

double GoodsForecast::findGrowthWithTower(const FloatingIsland& island, double omega) const {
    return findGrowth({&island, nullptr, omega}, [=](Isle& isle) { isle.towers += omega; });
}

double GoodsForecast::findGrowthWithTrade(const ConnectorPin& seat, const ObjectClass* trade) const {
    constexpr double NEW_ONES_BOOST = 2;
    const size_t place = findPlace(seat);
    // The seat's host must be a FloatingIsland, as the cast does not check it. A trade already in
    // that place is replaced in the copy.
    return findGrowth({static_cast<const FloatingIsland*>(seat.host), trade, double(place)}, [=](Isle& isle) {
        isle.trades[place] = {trade, 1, NEW_ONES_BOOST};
    });
}

/// The machines themselves tell what they would do: for that moment they have the levels.
double GoodsForecast::findGrowthWithLevels(const std::vector<std::pair<Machine*, int>>& levels) const {
    std::vector<Isle> then = islands_;
    // This raises the levels of the real machines, so nothing may leave the function before they
    // are lowered again. A machine listed twice gets both raises and loses both.
    for (const auto& [machine, more] : levels) machine->upgradeLevel += more;
    readLevels(then);
    // Has to run while the levels are still raised, since settle reads the bank's upgraded value
    // directly from the bank.
    const double income = settle(then);
    for (const auto& [machine, more] : levels) machine->upgradeLevel -= more;
    return income / income_;
}
