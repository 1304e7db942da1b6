/*
 * Digs coal while the machine turns and gathers it until a lump falls. A finished cycle asks the
 * connected ResourceSucker for coal; what comes back goes into coal_, whose callback dropCoal
 * sends off a CoalItem from the out point. When such an item lands on a
 * ConvertorOfDroppedObjects2Heap, that starts a CoalHeap with it or passes it to one already
 * there. Two further machines, a mine and a store, are kept for the sake of saves.
 */
#include "ingame/newcore/descendants/machines/assembly/CoalMine.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/Earning.h"
#include "ingame/newcore/controllers/GridOfDropReceivers.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/resourceLinks.h"
#include "ingame/newcore/descendants/items/assembly/CoalItem.h"
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/assembly/ArchymedesScrew.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<CoalMine> coalMine("CoalMine");

CoalMine::CoalMine()
    : coal_(*this, {.ingamePause = 1, .hold = .1, .holdWhenCrowded = 10},
            [this](const auto& load) { dropCoal(load); }) {
    layersIds = {4};
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(40);
    neededPhi2ChangeState = 200;
    outPoint = {232, -184};
    numRequiredBasements = 2;
    strengthInPurchaseGroup = 2;
    intersectionFlags = 2048;
    intersectionRect = Rect::at(-150, -150, 300, 150);
    initLongTapController(intersectionRect);
    isReflectionButtonNeeded = true;
}

void CoalMine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_BASEMENT4BUILDINS)->setShapeParams(SHAPE_RECT, 100, .5);
    ConnectorPin* pit = makeOneConnectionPin(0, 50, CONN_DEPOSIT_EXTRACTION_COAL, TYPE_ACCEPTOR, 1);
    pit->setShapeParams(SHAPE_RECT, 40, 50);
    // For a mine that requires two basements, the pit counts as one of them. NewCoalMine lowers
    // the number to one in its constructor, so the pins have to be made after construction to see
    // the final value.
    pit->isBasementWhenConnected = numRequiredBasements > 1;
    ConnectorPin* drillPoint = makeOneConnectionPin(0, 50, CONN_MECHDRILL_POINT, TYPE_DONOR, 1);
    drillPoint->setShapeParams(SHAPE_RECT, 40, 50);
    drillPoint->additionalParamsAr = {0, -20, {}, {}, 25};
}

// ---- digging -------------------------------------------------------------------------------------------------------

double CoalMine::getCoalUnderground() const {
    const ResourceSucker* pit = findIncomingConnectionOfType<ResourceSucker>();
    return pit ? pit->getObFromResourcesVal() : 0;
}

void CoalMine::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    ResourceSucker* pit = findIncomingConnectionOfType<ResourceSucker>();
    // The pit is asked for the coal of all cycles since the last check, and yield_ multiplies what
    // it gives. With 3 cycles and an outputVal of 5 it is asked for 15; if it grants 10, a yield
    // of 2 makes 20.
    const double dug = pit ? yield_ * pit->suckValOfRes(numCyclesBetweenChecks * outputVal) : 0;
    // A missing or empty pit ends here, so that no load without coal enters the batch.
    if (dug <= 0) return;
    countOutput(dug, Earning::COAL_MINED);
    coal_.add(numCyclesBetweenChecks, dug);
}

// Runs as the callback of coal_, so the dropper moves when a lump leaves, not whenever a cycle
// ends.
void CoalMine::dropCoal(const OutputBatch::Load& load) {
    dropItem2FirstOutJoint(coal_.makeItem<CoalItem>(load, getMovedItemCoords(1)));
    progress_->showCompletion();
    squeeze_->startAnimation(1);
    if (isHeard_) initiateSound("oreUnload");
}

