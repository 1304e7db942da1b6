/*
 * Keeps the player's counters and turns them into achievements. The public receive methods and the
 * world reports end in the private receive, which updates a counter, checks the achievements that
 * depend on it and passes the value on to the aggregated codes. An achievement is awarded once,
 * and is then logged, sent to the game service and handed to onAwarded. Saving and loading go by
 * position, so both must walk through the same cells in the same order.
 */
#include "globals/controllers/PlayerRankController.h"

#include "managers/Assets.h"
#include "managers/EnhanceWrapper.h"
#include "managers/GameService.h"
#include "service/SavedNumbers.h"

static std::string textCodeOf(const Achievement& achievement) {
    std::string code = "TXID_";
    // Capitals are needed, as Translator ends a code at the first small letter.
    for (const char letter : achievement.props->id) code += char(std::toupper(letter));
    return code;
}

std::string Achievement::name() const { return textCodeOf(*this) + "_NAME"; }
std::string Achievement::description() const { return textCodeOf(*this) + "_DESC"; }

Texture* Achievement::medal() const {
    const Textures& medals = Assets::TXS_ACHSYMBOLS100;
    // The row in the table of all games, not the place in this game's achData. Without a picture
    // for it the result is null.
    const size_t row = size_t(props - WorldsController::achData.data());
    return row < medals.size() ? medals[row].get() : nullptr;
}

PlayerRankController::PlayerRankController(int gameId) {
    // Keeps the order of the table, which is what the saved rows rely on.
    for (const std::string_view code : WorldsController::statsData) statsData.push_back({code});
    for (const WorldsController::AchievementProps& props : WorldsController::achData)
        if (std::ranges::count(props.gamesIds, gameId) > 0) achData.push_back({&props});
}

// ---- counting --------------------------------------------------------------------------------------------------------

void PlayerRankController::receiveStatisticsIncrement(std::string_view code, double value) {
    receive(code, value, Change::Increment);
}

void PlayerRankController::receiveStatisticsEvent(std::string_view code, double value) {
    receive(code, value, Change::Event);
}

void PlayerRankController::receiveStatisticsAggregation(std::string_view code, double value, const void* sender) {
    Statistic* const statistic = find(code);
    if (!statistic) return;
    // A sender that reports 20 and then 35 adds 15. A fall adds nothing but becomes the new
    // starting point.
    const double growth = value - std::exchange(statistic->lastOfSender, value);
    // The exchange stands first so that a new sender is remembered even when the value hasn't
    // grown.
    if (std::exchange(statistic->sender, sender) == sender && growth > 0) receiveStatisticsIncrement(code, growth);
}

void PlayerRankController::receiveWorldReport(int idOfWorld, double money, int exploredPercents, const void* sender) {
    for (const WorldsController::WorldStatistics& codes : WorldsController::worldsStatistics) {
        if (codes.idOfWorld != idOfWorld) continue;
        if (codes.isMoneySummed)
            receiveStatisticsAggregation(codes.money, money, sender);
        else
            receiveStatisticsEvent(codes.money, money);
        receiveStatisticsEvent(codes.explored, exploredPercents);
    }
}

void PlayerRankController::receive(std::string_view code, double value, Change change) {
    // An infinite or NaN value would spoil the total for good, as no later addition could repair
    // it.
    if (!std::isfinite(value)) return;
    if (Statistic* const statistic = find(code)) {
        statistic->lastval = value;
        // An increment is judged by its new total: 8 and 3 more reach a goal of 10. An event is
        // judged by its own value and leaves the total alone.
        checkAchievements(code, change == Change::Increment ? statistic->totalval += value : value);
    }
    // Done for codes without a counter too, as purchases are known only through their aggregators.
    for (const auto& [from, to, factor] : WorldsController::eventAggregators)
        if (from == code) receive(to, value * factor, change);
}

PlayerRankController::Statistic* PlayerRankController::find(std::string_view code) {
    const auto found = std::ranges::find(statsData, code, &Statistic::code);
    return found == statsData.end() ? nullptr : &*found;
}

// ---- achieving -------------------------------------------------------------------------------------------------------

void PlayerRankController::checkAchievements(std::string_view code, double reached) {
    for (Achievement& achievement : achData) {
        const auto& [id, statsCode, goal, games] = *achievement.props;
        if (achievement.isAwarded || statsCode != code) continue;
        // The lower bound is the progress so far, so a smaller value takes nothing back. It must
        // not exceed the goal, which loadFromAr sees to.
        achievement.currentUnlockSteps = std::clamp(reached, achievement.currentUnlockSteps, goal);
        if (achievement.currentUnlockSteps < goal) continue;
        // Set before anyone is told, so that a listener that reports statistics can't cause a
        // second award.
        achievement.isAwarded = true;
        EnhanceWrapper::logEventObject("achievement", {{"id", std::string(id)}});
        GameService::current().reportAchievement(id, 1);
        if (onAwarded) onAwarded(achievement);
    }
}

void PlayerRankController::syncWithGameService() const {
    // Sends a share: 50 of 100 steps become 0.5, and an awarded one has its full steps and gives
    // 1.
    for (const auto& [props, steps, isAwarded] : achData)
        if (steps > 0) GameService::current().reportAchievement(props->id, steps / props->fullUnlockSteps);
}

// ---- saving ----------------------------------------------------------------------------------------------------------

void PlayerRankController::save2Ar(SaveWriter& to) const {
    // Each zero written here and in the rows below has its skip in loadFromAr; changing one side
    // alone would shift all that follows.
    for (int reserved = 0; reserved < 4; ++reserved) to.write(0);
    to.write(double(statsData.size()));
    for (const Statistic& statistic : statsData)
        for (double cell : {statistic.totalval, statistic.lastval, 0., 0.}) to.write(cell);
    to.write(double(achData.size()));
    for (const Achievement& achievement : achData)
        for (double cell : {0., achievement.currentUnlockSteps, double(achievement.isAwarded), 0., 0.}) to.write(cell);
}

// A newer build may have saved more rows: those that this one doesn't know are skipped.
void PlayerRankController::loadFromAr(SaveReader& from) {
    from.skip(4);
    const size_t numStatistics = size_t(from.count(4));
    for (size_t i = 0; i < numStatistics; ++i) {
        const double total = from.number(), last = from.number();
        from.skip(2);
        // The row has been read in full by now, so the reader stands at the next one even if this
        // one is dropped.
        if (i < statsData.size()) statsData[i].totalval = std::max(total, 0.), statsData[i].lastval = last;
    }
    const size_t numAchievements = size_t(from.count(5));
    for (size_t i = 0; i < numAchievements; ++i) {
        from.skip(1);
        const double steps = from.number();
        const bool isAwarded = from.flag();
        from.skip(2);
        if (i >= achData.size()) continue;
        const double goal = achData[i].props->fullUnlockSteps;
        // An awarded one gets the present goal as its progress, whatever number was saved. Loading
        // tells no listener.
        achData[i].currentUnlockSteps = isAwarded ? goal : std::clamp(steps, 0., goal);
        achData[i].isAwarded = isAwarded;
    }
}
