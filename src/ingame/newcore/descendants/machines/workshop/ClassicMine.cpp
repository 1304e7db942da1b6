/*
 * Turns phase into ore, keeps it in a pile and hands it on along the rail. Hammers and taps supply
 * the phase, and handleCurrentStateCompletion adds the ore of the finished cycles to oreOutside.
 * From there it leaves through takeOre, either into another transferrer or into the player's hand.
 * A dragged handful lives in oreDragged from mouse down until release, when it goes to the machine
 * at the rail's end or back to the pile. Amounts change at once, while the drawn pile often
 * catches up later, when a flight lands or the interface refreshes.
 */
#include "ingame/newcore/descendants/machines/workshop/ClassicMine.h"

#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/connectors/workshop/ClassicRailWay.h"
#include "ingame/newcore/descendants/machines/workshop/ClassicWagon.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/workshop/OreFlight.h"
#include "ingame/newcore/visuals/workshop/OreHeap.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/numbers.h"

static const Registered<ClassicMine> classicMine("ClassicMine");

static constexpr Point PILE{78, 21};
static constexpr double HANDFUL = 100;  // ore that a plain tap picks up

// A simple step adds 2 and a node step multiplies by 1.5, so 2 grows to 4, while a node turns 20
// into 30. getOutputCoefFromParams doubles the result.
static const UpgradeRule ORE_OUTPUT{
    .paramName = "Ore output/tap",
    .paramExpl = "Ore output per tap",
    .startValue = 2,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .simpleStep = [](double ore, int, int) { return ore + 2; },
    .nodeStep = [](double ore, int) { return ore * 1.5; },
};
// Simple steps leave the count alone; node steps add one wagon each. The count never falls, which
// the loop in upgrade relies on.
static const UpgradeRule WAGONS_COUNT{
    .paramName = "Wagons count",
    .paramExpl = "Number of wagons",
    .startValue = 0,
    .nodes = {NodeFunctionParams::PROGRESSION, 1, 1, 10},
    .simpleStep = [](double wagons, int, int) { return wagons; },
    .nodeStep = [](double wagons, int) { return wagons + 1; },
};

ClassicMine::ClassicMine() : paramOreOutput(*this, ORE_OUTPUT), paramWagonsCount(*this, WAGONS_COUNT) {
    layersIds = {1, 7};
    numRequiredBasements = 0;
    intersectionFlags = 511;
    intersectionRect = Rect::at(-110, -132, 220, 132);
    initLongTapController(intersectionRect);
    // One unit of phase is a whole cycle, so a tap with a coefficient of 1 is enough to dig once.
    neededPhi2ChangeState = 1;
    unModifiedPoint4MomentaryButtons = {-50, -100};
    isNewUpgradeSystem = true;
    initMouseController();
}

ClassicMine::~ClassicMine() = default;

void ClassicMine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oreOutside);
    to.write(oreDragged);
}

void ClassicMine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oreOutside = from.amount();
    // No finger holds ore after loading, so the dragged part returns to the pile: 40 outside and
    // 10 in the hand load as 50. The two reads must match the two writes in saveProperties.
    oreOutside += from.amount();
}

void ClassicMine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeShelfPin({0, -2}, 140);
    makeOneConnectionPin(95, -20, CONN_CLASSICBOOST, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 20, 20);
    ConnectorPin* railEnd = makeOneConnectionPin(-200, 0, CONN_CLASSICRAIL, TYPE_ACCEPTOR, 1);
    railEnd->setShapeParams(SHAPE_RECT, 50, 50);
    railEnd->additionalParamsAr = {{}, {}, 20, 36};
    ConnectorPin* railStart = makeOneConnectionPin(200, 0, CONN_CLASSICRAIL, TYPE_DONOR, 1);
    railStart->setShapeParams(SHAPE_RECT, 50, 50);
    railStart->additionalParamsAr = {50, 36};
    makeHammerSeats(CONN_CLAS_HAMMER_SLOT, {{-132, -29}, {-65, -150}, {72, -131}, {120, -19}});
    makeOneConnectionPin(200, 280, CONN_WAGONBOOSTERPOSITION, TYPE_ACCEPTOR, 1);
    makeOneConnectionPin(78, -279, CONN_COALFUELBASE, TYPE_DONOR, 1);
}

