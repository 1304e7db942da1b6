/*
 * Runs one game world: it steps the objects in its lists against a shared ingame moment, keeps the
 * money and the shown area, and works out anew what depends on the layout. A normal frame brings
 * the clocks up to date, walks machines, tracks and items within time budgets, runs the queued
 * resolve functions, lets the controllers take their step and then drops what was queued for
 * removal. The cursors of the three walks outlive the frame, so a long list is spread over several
 * frames. A view must be registered before the shown area is set or a frame runs, and a factory
 * before objects are counted. A restart empties the world, resets clocks, money and cursors, and
 * then relates the objects before play begins.
 */
#include "ingame/newcore/basics/World.h"

#include "globals/Translator.h"
#include "globals/controllers/PlayerRankController.h"
#include "ingame/newcore/MainFactory.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/basics/Connection.h"
#include "ingame/newcore/basics/ItemTransported.h"
#include "ingame/newcore/basics/Joint.h"
#include "ingame/newcore/basics/Machine.h"
#include "ingame/newcore/basics/Mover.h"
#include "ingame/newcore/controllers/CoinsStatsController.h"
#include "ingame/newcore/controllers/ExplorationPercentageController.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/controllers/LoadingController.h"
#include "ingame/newcore/controllers/PerformanceController.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/controllers/bonuses/BonusSpritesController.h"
#include "ingame/newcore/controllers/bonuses/MachineSpecialOffersController.h"
#include "ingame/newcore/controllers/bonuses/RetentionController.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/controllers/hands/InformersLayerController.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/controllers/hands/MomentaryButtonsController.h"
#include "ingame/newcore/controllers/tutorials/TriggerController.h"
#include "ingame/newcore/controllers/tutorials/TutorSpritesController.h"
#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"
#include "ingame/newcore/descendants/machines/shared/Traveller.h"
#include "ingame/newcore/gui/menu/MenuController.h"
#include "ingame/newcore/messages/Messages.h"
#include "ingame/newcore/messages/travel.h"
#include "ingame/newcore/service/placing/DraggedGroup.h"
#include "ingame/newcore/service/rotation/MechaSystem.h"
#include "ingame/newcore/visuals/gauges/DigInformer.h"
#include "localparams/ConstLibrary.h"
#include "managers/EnhanceWrapper.h"
#include "platform/Clock.h"
#include "screens/NewGameScreen.h"
#include "service/plane.h"

// Compares the class itself, so a subclass doesn't get the function of its base class. With
// several entries for one class the first wins; without one the result is empty, which callers
// have to test before they call it.
ProcessorCallback ClassCallbacks::find(const ObjectClass* type) const {
    for (const auto& [owner, function] : all_)
        if (owner == type) return function;
    return {};
}

// C++ initialises members in the order of their declaration in the class, whatever the order here.
// Controllers that take *this get a world that is still being built, so their constructors may
// keep the reference but must not use members declared after them.
World::World(int id)
    : allVectors{&objects, &items, &tracks, &connections, &joints, &bgds},
      worldTypeId(id),
      gridOfDropReceivers(std::make_unique<GridOfDropReceivers>()),
      timedBonusesController(std::make_unique<TimedBonusesController>()),
      timeController(std::make_unique<TimeFlowController>(*this)),
      performanceController(std::make_unique<PerformanceController>()),
      coinsStatsController(std::make_unique<CoinsStatsController>()),
      loadController(std::make_unique<LoadingController>(*this)),
      trigCont(std::make_unique<TriggerController>()),
      tutController(std::make_unique<TutorSpritesController>(*this)),
      bonusSpritesController(std::make_unique<BonusSpritesController>(*this)),
      retController(std::make_unique<RetentionController>(*this)),
      explPercController(std::make_unique<ExplorationPercentageController>(*this)),
      momentaryButtonsController(std::make_unique<MomentaryButtonsController>(*this)),
      machSpecController(std::make_unique<MachineSpecialOffersController>(*this)),
      informersController(std::make_unique<InformersLayerController>(*this)),
      shop(std::make_unique<ShopContents>(id)) {}

World::~World() {
    removeAllObjects();
    // The view may already belong to another world, which must not lose it when this one goes.
    if (visualization && visualization->realWorld == this) visualization->forgetWorld();
}

