/*
 * Keeps coal in deposits, caverns and heaps, which share a stored amount and its info text.
 * Deposits and heaps report to the world when they run empty; a cavern has no such reaction here.
 * A deposit shows its amount by fading lumps. A heap takes in falling coal, and its picture, drop
 * zone, tap area and cableway pin grow with what it holds.
 */
#include "ingame/newcore/descendants/machines/assembly/coalContainers.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/TextPlate.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/formatting.h"

// A declaration is enough, as the class is only named to compare types.
class CoalItem;

static const Registered<SurfaceDeposit> surfaceDeposit("SurfaceDeposit");
static const Registered<UndergroundCavern> undergroundCavern("UndergroundCavern");
static const Registered<CoalHeap> coalHeap("CoalHeap");

CoalContainer::CoalContainer() {
    layersIds = {1};
    numRequiredBasements = 0;
    initLongTapController(Rect::at(-80, -20, 160, 40));
}

std::string CoalContainer::buildInfoTextString() const { return sayAmount("Coal inside: ", storedResources); }

void CoalContainer::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeOneConnectionPin(0, 0, CONN_DEPOSIT_EXTRACTION_COAL, TYPE_DONOR, 1)->additionalParamsAr = {0};
}

// ---- the deposit ---------------------------------------------------------------------------------------------------

SurfaceDeposit::SurfaceDeposit() = default;
// Defined here because the header only declares Image, and releasing the pictures may need the
// whole type.
SurfaceDeposit::~SurfaceDeposit() = default;

std::string SurfaceDeposit::getLocalizedName() const { return say("Coal deposit"); }

void SurfaceDeposit::react2Empty() { world().addObject2ResolveList(this); }

void SurfaceDeposit::insideInitVisuals() {
    constexpr double PLACES[] = {0, 32, -32, 62, -62};  // the lumps at the ends are used up first
    // Goes from the last lump to the first, so the middle one is built last and lies on top. The
    // test comes before the decrement, which lets the unsigned index reach 0 without wrapping
    // round.
    for (size_t i = lumps_.size(); i-- > 0;) {
        lumps_[i] = Routines::buildImageFromTexture(Assets::NEW_COAL_DEPOSIT, this, PLACES[i],
                                                    Routines::randomNumberFromToIncl(-20, 20));
        lumps_[i]->setScaleX(Routines::randomNumberFromToIncl(.7, 1));
        lumps_[i]->setScaleY(Routines::randomNumberFromToIncl(.7, 1));
        lumps_[i]->setRotation(Routines::randomNumberFromToIncl(-.6, .6));
    }
}

void SurfaceDeposit::actualizeVisualsFromCurrentPhaseAndState() {
    // Each lump stands for a fifth of the full amount. Half full gives 2.5: two lumps are opaque,
    // the third has the root of .5, about .71, and the two at the ends are invisible.
    double left = double(lumps_.size()) * Routines::shareOf(storedResources, maxStored);
    for (const Ref<Image>& lump : lumps_) lump->setAlpha(std::sqrt(std::clamp(left--, 0., 1.)));
}

// ---- the cavern ----------------------------------------------------------------------------------------------------

UndergroundCavern::UndergroundCavern() {
    omitProcessing = true;
    canHostGremlin = false;
}

std::string UndergroundCavern::getLocalizedName() const { return say("Cavern"); }

void UndergroundCavern::createConnectionPointsAndPins() {
    CoalContainer::createConnectionPointsAndPins();
    // The floor lies 40 below the middle, and its pin spans 200; the next pin covers the whole
    // inside.
    makeOneConnectionPin(0, 40, CONN_INSIDEEMPTYCAVERN, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 100, .5);
    makeOneConnectionPin(0, 0, CONN_CAVERN_INSIDE, TYPE_ACCEPTOR, 1)->setShapeParams(SHAPE_RECT, 100, 50);
}

void UndergroundCavern::insideInitVisuals() { Routines::buildImageFromTexture(Assets::NEW_CAVERN, this); }

// ---- the heap ------------------------------------------------------------------------------------------------------

CoalHeap::CoalHeap() {
    layersIds = {2};
    canReceiveItemsFromDrop = skipsVisualization = true;
    canHostGremlin = false;
}

CoalHeap::~CoalHeap() = default;

std::string CoalHeap::getLocalizedName() const { return say("Heap of Coal"); }
std::string CoalHeap::getLocalizedExplanation() const { return say("Stores coal for your engines"); }

bool CoalHeap::hasActualParams(const std::vector<double>& params) const {
    // Without parameters any heap will do; otherwise the first one is the least amount, so {50}
    // accepts a heap with exactly 50.
    return params.empty() || storedResources >= params[0];
}

bool CoalHeap::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    // The class has to be this very one: an item of a derived class would be refused.
    return item->myClass == classOf<CoalItem>();
}

void CoalHeap::receiveEnteringItem(ItemTransported* item, bool) {
    // The value is read first, because the item is used up by the next call.
    give(item->transportedValue());
    consumeItem(item);
}

void CoalHeap::react2Empty() { world().addObject2ResolveList(this); }

void CoalHeap::createConnectionPointsAndPins() {
    // Skips the version of CoalContainer, so a heap does not get the extraction pin of deposits
    // and caverns.
    Machine::createConnectionPointsAndPins();
    // Has to stay the first pin made here, as takeShape finds it by index 0.
    ConnectorPin* cableways = makeOneConnectionPin(0, 0, CONN_TRANSITION_COAL_2ENGINE, TYPE_DONOR, 1);
    cableways->additionalParamsAr = {0, 20, 0};
    cableways->canCreateMultipleConnectionsAtMovement = true;
    makeOneConnectionPin(0, 0, CONN_COALFUELBASE, TYPE_DONOR, 1)->isDistantConnection = true;
    takeShape();
}

double CoalHeap::getHeapScale() const {
    // Less than one unit counts as one, so a nearly empty heap does not shrink any further.
    return Routines::buildRootAndAsymptoticGrowth(std::max(1., storedResources), 100, .15, 1.5, 1);
}

void CoalHeap::takeShape() {
    const double size = shapedScale_ = getHeapScale();
    // At scale 1 the zone is 112 wide and 47 above the ground; at 1.5 it is 168 wide and 70.5
    // above.
    enterZoneRect = Rect::at(-56 * size, -47 * size, 112 * size, 1);
    initLongTapController({-60 * size, -60 * size, 60 * size, 0});
    getPin(0)->setShapeParams(SHAPE_RECT, 168 * size, 47 * size);
}

void CoalHeap::showSizeChange() {
    heap_->setScale(getHeapScale());
    amount_->showNumber(Routines::showNumberInAAFormat(storedResources));
    // The zones follow only once the scale is .1 away from the one they were made for, so that
    // small deliveries don't each cause a new layout. Small changes still add up, since the
    // comparison is not with the last call. Before there are pins, takeShape would have none to
    // resize; it runs when they are made.
    if (connectionPins().empty() || std::abs(getHeapScale() - shapedScale_) < .1) return;
    takeShape();
    // Comes after takeShape, so that the world works with the new zones.
    world().react2NewLayout({this});
}

void CoalHeap::insideInitVisuals() {
    heap_ = Routines::buildImageFromTexture(Assets::NEW_HEAP_COAL, this, 0, 3, BOTTOM_CENTER);
    amount_ = add(make<TextPlate>(), {0, -26});
    showSizeChange();
}