std::string ClassicMine::buildInfoTextString() const {
    return buildUpgradeLevelInfo() + '\n' + buildTotalEarningsInfo();
}

// ---- ore -----------------------------------------------------------------------------------------------------------

void ClassicMine::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // Counts all cycles since the last check at once. With an outputVal of 1 and the starting
    // parameter of 2 the coefficient is 4, so 3 cycles yield 12 ore.
    const double ore = numCyclesBetweenChecks * outputVal * getOutputCoefFromParams();
    oreOutside += ore;
    countOutput(ore, Earning::ORE_MINED);
    dug_->start({});
}

// Never gives more than the pile has: asked for 100 with 30 left, it returns 30 and leaves 0. A
// negative amount would add ore, so callers must pass zero or more. The pile is redrawn here just
// when it runs empty; otherwise the caller or a later refresh does it.
double ClassicMine::takeOre(double most) {
    const double taken = std::min(most, oreOutside);
    oreOutside -= taken;
    if (oreOutside <= 0) showPile();
    return taken;
}

void ClassicMine::receiveResourceFromScreenPoint(double amount, Point screen) {
    // The flight is for show and one runs at a time; the amount below is added whether or not it
    // starts.
    if (amount > 0 && !arriving_->isFlying()) {
        arriving_->start(world().visualization->scr2World(screen) - position());
        initiateSound("oreUnload", .5);
    }
    oreOutside += amount;
}

void ClassicMine::giveResources2NextTransferrer(double most, IResourceTransferrer& receiver) {
    const double ore = takeOre(most);
    // Passes the pile's place on the screen, so that the receiver can let the ore fly in from
    // there. The receiver is called even with 0 ore; the silent variant skips it then.
    receiver.receiveResourceFromScreenPoint(ore, world().visualization->wrl2Screen(position() + PILE));
    if (ore > 0) initiateSound("oreLoad", .5, 0, .2);
}

void ClassicMine::silentlyTransferResource2NextTransferrer(double most, IResourceTransferrer& receiver) {
    if (const double ore = takeOre(most); ore > 0) receiver.silentlyReceiveResource(ore);
}

void ClassicMine::upgrade(int levels) {
    // Has to be read before the base class applies the levels, because the difference tells how
    // many wagons are new. Going from 1 to 3 wagons creates numbers 1 and 2.
    const int before = toWhole(paramWagonsCount.value());
    Machine::upgrade(levels);
    const ClassicRailWay* rail = findOutgoingConnectionOfType<ClassicRailWay>();
    if (!rail) return;
    // Keeps the wagons' route clear of the rail's ends: it begins 20 after the start and stops 50
    // before the end.
    const Point start = rail->start() + Point{20, 0}, end = rail->end() - Point{50, 0};
    for (int number = before; number < toWhole(paramWagonsCount.value()); ++number) {
        ClassicWagon* wagon =
            myFactory->create<ClassicWagon>({start.x, start.y, start.x, start.y, end.x, end.y, arId, rail->obTo->arId});
        wagon->numOnRoute = number;
        MenuCommandsPerformer::initConnections4PlacedObject(wagon);
    }
}

// ---- the finger ----------------------------------------------------------------------------------------------------