std::string CoalMine::buildInfoTextString() const {
    const double perMinute = getCyclesPerMinute() * outputVal;
    return joinLines({buildUpgradeLevelInfo(), buildOptimalRPMInfo(), sayAmount("Output coal: ", outputVal),
                      sayAmount("Coal underground: ", getCoalUnderground()),
                      say("Excavation: _0_ CPM", {Routines::showNumberInAAFormat(perMinute)}),
                      sayAmount("Excavated total: ", lifetimeEarnings), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CoalMine::insideInitVisuals() {
    Image* inside = add(make<Image>());
    inside->setTint(Colors::NIGHT);
    inside->moveTo(-60, -64);
    inside->setSize(120, 60);
    buckets_ = add(make<BucketWheel>(2 * neededPhi2ChangeState, 20), {0, -20});
    embedVisual(buckets_, true);

    ArchymedesScrew* screw = add(make<ArchymedesScrew>(5, 10 / optimalOmegaChecker->optimalOmega), {30, -90});
    screw->setRotation(56 * PI / 180);
    embedVisual(screw, true);

    Routines::buildImageFromTexture(Assets::NEW_MINE_DROPPER, this, 0, -75, BOTTOM_LEFT);
    progress_ = add(make<RectSliderInformer>(10, 30, 0x1C2850, 0xF4CC70), {220, -200});
    progress_->setRotation(PI / 2);
    // The dropper is built at a fixed place, so its end needs the x before mirroring: an
    // outPoint.x of -232 times an objScaleX of -1 gives 232.
    squeeze_ = addGesture(
        Routines::buildImageFromTexture(Assets::NEW_MINE_DROPPEREND, this, outPoint.x * objScaleX, -194, TOP_CENTER),
        .3, {{.3, {.scaleX = .8, .scaleY = 1.5}}});

    Routines::buildImageFromTexture(Assets::NEW_MINE_BODY, this, 0, 2, BOTTOM_CENTER);
    const Ref<Image> cog = Routines::buildImageFromTexture(Assets::NEW_CW_CMALLBROWN, this, 37, -102);
    // One full turn for a cycle; ending on 2 * PI lets the loop start again without a jump.
    addDrivenLoop(cog, neededPhi2ChangeState, {{1, {.rotation = 2 * PI}}});

    speedGauge_ = add(make<ArrowInformer>(true, optimalOmegaChecker->optimalOmega), {-34, -102});
}

void CoalMine::applyObjScaleX2Visuals() {
    Machine::applyObjScaleX2Visuals();
    // The factor objScaleX cancels the mirroring of the machine, so that the dial does not appear
    // reversed.
    speedGauge_->setScale(.8 * objScaleX, .8);
}

void CoalMine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const bool hasCoal = getCoalUnderground() > 0;
    buckets_->showCoals(hasCoal);
    // Without coal underground the slider stays at 0 even if the wheel turns; otherwise 50 of 200
    // fills a quarter.
    progress_->showValue(hasCoal ? gatheredPhiInCurrentState : 0, neededPhi2ChangeState);
    speedGauge_->showValue(optimalOmegaChecker->adjustedOmega);
}

// ---- what belongs to a mine ----------------------------------------------------------------------------------------

/// An unseen line on the ground around a mine. Where coal falls on it, a heap begins.
class ConvertorOfDroppedObjects2Heap : public Machine {
public:
    ConvertorOfDroppedObjects2Heap() {
        enterZoneRect = Rect::at(-250, -1, 500, 1);
        canReceiveItemsFromDrop = omitStateChangeFunction = omitProcessing = true;
        canHostGremlin = false;
    }

    bool canTakeMovedObjectFromDrop(const ItemTransported* item) const override { return is<const CoalItem>(item); }

    void receiveEnteringItem(ItemTransported* item, bool) override {
        const Point place{item->getVerticalOfFall(), y() - 2};
        // Heaps created below get exactly this y, so the test for equality finds them. A heap that
        // catches the item takes it over, and the return keeps it from being consumed here as
        // well.
        for (CoalHeap* heap : myFactory->findAll<CoalHeap>())  // one may have grown here while the lump was in the air
            if (heap->y() == place.y && GridOfDropReceivers::catchingHeight(heap, place))
                return heap->receiveEnteringItem(item);
        MenuCommandsPerformer::initConnections4PlacedObject(
            myFactory->create<CoalHeap>({place.x, place.y, 0, item->transportedValue()}));
        // Comes last, because the new heap takes its amount from the item.
        consumeItem(item);
    }
};

/// Found only in saves: a mine that may stand anywhere, but yields only as much coal as it takes from the ground.
class NewCoalMine : public CoalMine {
public:
    // Runs after the constructor of CoalMine and replaces values set there. With a yield of 1, 15
    // units from the ground make 15 coal instead of 30.
    NewCoalMine() {
        numRequiredBasements = 1;
        yield_ = 1;
        isHeard_ = false;
    }
};

/// Found only in saves: a store that was never drawn or filled.
class CoalStorage : public Machine {
public:
    CoalStorage() { omitProcessing = true; }

    // The arguments hold two numbers but the record three: filledSpace_ is not among the arguments
    // and stays 0.
    void initProperties(Arguments& from) override {
        Machine::initProperties(from);
        for (double* cell : {&oreType_, &capacity_}) *cell = from.number();
    }
    void saveProperties(SaveWriter& to) const override {
        Machine::saveProperties(to);
        // filledSpace_ sits between the other two, and loadProperties reads the cells in this same
        // order. Writing them back keeps the values of a loaded store.
        for (double cell : {oreType_, filledSpace_, capacity_}) to.write(cell);
    }
    void loadProperties(SaveReader& from) override {
        Machine::loadProperties(from);
        for (double* cell : {&oreType_, &filledSpace_, &capacity_}) *cell = from.number();
    }

private:
    double oreType_ = 0, filledSpace_ = 0, capacity_ = 0;
};

static const Registered<ConvertorOfDroppedObjects2Heap> heapConvertor("ConvertorOfDroppedObjects2Heap");
static const Registered<NewCoalMine> newCoalMine("NewCoalMine");
static const Registered<CoalStorage> coalStorage("CoalStorage");