// Empties the world at once instead of queueing objects one by one for the end of the frame. The
// controllers let go of their sprites and buttons first, while the objects still exist.
void World::removeAllObjects() {
    tutController->clearAll();
    effectsController_.clear();
    machinesEffectsController.clearAll();
    bonusSpritesController->resetAll();
    momentaryButtonsController->clear();
    machSpecController->clear();
    informersController->clearVisualizations();
    for (AnyObjectList* list : allVectors) {
        // Going backwards keeps the places still to be visited valid if the current entry should
        // leave the list.
        for (int i = list->size() - 1; i >= 0; --i) {
            list->any(i)->isQueued4Removal = true;  // for whoever still holds it
            list->any(i)->getRemovedFromScreenCompletely();
        }
        list->clear();
    }
    for (const Ref<UnmovedBackObject>& layer : unMovedBackObjects) layer->removeFromParent();
    unMovedBackObjects.clear();
    mechSystems_.clear();
    // What is still queued here would otherwise be resolved in the first frame of the next run.
    objs2ResolveAfterCycle_.clear();
    gridOfDropReceivers->clearAll();
}

// The pointer has to be set before the last line, because getShownZone asks the view for the size
// of the screen.
void World::registerVisualization(VisibleWorld* view) {
    visualization = view;
    view->realWorld = this;
    view->setMaxViewedZoneFromRect(getShownZone());
}

void World::registerFactory(MainFactory* maker) {
    factory = maker;
    maker->attach2World(this);
}

// Only the newest counter is told about money from here on; the one before it is hidden and no
// longer updated.
void World::registerMoneyInformer(DigInformer* counter) {
    if (moneyInformer_) moneyInformer_->setVisible(false);
    moneyInformer_ = counter;
}

void World::updateTextsOnButtons() {
    momentaryButtonsController->clear();
    momentaryButtonsController->updateInformersOnObjects();
}

void World::setUpgradeButtonMode(int mode) {
    upgradeButtonsMode = mode;
    updateTextsOnButtons();
}

Sprite* World::topLayer() const { return visualization->getTopLayer(); }

void World::relateObjects() {
    recalcMechSystems();
    gridOfDropReceivers->recalcContainersContents(objects);
    gridOfDropReceivers->recalcContainersContents(tracks);
    recalcEndDropProperties();
}

void World::beginPlay() {
    // An amount of 0 leaves the money as it is, but makes the shop, the counter and the menu take
    // over its present value.
    fixMoneyEarnings(0);
    createTriggers4World();
    // The first check is made here, as soon as the triggers exist; later ones come once a second
    // from doNormalFrameStep.
    trigCont->doChecking();
    createUnmovedParBGDs();
}

void World::createInitialObjects() {
    relateObjects();
    bonusSpritesController->initDefaultVals(getRealTime());
    retController->initDefaultVals(getRealTime());
    coinsStatsController->reset();
    beginPlay();
    setHomeView();
    showChapterCaption();
}

// Says nothing without a screen, for a world without properties or for a negative chapter number.
// Chapter 2 in the third iteration is shown as "2.3".
void World::showChapterCaption() const {
    const WorldProps* props = ConstLibrary::findWorldsPropsObjectByWorldId(worldTypeId);
    if (!NewGameScreen::screen || !props || props->chapterNumber < 0) return;
    const std::string chapter = std::to_string(props->chapterNumber) + "." + std::to_string(iterationNumber);
    Messages::notify({.caption = say("Chapter") + " " + chapter,
                      .text = std::string(props->worldName),
                      .milliseconds = 7000,
                      .height = .1,
                      .delay = .1});
}

void World::createUnmovedParBGDs() { visualization->placeUnmovedObjectsOnBGD(); }

// Dragging, menus and view pins are ended before the objects go, so that none of them outlives
// what it refers to. Money, clocks and cursors stay untouched; doRestart resets those.
void World::clearEverything() {
    if (MenuCommandsPerformer::self) MenuCommandsPerformer::self->cancelCurrentGameState();
    if (MenuController::menu) MenuController::menu->closeEverything();
    visualization->clearVisPins();
    visualization->clearExistingVisButtons();
    removeAllObjects();
    trigCont->clearAll();
}

void World::ask2Restart() { Messages::ask2Restart(); }

