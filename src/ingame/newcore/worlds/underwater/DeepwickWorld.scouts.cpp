// Where the scouts go, and what they find there.
#include "ingame/newcore/worlds/underwater/DeepwickWorld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/underwater/AirCollector.h"
#include "ingame/newcore/descendants/machines/underwater/AtlantisCrystal.h"
#include "ingame/newcore/descendants/machines/underwater/FoundLootbox.h"
#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutCrab.h"
#include "ingame/newcore/descendants/machines/underwater/ScoutSub.h"
#include "ingame/newcore/visuals/gauges/ScoutProgressInformer.h"
#include "service/chance.h"
#include "service/display.h"

void DeepwickWorld::hookScouts() {
    // A crab first walks to the edge on its own half of the world; one exactly in the middle goes
    // right.
    callBacksCreations4Machines.add<ScoutCrab>(
        [this](ScoutCrab* crab) { crab->walkTo(getScoutingGoal(crab->x() < maxShownRect.center().x ? -1 : 1)); });
    callBacksCreations4Machines.add<ScoutSub>([this](ScoutSub* sub) { sendExploring(*sub, sub->getHeading()); });
    callBacksCompletions4Machines.add<ScoutCrab>([this](ScoutCrab* crab) { storeScoutResult(*crab); });
    callBacksCompletions4Machines.add<ScoutSub>([this](ScoutSub* sub) { storeScoutResult(*sub); });
    // A found chest sends its caravan to the base as soon as it is created.
    callBacksCreations4Machines.add<FoundLootbox>([this](const Machine* chest) {
        if (const Machine* base = factory->find<AirCollector>()) sendCaravan(chest, base->getMovedItemCoords(1));
    });
}

// ---- their ways ----------------------------------------------------------------------------------------------------

double DeepwickWorld::getScoutingGoal(int heading) const {
    // The goal lies 200 beyond the edge and is worked out anew for each trip, so it moves outwards
    // as the world widens.
    return heading < 0 ? maxShownRect.left - 200 : maxShownRect.right + 200;
}

void DeepwickWorld::sendExploring(ScoutSub& sub, int heading) {
    // The larger of the two tops is the lower one, so a sub goes neither above the surface nor
    // above the shown world. With a top of -400 and the surface at -3000, depths run from -400 to
    // the bed.
    const double depth = Routines::randomNumberFromToIncl(std::max<double>(maxShownRect.top, waterLvl), bedLvl);
    sub.swimTo({getScoutingGoal(heading), depth});
    sub.isExploring = true;
}

void DeepwickWorld::storeScoutResult(ScoutSub& sub) {
    // Subs take turns between two legs, told apart by isExploring. Reaching the goal brings a
    // report and the way back to the start; arriving there sends the sub out again, against the
    // heading it came home with.
    if (!sub.isExploring) return sendExploring(sub, -sub.getHeading());
    reportToSentry(sub.getHeading(), sub.outputVal * sub.getOutputCoefFromParams());
    sub.swimTo(sub.start());
    sub.isExploring = false;
}

void DeepwickWorld::storeScoutResult(ScoutCrab& crab) {
    // A crab has no way home: it reports at one edge and then walks to the opposite one.
    reportToSentry(crab.getHeading(), crab.outputVal * crab.getOutputCoefFromParams());
    crab.walkTo(getScoutingGoal(-crab.getHeading()));
}

// ---- their finds ---------------------------------------------------------------------------------------------------

void DeepwickWorld::reportToSentry(int heading, double points) {
    SentryProgress& sentry = sentryProgresses[heading < 0 ? SentryProgress::LEFT : SentryProgress::RIGHT];
    // Points that would make the sum infinite or undefined are dropped, so the store stays finite.
    // One large report may fill the sentry several times over, and the loop ends only once
    // complete() leaves it less than full.
    if (std::isfinite(sentry.storedPoints + points)) sentry.storedPoints += points;
    while (sentry.isFull()) handleParamSentryCompletion(sentry);
    showSentries();
}

