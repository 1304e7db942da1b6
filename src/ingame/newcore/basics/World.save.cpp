// How a world is written into one list of numbers, and what follows once it has been read back.
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/service/OutputBatch.h"
#include "localparams/LocalParams.h"

void World::save2Ar(std::vector<double>& cells) {
    for (int i = 0; i < objects.size(); ++i)  // by index, as released output may be a new machine
        if (OutputBatch* output = objects[i]->output) output->react2Save();
    // Comes before the numbering, so that what is queued for removal neither gets a number nor is
    // written.
    removeQueuedForRemovalObjects();
    cells.clear();
    SaveWriter to(cells);
    // Saves refer to an item by its place among those that are written.
    int number = 0;
    // Pooled items get -1, which saveObjects skips, and the others count on without gaps: written,
    // pooled, written become 0, -1, 1.
    for (ItemTransported* item : items) item->savedId = item->isPooled() ? -1 : number++;

    saveGeneralWorldParams2ar(to);
    bonusSpritesController->save2Ar(to);
    retController->save2Ar(to);
    saveShop(to);
    for (AnyObjectList* list :
         std::initializer_list<AnyObjectList*>{&objects, &tracks, &bgds, &items, &connections, &joints})
        saveObjects(to, *list);
    cells.shrink_to_fit();  // they stay in memory, and a restarted world is much smaller
}

void World::saveGeneralWorldParams2ar(SaveWriter& to) {
    const size_t start = to.position();
    // The first cell is reserved for the end of the block, which is known once everything is
    // written; the last line fills it in.
    to.write(0);
    to.write(worldTypeId);
    to.write(momentOfWorldCreation);
    // Has to remain the fourth cell of the save, as isOfThisRun reads it from cells[3].
    to.write(iterationNumber);
    to.write(money);
    to.write(maxShownRect);
    to.write(upgradeButtonsMode);
    to.write(numOfPortalRestarts);
    timedBonusesController->save2Ar(to);
    to.write(narrativium4NextRun);
    to.write(viewSettings.areSpeedLabelsShown);
    to.write(viewSettings.is1FingerDrag);
    to.write(viewSettings.numShopRows);
    timeController->save2Ar(to);
    coinsStatsController->save2Ar(to);
    trigCont->save2Ar(to);
    to.writeNumbers(usedGiftCodes);
    to.change(start, double(to.position()));
}

bool World::isOfThisRun(const std::vector<double>& cells) const {
    return cells.size() >= SHORTEST_SAVE && cells[3] == iterationNumber;
}

// Reads in the order in which saveGeneralWorldParams2ar writes. A new field needs a version test,
// or an older save would be read out of step from there on.
void World::loadGeneralWorldParams2ar(SaveReader& from) {
    const double end = from.number();
    if (from.number() != worldTypeId) from.markDamaged();
    momentOfWorldCreation = from.number();
    const double iterationOrMoment = from.number();  // before "0.2.0" the moment of saving stood here
    // Saves older than 0.2.8 get 10 whatever the cell says; before 0.2.0 its value is still used,
    // by timeController below.
    iterationNumber = from.isAtLeast("0.2.8") ? toWhole(iterationOrMoment) : 10;
    money = std::max(0., from.fortune());
    const Point topLeft = from.point(), bottomRight = from.point();  // not `rect()`, which may be endless
    maxShownRect = {topLeft.x, topLeft.y, bottomRight.x, bottomRight.y};
    // Read even from versions whose value is then replaced, since the cell is there from 0.5.0 on
    // and has to be passed over.
    upgradeButtonsMode = toWhole(from.numberSince("0.5.0", BY_ONE));
    if (!from.isAtLeast("0.5.5") || upgradeButtonsMode < NO_UPGRADE_BUTTONS || upgradeButtonsMode > BY_A_TENTH)
        upgradeButtonsMode = BY_ONE;
    numOfPortalRestarts = toWhole(from.numberSince("0.5.2"));
    timedBonusesController->loadFromAr(from);
    narrativium4NextRun = from.numberSince("0.4.4");
    // Where the save is too old for a view setting, the present one is kept.
    viewSettings.areSpeedLabelsShown = from.numberSince("0.1.13", viewSettings.areSpeedLabelsShown) == 1;
    viewSettings.is1FingerDrag = from.numberSince("0.2.4", viewSettings.is1FingerDrag) == 1;
    if (LocalParams::hasMouse()) viewSettings.is1FingerDrag = true;  // a mouse has no second finger
    viewSettings.numShopRows = toWhole(from.numberSince("0.2.1", viewSettings.numShopRows));
    if (from.isAtLeast("0.2.0"))
        timeController->loadFromAr(from);
    else
        timeController->initTempDefaultLoadedParams4SavesOlderThan020(iterationOrMoment);
    if (from.isAtLeast("0.2.6")) coinsStatsController->loadFromAr(from);
    if (from.isAtLeast("0.5.0")) trigCont->loadFromAr(from);
    if (from.isAtLeast("0.5.8")) usedGiftCodes = from.numbers();

    // Two releases wrote faulty saves.
    if (from.version() == "0.2.7" &&
        coinsStatsController->totalEarningsAllRuns == coinsStatsController->totalEarningsThisRound)
        iterationNumber = 0;
    // Reading steps back one cell, so that what follows is read in step for this version.
    if (from.version() == "0.2.6") from.moveTo(from.position() - 1);
    if (from.isAtLeast("0.2.7")) LoadingController::endBlock(from, end);
}