// The order matters: the clock starts anew before the bonuses are checked against its moment, and
// the iteration number rises before the caption shows it. Money is set directly, without the
// detour through fixMoneyEarnings, which would report a loss to the time controller; beginPlay
// passes the new amount on.
void World::doRestart() {
    Messages::clear();
    clearEverything();
    shop->resetPurchasesCompletely();
    timeController->initTime4NewWorld();
    timeController->cancelSpeeding();
    timedBonusesController->calcBonusesExpirationAtMoment(getCurrentModelledMomentInWorldTime());  // none keeps waiting
    resetTrigContProps();
    money = 0;
    // With an old cursor of 300 the first frame of the new run could begin in the middle of its
    // list, and the mechanical systems would miss their first step.
    objLoopId_ = itmLoopId_ = trcLoopId_ = 0;
    ++iterationNumber;
    if (narrativium4NextRun > 0) ++numOfPortalRestarts;
    createInitialObjects();
    // Cleared only after the new world has been set up, so the amount can still be read until
    // then.
    narrativium4NextRun = 0;
    EnhanceWrapper::logEventObject("world_restart");
}

void World::resetTrigContProps() { trigCont->resetProps(); }

// ---- clocks --------------------------------------------------------------------------------------------------------

double World::getCorrespondingIngameTime() const { return timeController->getCorrespondingIngameTime(); }
double World::getCurrentModelledMomentInWorldTime() const { return timeController->getCurrentModelledWorldTime(); }
double World::getRealTime() const { return timeController->getRealWorldTime(); }
bool World::isSpeedingTime() const { return timeController->isSpeedingTime(); }

// ---- the frame -----------------------------------------------------------------------------------------------------

void World::makeAMoveOnFrame() {
    // A hibernated world doesn't even bring its clocks up to date.
    if (isHibernated) return;
    if (isLoadingNow())
        doLoadingFrameStep();
    else
        doNormalFrameStep();
}

void World::doNormalFrameStep() {
    // Comes first, since the moments and time steps used below are read from this controller.
    timeController->actualizeTime();
    const double ingameMoment = getCorrespondingIngameTime(), realMoment = getRealTime();
    timedBonusesController->calcBonusesExpirationAtMoment(getCurrentModelledMomentInWorldTime(),
                                                          timeController->hasMissedTime());

    // Machines copy the last step of their system, so it takes the next one only when every machine has had its turn.
    if (objLoopId_ == 0 || objLoopId_ >= objects.size())
        for (const Ref<MechaSystem>& system : mechSystems_) system->calcStateInMoment(ingameMoment);
    // Say the time for 500 machines runs out at place 240. The cursor is then 241, the next frame
    // walks 241 to 499 and sets it to 0, and the systems step again in the third frame. Tracks and
    // items have budgets of their own, so slow machines don't keep them from moving.
    stepMachines(ingameMoment, realMoment);
    stepTracks(ingameMoment);
    stepItems(ingameMoment);
    for (BGDObject* background : bgds)
        if (!background->canBRolledBack) background->performAnimationInBGD();
    // Waits until the three walks are over, so the functions don't change a list in the middle of
    // a walk.
    resolveAfterCycle();
    bonusSpritesController->calcStateInMoment(realMoment);
    retController->calcStateInMoment(realMoment);
    tutController->doStep(timeController->outerWorldDt);
    // These effects follow ingame time, whereas the tutorial before them and the machines' effects
    // after them run on the outer world's time.
    effectsController_.doStep(timeController->correspondingIngameDt);
    machinesEffectsController.updEffectsOnMachines(timeController->outerWorldDt);

    if (everySecond_.isDue(realMoment)) {
        trigCont->doChecking();
        explPercController->checkExplorationPercentage();
        if (NewGameScreen::screen)
            NewGameScreen::screen->playerRankController->receiveWorldReport(
                worldTypeId, money, explPercController->exploredPercents(), this);
    }
    momentaryButtonsController->doStep(realMoment, timeController->outerWorldDt);
    machSpecController->doStep(realMoment);
    visualization->blinkVisPinsAndButtons(timeController->outerWorldDt);
    performanceController->expireWarnings();
    // Objects that asked to go during the frame leave the lists only here, after the steps above
    // that may still meet them. The informers come afterwards and no longer find them.
    removeQueuedForRemovalObjects();
    informersController->doStep(realMoment);
}

