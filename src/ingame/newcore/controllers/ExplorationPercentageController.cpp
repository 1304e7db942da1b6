/*
 * Scores a world by ticking off the requirements that the player has met. Each check tests one
 * open requirement against the objects that now stand in the world; a met one leaves the open list
 * and adds its points to the score. Only when that score reaches the best one in the account is it
 * stored there and the total sent to the leaderboards. Requirements have to be registered first,
 * as an empty list ends the check at once.
 */
#include "ingame/newcore/controllers/ExplorationPercentageController.h"

#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/MiscSaveData.h"
#include "ingame/newcore/basics/ObjectList.h"
#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "localparams/ConstLibrary.h"
#include "managers/GameService.h"
#include "managers/PlayersAccount.h"

static constexpr double POINTS = 10;  // for each requirement

// A world without properties, or with a maximum of 0 or less, counts from 100: three requirements
// met are then 30 percent.
static double maxScoreOf(int worldId) {
    const WorldProps* props = ConstLibrary::findWorldsPropsObjectByWorldId(worldId);
    return props && props->worldMaxExplorationValue > 0 ? props->worldMaxExplorationValue : 100;
}

ExplorationPercentageController::ExplorationPercentageController(const World& world)
    : world_(world), maxScore_(maxScoreOf(world.worldTypeId)) {}

void ExplorationPercentageController::registerExplorationRequirements(std::vector<ExplorationRequirement> all) {
    open_ = std::move(all);
}

double ExplorationPercentageController::pointsLeft() const { return POINTS * double(open_.size()); }
int ExplorationPercentageController::exploredPercents() const { return toWhole(std::round(100 * exploredShare())); }

void ExplorationPercentageController::checkExplorationPercentage() {
    if (open_.empty()) return;
    next_ %= open_.size();
    if (!isMet(open_[next_])) return void(++next_);
    // The index stays put, since the following requirement slides into this place; the modulo
    // above wraps it when the last one was erased.
    open_.erase(open_.begin() + ptrdiff_t(next_));
    score_ += POINTS;
    MiscSaveData& progress = *PlayersAccount::account->miscSaveData;
    // After a load the score climbs from 0 again, so a better result from before stays until it is
    // matched.
    if (score_ < progress.getWorldExplorationValueInCurrentGame(world_.worldTypeId)) return;
    progress.setWorldExplorationValueInCurrentGame(world_.worldTypeId, score_);
    sendTotalExploration2Leaderboards();
}

void ExplorationPercentageController::sendTotalExploration2Leaderboards() {
    if (!GameService::current().isAvailable()) return;
    GameService::current().submitLeaderboardsScore(GameService::EXPLORATION,
                                                   PlayersAccount::account->miscSaveData->getTotalExplorationValue());
}

bool ExplorationPercentageController::isMet(const ExplorationRequirement& requirement) const {
    const auto& [type, matches, kit, params, check, level] = requirement;
    if (!type) return false;  // no such class is registered
    // An object counts only if it is exactly of this class, can't be rolled back and passes each
    // condition that is set.
    int found = 0;
    const AnyObjectList& list = world_.factory->listOf(type);
    for (int i = 0; i < list.size() && found < matches; ++i) {
        const BasicGameObject* object = list.any(i);
        found += object->myClass == type && !object->canBRolledBack &&
                 (!kit || Purchaser::getKitOfPurchase(object->purchaseCode) == *kit) &&
                 (params.empty() || object->hasActualParams(params)) && (!level || object->upgradeLevel == *level) &&
                 (!check || check(*as<const ProcessorOfItems>(object)));
    }
    return found >= matches;
}