// Take an object with three cells of properties in a block that starts at 10: the end goes to 10,
// the count to 11, the length of the entry to 12 and the properties to 13 to 15. The length is 4,
// its own cell included, and the end is 16.
void World::saveObjects(SaveWriter& to, const AnyObjectList& list) const {
    const size_t start = to.position();
    to.write(0);  // where the block ends
    to.write(0);  // how many objects it holds
    int number = 0;
    for (int i = 0; i < list.size(); ++i) {
        if (&list == &items && items[i]->savedId < 0) continue;
        const size_t entry = to.position();
        to.write(0);  // its length
        list.any(i)->saveProperties(to);
        to.change(entry, double(to.position() - entry));
        ++number;
    }
    to.change(start, double(to.position()));
    // Not list.size(), as pooled items are left out.
    to.change(start + 1, number);
}

// Just starts the loading; doLoadingFrameStep carries it on, step by step, while isLoadingNow is
// true.
void World::load(const std::vector<double>& cells, const std::string& version) {
    clearEverything();
    loadController->initializeLoading(cells, version);
}

bool World::isLoadingNow() const { return loadController->isLoading(); }
// After a failed load the answer is no, so that a caller who asks does not save a world that was
// read in part.
bool World::hasSomething2Save() const { return !objects.isEmpty() && !loadController->hasFailed(); }
void World::doLoadingFrameStep() { loadController->doLoading(); }

void World::afterLoadFunctions(std::string_view) {
    for (Machine* machine : objects) machine->afterLoadProcessing();
    restoreMainMachines();
    react2GrownWorld();
    // Told once for each object, so a purchase of three objects is announced three times, and code
    // 0 is passed on too.
    for (const AnyObjectList* list : allVectors)
        for (int i = 0; i < list->size(); ++i) Purchaser::purchaser->react2LoadedPurchase(list->any(i)->purchaseCode);
    for (Mover* track : tracks) track->afterLoadProcessing();
    removeQueuedForRemovalObjects();  // only now: until here, objects find each other by their places in the save

    relateObjects();
    for (Machine* machine : objects)
        if (machine->boostTimeLeft > 0) machinesEffectsController.showEffectOnMachine(*machine, MachineEffect::Boosted);
    for (ItemTransported* item : items)
        if (!item->getMoverObject()) item->startFreeFall();
    if (items.size() > 20) {
        for (Machine* machine : objects) machine->mergeProcessedItems();
        for (Mover* track : tracks) track->mergeProcessedItems();
    }
    setHomeView();
    beginPlay();  // a lesson that comes again may lead away from home, to its machine
    explPercController->sendTotalExploration2Leaderboards();
    if (MenuController::menu) MenuController::menu->showWorldSettings();
}

/// The strongest machine of each purchase becomes its main machine again, as when it was bought.
void World::restoreMainMachines() {
    std::map<uint32_t, Machine*> strongest;
    for (Machine* machine : objects) {
        // Code 0 stands for no purchase; without this test, all machines that have it would be
        // treated as one purchase with one main machine.
        if (machine->purchaseCode == 0) continue;
        Machine*& main = strongest[machine->purchaseCode];
        // The entry is null when a code is first met. Of equally strong machines the first in
        // objects wins, by the same rule as in findMainMachineInGroup.
        if (!main || machine->strengthInPurchaseGroup > main->strengthInPurchaseGroup) main = machine;
    }
    // Needs a second pass, as the strongest is known only after all machines have been seen. The
    // main machine is given itself.
    for (Machine* machine : objects)
        if (machine->purchaseCode != 0) machine->setMainMachineInPurchase(strongest[machine->purchaseCode]);
}

void World::saveShop(SaveWriter& to) const {
    const size_t start = to.position();
    to.write(0);  // where the block ends
    shop->save2Ar(to);
    to.change(start, double(to.position()));
}

void World::loadShop(SaveReader& from) {
    const double end = from.number();
    shop->loadFromAr(from);
    LoadingController::endBlock(from, end);
}