/// Walks a list from where the last frame stopped, until its end or until the time is up; the clock is read at every
/// 20th place. Objects compute their state for a moment, so one that had to wait takes a longer step next time.
template <class List, class Step>
static void stepWithin(int budget, const List& list, int& cursor, Step step) {
    const int64_t startedAt = Clock::milliseconds();
    // The list may have shrunk since the last frame; a cursor behind its end starts over.
    if (cursor >= list.size()) cursor = 0;
    // The size is read anew at each turn, because a step may add or remove objects.
    for (int i = cursor; i < list.size(); ++i) {
        step(list[i]);
        // Stored before the clock is read, so a walk that is cut short goes on with the next
        // place. After the last place, such as 499 of 500, the remainder gives 0; the test for an
        // empty list avoids a division by zero when the step removed its last object.
        cursor = list.isEmpty() ? 0 : (i + 1) % list.size();
        // Counts places in the list, not steps made: a walk that begins at 41 first looks at the
        // clock at 60. At least one object is stepped before that, so even slow frames get ahead.
        if (i % 20 == 0 && Clock::milliseconds() - startedAt > budget) return;
    }
}

void World::stepMachines(double ingameMoment, double realMoment) {
    stepWithin(8, objects, objLoopId_, [&](Machine* machine) {
        if (machine->omitProcessing || machine->canBRolledBack || machine->hasSomething2DefineBeforeItCanWork) return;
        const Ref<Machine> kept = machine;  // it may remove itself
        machine->calcStateInMoment(ingameMoment);
        machine->react2NewRealTime(realMoment);
        // Comes after the machine's own calculation, so its connections pass on the state of this
        // step and not of the one before.
        machine->stepOutgoingConnections();
        // The state is calculated wherever the machine stands; only its picture is left out when
        // it is off screen and not moving in an animation.
        if (!machine->skipsVisualization &&
            (machine->isMovingInAnimation || machine->getBoundsOfBiggestPart().meets(visualization->screenRectInWorld)))
            machine->actualizeVisualsFromCurrentPhaseAndState();
    });
}

// Works like stepMachines, but tracks get no real time and their picture is updated off screen
// too.
void World::stepTracks(double ingameMoment) {
    stepWithin(4, tracks, trcLoopId_, [&](Mover* track) {
        if (track->canBRolledBack || track->hasSomething2DefineBeforeItCanWork) return;
        const Ref<Mover> kept = track;
        track->calcStateInMoment(ingameMoment);
        track->stepOutgoingConnections();
        if (!track->skipsVisualization) track->actualizeVisualsFromCurrentPhaseAndState();
    });
}

void World::stepItems(double ingameMoment) {
    const int64_t startedAt = Clock::milliseconds();
    stepWithin(4, items, itmLoopId_, [&](ItemTransported* item) {
        // Pooled items keep their place in the list and still cost a turn of the walk, which is
        // why trimPooledItems shortens it. An item that is marked for the pool during its own step
        // goes there in the same turn.
        if (!item->isPooled()) item->calcStateInMoment(ingameMoment);
        if (item->mustGo2Pool) item->back2Pool();
        // Warns at half the budget: 3 milliseconds are enough for the warning, while the walk
        // itself ends only after more than 4.
        if (item->arId % 20 == 0 && Clock::milliseconds() - startedAt > 2)
            performanceController->initTooManyItemsWarning();
    });
}

// Duplicates are not filtered out: a processor added twice is resolved twice.
void World::addObject2ResolveList(ProcessorOfItems* processor) { objs2ResolveAfterCycle_.push_back(processor); }

void World::resolveAfterCycle() {
    // Taking the queue out first means that processors added by a resolve function wait for the
    // next frame instead of changing the list being walked. The references keep the queued ones
    // alive until the end.
    const std::vector<Ref<ProcessorOfItems>> queued = std::exchange(objs2ResolveAfterCycle_, {});
    // The last one queued is resolved first: A, B, C run as C, B, A. Classes without a resolve
    // function are passed over.
    for (size_t i = queued.size(); i-- > 0;)
        if (const auto resolve = resolveFunctions4Machines.find(queued[i]->myClass)) resolve(queued[i]);
}

