#pragma once

#include "ingame/newcore/descendants/machines/islands/GoodsProducer4Island.h"
#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"
#include "ingame/newcore/descendants/machines/islands/rimTowers.h"

/// What the bank will earn once all goods have settled: as the sky stands, or with something new in it.
class GoodsForecast {
public:
    explicit GoodsForecast(const MainFactory& sky);

    // How many times as much it would be
    double findGrowthWithWay(const FloatingIsland& from, const FloatingIsland& to) const;
    double findGrowthWithTower(const FloatingIsland& island, double omega) const;
    double findGrowthWithTrade(const ConnectorPin& seat, const ObjectClass* trade) const;
    double findGrowthWithLevels(const std::vector<std::pair<Machine*, int>>& levels) const;

private:
    static constexpr size_t NUM_TRADES = 3;
    struct Trade {
        const ObjectClass* kind = nullptr;  // none: the place is free
        double output = 0, boost4Neighbour = 1;
        Ref<const GoodsProducer4Island> standing = nullptr;
    };
    struct Way {
        size_t to;
        double output = 1;
        Ref<const GoodsTransferrerBetweenIslands> standing = nullptr;
    };
    struct Isle {
        Ref<const FloatingIsland> island;
        std::vector<Ref<const RimTower>> standingTowers = {};
        double towers = 0;  // radians a second that they add to what its boost makes of its own one
        std::array<Trade, NUM_TRADES> trades = {};
        std::vector<Way> ways = {};

        double findSpeed(double boost) const { return boost + towers; }
        double sumTrades() const;
    };

    static size_t findPlace(const ConnectorPin& seat);
    size_t findIndex(const FloatingIsland& island) const;
    static void readLevels(std::vector<Isle>& islands);
    double settle(const std::vector<Isle>& islands) const;

    /// What is new on an island: a way to another one, a trade on one of its places, or so much drive.
    struct Novelty {
        const FloatingIsland* on;
        const void* what = nullptr;
        double number = 0;
        auto operator<=>(const Novelty&) const = default;
    };
    template <class Change>
    double findGrowth(const Novelty& one, const Change& change) const {
        const auto [growth, isNew] = known_.try_emplace(one);
        if (!isNew) return growth->second;
        std::vector<Isle> changed = islands_;
        change(changed[findIndex(*one.on)]);
        return growth->second = settle(changed) / income_;
    }

    std::vector<Isle> islands_;  // the bank's is the first
    Ref<const Machine> bank_;
    double engines_ = 0;  // what they add to the bank's speed, without its island's boost
    double income_ = 1;
    mutable std::map<Novelty, double> known_;  // as the same is asked for many points of a rim
};