void DeepwickWorld::handleParamSentryCompletion(SentryProgress& sentry) {
    // The values index both STRIPS and weights, so all three must keep the same order.
    enum Find { NOTHING, TREASURE, VOLCANO, CRYSTAL };
    static constexpr double STRIPS[] = {60, 150, 600, 300};
    // Unless something is favoured, the weights add up to 1.58: about 63 percent nothing, 25
    // treasure, 9 volcano and 2 crystal.
    double weights[] = {1, .4, .15, .03};

    // What is overdue is all but certain: another volcano or crystal each time the run has doubled its age.
    const auto doublings = [this](double seconds) {
        // For 1,800 seconds this gives 1 after 1,800, 2 after 5,400 and 3 after 12,600.
        return std::floor(std::log2(1 + getCorrespondingIngameTime() / seconds));
    };
    const int volcanoes = calcObjectsOfType<OxygenVolcano>();
    // With nothing ruled out, a single favourite of 100 outweighs the other finds, which together
    // stay below 1. Two favourites share the chance about evenly.
    const auto favour = [&weights](Find find) { weights[NOTHING] = 0, weights[find] = 100; };
    if (getWidthInScreens() == 1) favour(TREASURE);
    // The run starts with one volcano, so a second falls due after half an hour, while the first
    // crystal is due after ten hours.
    if (volcanoes < 1 + doublings(1'800)) favour(VOLCANO);
    if (calcObjectsOfType<AtlantisCrystal>() < doublings(36'000)) favour(CRYSTAL);

    const int find = Routines::findCellOfWeightedArray(weights);
    const double half = STRIPS[find] / 2;
    // The find stands in the middle of the strip that is about to be added. With the left edge at
    // -500, a volcano and its strip of 600 give x = -800. The edge must therefore not move until
    // the find is placed.
    const int x = toWhole(sentry.side == SentryProgress::LEFT ? maxShownRect.left - half : maxShownRect.right + half);
    if (find == TREASURE) {
        const int y = bedLvl + toWhole(Routines::randomNumberFromToIncl(20, 60));
        // The last value grows with the square of the width: three screens give 900.
        Machine* chest = factory->create<FoundLootbox>({x, y, 100 * std::pow(getWidthInScreens(), 2)});
        if (Chance::next() < .5) chest->reflectInsideRect(nullptr);
    } else if (find == VOLCANO) {
        // The count is taken before the new volcano exists, so the fourth is the first that can be
        // neon, with an even chance.
        const bool isNeon = volcanoes >= 3 && Chance::next() < .5;
        factory->create<OxygenVolcano>({x, bedLvl, isNeon ? OxygenBubble::NEON : OxygenBubble::OXYGEN});
        countPlayersAct("discover_volcanoes");
    } else if (find == CRYSTAL) {
        factory->create<AtlantisCrystal>({x, bedLvl});
    }
    sentry.complete();
    expandMaxShownRect(sentry.direction(), STRIPS[find]);
}

// ---- the spyglasses at the edges -----------------------------------------------------------------------------------

void DeepwickWorld::createSideScoutInformers() {
    // Old gauges go first, so a second call does not double them. The left one must then be entry
    // 0 and the right one entry 1, as showSentries tells them apart by index.
    Routines::takeOffDisplay(sentryInformers_);
    for (int side : {-1, 1})
        visualization->getTopLayer()->add(sentryInformers_.emplace_back(make<ScoutProgressInformer>(side)))->touchable =
            false;
    showSentries();
}

void DeepwickWorld::showSentries() {
    // Before the gauges are created the loop has nothing to do, so reports and growth may call
    // this at any time.
    for (size_t i = 0; i < sentryInformers_.size(); ++i) {
        const SentryProgress& sentry = sentryProgresses[i == 0 ? SentryProgress::LEFT : SentryProgress::RIGHT];
        sentryInformers_[i]->moveTo(i == 0 ? maxShownRect.left + 100 : maxShownRect.right - 100,
                                    maxShownRect.center().y);
        sentryInformers_[i]->showSentryValue(sentry.storedPoints, sentry.neededPoints);
    }
}

void DeepwickWorld::react2GrownWorld() {
    World::react2GrownWorld();
    // The gauges stand 100 inside the edges, so they must be moved whenever the edges do.
    showSentries();
}