void World::earn(double amount, Earning source) {
    countEarning(amount, source);
    if (source == Earning::SALES || source == Earning::REWARDS) timeController->leaveOut(amount);
    fixMoneyEarnings(amount);
}

void World::countEarning(double amount, Earning source) { coinsStatsController->registerEarning(amount, source); }

// An infinite or undefined amount is dropped, as it would spoil the sum for good. The result stays
// between 0 and the largest double: 30 less 50 gives 0, so whoever sells something must compare
// the price with the money beforehand.
void World::fixMoneyEarnings(double delta) {
    if (!std::isfinite(delta)) return;
    if (delta < 0) timeController->leaveOut(delta);
    money = std::clamp(money + delta, 0., std::numeric_limits<double>::max());
    shop->updateItemsAvailabilityWithMoney(money);
    if (moneyInformer_) moneyInformer_->plan2ShowMoney(money);
    if (MenuController::menu) MenuController::menu->react2MoneyChange(delta);
}

// Money that comes this way is not counted in the coin statistics, unlike that from earn. Unknown
// names change nothing, and getResourceVal gives 0 for them.
void World::receiveResource(std::string_view name, double amount) {
    if (name == "money") fixMoneyEarnings(amount);
    if (name == "narrativium") narrativium4NextRun += amount;
}

double World::getResourceVal(std::string_view name) const {
    return name == "money" ? money : name == "narrativium" ? narrativium4NextRun : 0;
}

double World::getTapCoef() const { return timedBonusesController->getTapCoef(); }

void World::countPlayersAct(std::string_view statistic, double amount) const {
    if (NewGameScreen::screen)
        NewGameScreen::screen->playerRankController->receiveStatisticsIncrement(statistic, amount);
}

/// Includes what machines still hold: after catching up, a slow one may hold a whole night's coins.
double World::getOnScreenCoinsValues() const {
    double sum = 0;
    // Pooled items are still in this list, but their value is no longer in play.
    for (const ItemTransported* item : items)
        if (!item->isInPool && item->isMoney()) sum += item->transportedValue();
    for (const Machine* machine : objects) sum += machine->getHeldMoney();
    return sum;
}

// ---- the world's size ----------------------------------------------------------------------------------------------

void World::setMaxShownRect(const Rect& area) {
    constexpr double END = SaveReader::WORLDS_END;
    // Whatever is asked for, the area is cut at the same distance from the origin on each side.
    maxShownRect = Routines::intersectRects(area, {-END, -END, END, END});
    react2GrownWorld();
}

void World::expandMaxShownRect(std::string_view side, double delta) {
    // A positive delta enlarges the area. Left and top lie towards smaller coordinates, so "left"
    // with 200 moves an edge at -500 to -700. Any other name leaves the area as it is.
    Rect area = maxShownRect;
    if (side == "left") area.left -= delta;
    if (side == "top") area.top -= delta;
    if (side == "right") area.right += delta;
    if (side == "bottom") area.bottom += delta;
    setMaxShownRect(area);
}

Rect World::getShownZone() const {
    const auto fill = [this](Point screen) -> Rect {
        // The missing size is shared evenly by both sides: an area 1000 wide on a screen of 1600
        // gains 300 left and 300 right. One larger than the screen stays as it is.
        const double width = std::max(0., screen.x - maxShownRect.width()),
                     height = std::max(0., screen.y - maxShownRect.height());
        return {maxShownRect.left - width / 2, maxShownRect.top - height / 2, maxShownRect.right + width / 2,
                maxShownRect.bottom + height / 2};
    };
    // A machine that stands only a little outside doesn't widen the zone, nor does one that no screen can show.
    constexpr double EDGE = 100, LONGEST_SIDE = 2240;  // at 21:9
    // For an area from 0 to 1000 and a screen 1600 wide, the filled zone runs from -300 to 1300,
    // the near one from -400 to 1400 and the widest from -620 to 1620. At a height inside the
    // area, a machine at 1500 widens the zone, one at 1350 or at 1700 doesn't.
    const Rect filled = fill(visualization->screenSize()), most = fill({LONGEST_SIDE, LONGEST_SIDE});
    const Rect near{filled.left - EDGE, filled.top - EDGE, filled.right + EDGE, filled.bottom + EDGE};
    Rect zone = filled;
    for (Machine* machine : objects) {
        const bool flies = machine->intersectionFlags == 0 || is<Traveller>(machine);
        // The main machine's place decides for the parts of a purchase, while each part that
        // counts adds its own bounds.
        const Point place = machine->getMainMachineInPurchase()->position();
        if (machine->purchaseCode != 0 && !flies && !near.contains(place) && most.contains(place))
            zone = zone.joined(machine->getBoundsOfBiggestPart());
    }
    return zone;
}