bool ClassicMine::reaction2MouseDown() {
    const Point finger = mouseController()->currentMousePoint();
    // Splits the mine into two touch zones. Inside x 43 to 113 and y -35 to 31, with the pile
    // visible, the finger picks up ore; anywhere else the touch is a tap that adds phase.
    if (!pile_->visible() || std::abs(finger.x - PILE.x) > 35 || std::abs(finger.y + 2) > 33) {
        receivePhase(world().getTapCoef());
        squash_->startAnimation(1);
        initiateSound("hammerHit");
        return false;
    }
    oreOutside += oreDragged;  // another finger may hold some
    // The hand grows with the tap coefficient: at 2 it holds up to 200, or whatever the pile has.
    oreDragged = takeOre(HANDFUL * world().getTapCoef());
    // takeOre redraws an emptied pile only, so a pile that was partly taken needs this call.
    showPile();
    // Remembers which finger took the ore; moves and releases of other fingers are then ignored.
    carrier_ = mouseController()->slot();
    handful_->show(oreDragged);
    handful_->moveTo(PILE);
    return true;
}

bool ClassicMine::reaction2MouseMoveTouched() {
    if (!handful_->visible() || mouseController()->slot() != carrier_) return false;
    handful_->moveTo(mouseController()->currentMousePoint());
    return true;
}

bool ClassicMine::reaction2MouseUp() {
    // The release is judged by where handful_ is, so it must first be brought to the finger.
    reaction2MouseMoveTouched();  // the view may have moved under a resting finger
    return reaction2MouseExit();
}

// Ends the drag. Without a fitting receiver at the rail's end, the mine itself receives the ore,
// so it returns to the pile.
bool ClassicMine::reaction2MouseExit() {
    if (!handful_->visible() || mouseController()->slot() != carrier_) return false;
    IResourceTransferrer* receiver = this;
    if (const ClassicRailWay* rail = findOutgoingConnectionOfType<ClassicRailWay>()) {
        const double carried = std::trunc(handful_->x() - PILE.x), way = std::trunc(rail->obTo->x() - x());
        IResourceTransferrer* next = as<IResourceTransferrer>(rail->obTo);
        // A tenth of the way is enough. If the next machine is 400 away, a handful carried 100
        // goes there, while one carried 30 falls back on the pile.
        if (next && Routines::isValBetween(carried, way / 10, way * 10)) receiver = next;
    }
    // Empties oreDragged while passing its amount on, so the same ore is never both in the hand
    // and at the receiver.
    receiver->receiveResourceFromScreenPoint(std::exchange(oreDragged, 0),
                                             mouseController()->currentGlobalMousePoint());
    handful_->show(0);
    return false;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicMine::insideInitVisuals() {
    Sprite* body = add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::ART_MINEBODY, body, 0, 0, BOTTOM_CENTER);
    light_ = Routines::buildImageFromTexture(Assets::ART_MINELIGHT, body, 0, 0, BOTTOM_CENTER);
    light_->setAlpha(0);
    squash_ = addGesture(body, .3, {{.4, {.scaleX = 1.1, .scaleY = .9}}, {.75, {.scaleX = .95, .scaleY = 1.2}}});

    pile_ = add(make<OreHeap>(120), PILE);
    showPile();
    dug_ = add(make<OreFlight>(PILE, 28));
    dug_->fadesIn = true;
    arriving_ = add(make<OreFlight>(PILE));
    for (OreFlight* flight : {dug_.get(), arriving_.get()}) {
        // Redraws the pile when the ore lands, so it does not grow while the ore is still in the
        // air.
        flight->onLanding = [this] { showPile(); };
        embedVisual(flight);
    }
    add(pile_->count)->moveTo(PILE + pile_->count->position());  // in front, so that landing ore does not hide it

    handful_ = addDistributedSprite()->add(make<OreHeap>(120));  // in front of all that it is carried past
}

void ClassicMine::showPile() { pile_->show(oreOutside); }

void ClassicMine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // A tap completes a whole cycle at once, so the lamp also flares whenever a cycle ends.
    const double afterglow = numCyclesBetweenChecks > 0 ? 1 : light_->alpha() - 1.5 * realTimePassedSinceLastCheck;
    // Shows the brighter of the progress and the fading flare. If the lamp was at 1 and .2 of real
    // time has passed, the flare is at .7 and hides a progress of .3.
    light_->setAlpha(std::clamp(std::max(afterglow, gatheredPhiInCurrentState / neededPhi2ChangeState), 0., 1.));
}
