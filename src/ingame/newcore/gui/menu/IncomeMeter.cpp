#include "ingame/newcore/gui/menu/IncomeMeter.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>
#include <span>
#include <vector>

static constexpr size_t FEW = 3;
static constexpr double LONG_ENOUGH = 600;  // seconds that tell of the income

void IncomeMeter::countEarning(double amount, double moment) {
    if (isAllToCome()) earnings_.clear();
    // What comes within a second is one earning.
    const size_t known = earnings_.size();
    if (known > 1 && moment - earnings_[known - 2].moment < 1)
        earnings_.back() = {earnings_.back().amount + amount, moment};
    else
        earnings_.push_back({amount, moment});
}

/// What comes but a few times tells little of the income: a balloon may bring what it has gathered in a night. The few
/// largest earnings count no more than the next one.
void IncomeMeter::learnMostThatCounts() {
    if (earnings_.size() <= FEW) return;
    std::vector<double> amounts;
    for (const Earned& one : earnings_) amounts.push_back(one.amount);
    std::ranges::nth_element(amounts, amounts.begin() + FEW, std::greater());
    mostThatCounts_ = std::max(mostThatCounts_.value_or(0), amounts[FEW]);
}

std::optional<double> IncomeMeter::measure(double moment) {
    constexpr double LEAST_SPAN = 8, LONGEST_LULL = 60, FIRST_LULL = 15;  // seconds
    if (earnings_.empty()) return {};
    while (earnings_.size() > 2 && moment - earnings_[1].moment > LONG_ENOUGH) earnings_.pop_front();
    learnMostThatCounts();
    if (const std::optional<double> change = findChange(moment)) {
        std::erase_if(earnings_, [change](const Earned& one) { return one.moment < *change; });
        if (earnings_.empty()) earnings_.push_back({0, *change});
    }
    const double last = earnings_.back().moment, span = last - earnings_.front().moment;
    if (moment - last > (isAllToCome() ? FIRST_LULL : std::max(LONGEST_LULL, span))) return 0;
    if (span < (earnings_.size() > FEW ? LEAST_SPAN : LONGEST_LULL)) return {};
    double sum = 0;
    for (size_t i = 1; i < earnings_.size(); ++i) sum += findCounted(earnings_[i]);
    return sum / span;
}

namespace {
struct Part {
    double mean, scatter = 0;
};

Part describe(std::span<const double> steps) {
    Part part{std::accumulate(steps.begin(), steps.end(), 0.) / double(steps.size())};
    for (double step : steps) part.scatter += (step - part.mean) * (step - part.mean);
    return part;
}
}  // namespace

/// The moment since which clearly more or less comes than before. It accounts for much of the ups and downs.
std::optional<double> IncomeMeter::findChange(double moment) const {
    constexpr double STEP = 10;           // seconds
    constexpr size_t RISE = 2, FALL = 6;  // steps that it must have lasted; a player who shops turns no wheel
    constexpr double LEAST_SHARE = .1, CLEAR = 20;
    // The world's clock may go back, or leap far ahead.
    const double span = std::clamp(moment - earnings_.front().moment, 0., LONG_ENOUGH);
    std::vector<double> steps(size_t(span / STEP));  // the latest one first
    for (size_t i = 1; i < earnings_.size(); ++i)
        if (const auto age = size_t((moment - earnings_[i].moment) / STEP); age < steps.size())
            steps[age] += findCounted(earnings_[i]);

    const std::span<const double> all = steps;
    if (all.size() < 2 * RISE) return {};
    // The fewer steps there are, the more a change has to explain.
    double leastScatter = describe(all).scatter / (1 + CLEAR / double(all.size() - 2));
    std::optional<double> change;
    for (size_t since = RISE; since + RISE <= all.size(); ++since) {
        const Part now = describe(all.first(since)), before = describe(all.subspan(since));
        const bool isLull = now.mean < before.mean && since < FALL;
        const bool isSlight = std::abs(now.mean - before.mean) <= LEAST_SHARE * std::max(now.mean, before.mean);
        const double scatter = now.scatter + before.scatter;
        if (isLull || isSlight || scatter >= leastScatter) continue;
        leastScatter = scatter;
        change = moment - double(since) * STEP;
    }
    return change;
}