void World::react2GrownWorld() {
    const Rect zone = getShownZone();
    visualization->setMaxViewedZoneFromRect(zone);
    for (BGDObject* background : bgds) background->react2ScreenViewExpansion(zone);
    if (MenuCommandsPerformer::self && MenuCommandsPerformer::self->theOnlyDraggedGroup)
        MenuCommandsPerformer::self->theOnlyDraggedGroup->showPins();  // the backgrounds have new pins
}

void World::setHomeView() {
    const double scale = std::max(standardScale, visualization->getMinScale());
    // A point is drawn at its coordinates times the scale plus this offset: with the corner at 100
    // and a scale of .5 the offset is -50, which brings the corner to 0 on the screen.
    visualization->setNewCoordsAndScale(getHomeCorner() * -scale, scale);
}

void World::react2Resize(Point screen) {
    // Has to be read before the size changes; afterwards the view would give another middle, and
    // the player would lose the spot he was looking at.
    const Point middle = visualization->screenRectInWorld.center();
    visualization->setScreenSize(screen);
    react2GrownWorld();
    for (const Ref<UnmovedBackObject>& layer : unMovedBackObjects) layer->react2ScreenResize();
    visualization->placeUnmovedObjectsOnBGD();
    visualization->showWorldPointAtScreenCenter(middle);
    visualization->changeScaleAround(screen * .5, 1);
    visualization->adjustVisButtonsPositions();
}

void World::handleMouseWheel(double lines, Point at) {
    // Fine wheels send fractions of a line, which add up until they make a whole one: .4 three
    // times gives 1.2 and one zoom step. The remainder is dropped, a turn the other way starts
    // from its own value, and 5 lines at once are still a single step.
    turnOfWheel_ = lines * turnOfWheel_ < 0 ? lines : turnOfWheel_ + lines;
    if (std::abs(turnOfWheel_) < 1) return;
    visualization->changeScaleAround(at, turnOfWheel_ < 0 ? .9 : 1.1);
    turnOfWheel_ = 0;
}

// The result is signed like the y axis and reaches 100 beyond the zone. With a zone from 0 to 800
// and a start at 500, it is 400 downwards and -600 upwards.
double World::getFallDist2ReachWorldEnd(double fromY, bool isGoingDown) const {
    const Rect& zone = visualization->zone();
    return isGoingDown ? zone.bottom + 100 - fromY : zone.top - 100 - fromY;
}

// ---- what follows from a new layout --------------------------------------------------------------------------------

void World::recalcMechSystemsIfNeeded(const Group& changed) {
    // Backgrounds and other objects that are no processors don't count, and neither do processors
    // that need no system, so moving them spares a full rebuild.
    const bool isNeeded = std::ranges::any_of(changed, [](const Ref<BasicGameObject>& object) {
        const ProcessorOfItems* processor = as<ProcessorOfItems>(object);
        return processor && processor->mustBElementOfSystem;
    });
    if (isNeeded) recalcMechSystems();
}

// Builds the systems from scratch instead of mending them. The links are adjusted afterwards, as
// they need the new systems, and the cogs are layered last, when the directions are settled.
void World::recalcMechSystems() {
    std::vector<ProcessorOfItems*> members;
    for (Machine* machine : objects)
        if (machine->mustBElementOfSystem) members.push_back(machine);
    mechSystems_ = MechaSystem::build(members, getCorrespondingIngameTime());
    for (Connection* link : connections) link->adjustDirection2System();
    for (const Ref<MechaSystem>& system : mechSystems_) system->arrangeCogsLayersInOrderOfConnections();
}

// Nothing is searched for here: a forgotten drop is worked out when it is next asked for. Without
// a particular processor all tracks and machines forget theirs, since one moved object can change
// where the items of others land.
void World::recalcEndDropProperties(ProcessorOfItems* only) {
    if (only) return only->forgetEndDrop();
    for (Mover* track : tracks) track->forgetEndDrop();
    for (Machine* machine : objects) machine->forgetEndDrop();
}

// A later child is drawn above an earlier one. With the first at 2 and the second at 5 they trade
// places, and what lies between them stays. False means that nothing changed: they have different
// parents, or the first was already higher.
bool World::putFirstObjectsHigher(DisplayObject* first, DisplayObject* second) {
    Sprite* layer = first->parent();
    if (!layer || second->parent() != layer || layer->indexOf(first) > layer->indexOf(second)) return false;
    layer->swap(first, second);
    return true;
}

// ---- searches ------------------------------------------------------------------------------------------------------

int World::calcObjectsOfType(const ObjectClass* type, const std::vector<double>* params) const {
    int number = 0;
    // Each search goes on behind the number of the last find, starting from -1, so no object is
    // counted twice.
    for (int after = -1; const BasicGameObject* object = factory->findObjectOfType(type, after, params); ++number)
        after = object->arId;
    return number;
}

// The part under the finger only decides whether its purchase is hit; what is compared and
// returned is the main machine. The higher layer wins, on the same layer the nearer one, and at
// equal distance the one found first. Gives nullptr if nothing there reacts.
Machine* World::findMachineAtLongTapAtCoords(Point at) const {
    Machine* best = nullptr;
    for (Machine* machine : objects) {
        if (!machine->canReact2LongTap() || !machine->isPointInLongTapReactingRect(at)) continue;
        Machine* main = machine->getMainMachineInPurchase();
        const int lead = best ? main->getLayerIdOfMainPart() - best->getLayerIdOfMainPart() : 1;
        if (lead > 0 || (lead == 0 && main->getDistFromPoint2LongTapIntersectingRect(at) <
                                          best->getDistFromPoint2LongTapIntersectingRect(at)))
            best = main;
    }
    return best;
}

// ---- keeping the lists short ---------------------------------------------------------------------------------------

void World::glueMultipleObjects() {
    // Merging removes machines, possibly the very ones the player is moving just now.
    if (MenuCommandsPerformer::self && MenuCommandsPerformer::self->isModifyingObjects()) return;
    if (isLoadingNow()) return;
    const Rect near = Routines::addFrameAroundRect(visualization->screenRectInWorld, 100);
    std::vector<std::vector<Machine*>> groups;
    for (Machine* machine : objects) {
        if (!machine->isGlued || machine->isQueued4Removal) continue;
        if (!(near.contains(machine->position()) ? machine->canBGluedOnScreen() : machine->canBGluedOffScreen()))
            continue;
        // A machine is compared with the first of a group only, so canGlueMachine must judge
        // machines that fit the first as fitting each other too. Without a match it starts a group
        // of its own, which stays as it is if no other joins.
        const auto like =
            std::ranges::find_if(groups, [=](const auto& all) { return all[0]->canGlueMachine(machine); });
        (like == groups.end() ? groups.emplace_back() : *like).push_back(machine);
    }
    for (const std::vector<Machine*>& like : groups) glueObjectsInsideAr(like);
    trimPooledItems();
}

/// A rush of coins leaves thousands in the pool. They go a thousand at a time, and the first thousand stay.
void World::trimPooledItems() {
    // With 3500 items it goes from place 3499 down to 2499, with 1300 from 1299 down to 1000. It
    // ends at the first item in use, so a single one near the end postpones the rest to a later
    // call.
    const int last = items.size() - 1;
    for (int i = last; i >= std::max(1000, last - 1000) && items[i]->isInPool; --i) items[i]->prepare4Removal();
    removeQueuedForRemovalObjects();
    factory->dropRemovedFromPools();  // also items of the previous run
}

void World::glueObjectsInsideAr(const std::vector<Machine*>& like) {
    if (like.size() < 2) return;
    // The first takes over the properties of the whole group before the others are queued for
    // removal, while they can still be read. They leave at once rather than at the end of a frame,
    // so they are not counted twice.
    like[0]->aggregatePropsFromGluedObjects(like);
    for (size_t i = 1; i < like.size(); ++i) like[i]->prepare4Removal();
    removeQueuedForRemovalObjects();
}
