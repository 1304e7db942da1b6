/*
 * Digs ore from motion and keeps it on a heap. Taps send in an impulse and hammers can dock at
 * four seats; each full cycle of 10 adds ore to the batch dug_, whose callback drop moves it to
 * oreOutside and starts the throw. OldWagon then takes it away with takeOre. Ore thus lies in two
 * places, waiting in dug_ and out on the heap, and the save record holds both so that none is
 * lost.
 */
#include "ingame/newcore/descendants/machines/earliest/OldMine.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/visuals/effects/EnergeticTouchVisual.h"
#include "ingame/newcore/visuals/gauges/TextPlate.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<OldMine> oldMine("OldMine");

static constexpr Point ON_RAIL{0, 30}, HEAP{-80, 12};

static const UpgradeRule ORE_PRODUCTION{
    .paramName = "Ore output/tap",
    .paramExpl = "Ore output per tap",
    .startValue = 2,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .nodeStep = [](double ore, int) { return std::ceil(ore * 1.5); },
};

OldMine::OldMine()
    : paramOreProduction(*this, ORE_PRODUCTION, .1),
      dug_(*this, {.pause = 1.5, .isInRecord = true}, [this](const auto& load) { drop(load.number); }) {
    layersIds = {0};
    neededPhi2ChangeState = 10;
    setFootprint(Rect::at(-135, -150, 270, 150), 511);
    unModifiedPoint4MomentaryButtons = {-76, 82};
    isNewUpgradeSystem = true;
    initMouseController();
}

OldMine::~OldMine() = default;

void OldMine::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(oreOutside);
    to.write(dug_.waiting().number);
}

void OldMine::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    oreOutside = from.amount();
    dug_.restore({from.number()});
}

void OldMine::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    const auto onRail = [this](double x, ConnectionType type, PinType side) {
        ConnectorPin* pin = makeOneConnectionPin(x, ON_RAIL.y, type, side, 1);
        pin->canHaveOnly1Connection = true;
        return pin;
    };
    // The acceptor lies 500 to the left of the donor, so mines whose pins meet stand 500 apart.
    // The limit of one connection a pin keeps the row from branching.
    onRail(-500, CONN_OLDMINESCHAIN, TYPE_ACCEPTOR);
    onRail(0, CONN_OLDMINESCHAIN, TYPE_DONOR)->isBasementWhenConnected = true;
    int place = 0;
    for (const Point seat : {Point{-139, -92}, {-28, -166}, {97, -151}, {153, -19}}) {
        ConnectorPin* hammer = makeOneConnectionPin(seat.x, seat.y, CONN_OLDHAMMERHIT, TYPE_ACCEPTOR, 1);
        hammer->face(PI / 3 * place++ - PI / 2);
    }
    onRail(0, CONN_OLDWAGON, TYPE_DONOR);
}

void OldMine::onCreated() {
    Machine::onCreated();
    // Bought at the very point where the CONN_OLDWAGON pin sits, so the wagon starts out on its
    // pin.
    WorldTools::buy("PURC_OLDWAGON", position() + ON_RAIL);
}

std::string OldMine::getLocalizedExplanation() const { return sayAmount("Ore produced: ", lifetimeEarnings); }

std::string OldMine::buildInfoTextString() const { return buildUpgradeLevelInfo() + '\n' + buildTotalEarningsInfo(); }

// ---- ore -----------------------------------------------------------------------------------------------------------

bool OldMine::reaction2MouseDown() {
    receiveImpulse2Transmit(world().getTapCoef(), 1);
    EnergeticTouchVisual::showAt(world(), mouseController()->currentGlobalMousePoint());
    squash_->startAnimation(1);
    initiateSound("hammerHit", .2, 0, .25);
    return true;
}

void OldMine::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    // One call can cover several cycles: three of them at a production value of 2 dig 3 * 2 * 2 =
    // 12. The ore counts as output now, before the batch drops it on the heap.
    const double ore = numCyclesBetweenChecks * 2 * paramOreProduction.value();
    dug_.add(ore);
    countOutput(ore, Earning::ORE_MINED);
}

void OldMine::drop(double ore) {
    oreOutside += ore;
    throw_->startAnimation(1);
}

double OldMine::takeOre(double most) {
    // Asking for 20 with 12 on the heap returns 12 and leaves 0, so the caller must go by the
    // returned amount, not by what it asked for.
    const double taken = std::min(most, oreOutside);
    oreOutside -= taken;
    return taken;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OldMine::insideInitVisuals() {
    const auto& pictures = Assets::allTextures;
    // The body's origin is on the rail and the picture stands on it, so squash_ stretches it from
    // the ground up and not about its middle.
    Sprite* body = add(make<Sprite>(), ON_RAIL);
    showPicture("TEX_MINE", body, {}, BOTTOM_CENTER);
    light_ = showPicture("TEX_MINELIGHT", body, {10, -62});
    squash_ = addGesture(body, .4, {{.3, {.scaleX = 1.1, .scaleY = .9}}, {.7, {.scaleX = .9, .scaleY = 1.1}}});
    showPicture("TEX_MINEFLOOR", this, {0, ON_RAIL.y}, TOP_CENTER);

    heap_ = Routines::buildMCFromTextures(pictures.textures("TXS_ORE"), this, HEAP.x, HEAP.y);
    const Ref<Clip> lump = Routines::buildMCFromTextures(pictures.textures("TXS_ORE"), this, 10, -40);
    lump->setScale(.4);
    lump->setAlpha(0);
    throw_ = createModifier4Dob(lump, .5);
    throw_->addAnimNode(.5, {.x = -10, .y = -120, .scaleX = .7, .scaleY = .7});
    throw_->addAnimNode(.9, {.x = HEAP.x, .y = HEAP.y, .scaleX = .8, .scaleY = .8});
    throw_->addAnimNode(1, {.x = HEAP.x, .y = HEAP.y, .alpha = 0});

    amount_ = add(make<TextPlate>(), {HEAP.x, HEAP.y - 72});  // above the wagons
    // Sets the heap and its plate at once, so that an empty heap is hidden from the start.
    seldomActualizeInterface();
}

void OldMine::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    // Full brightness comes at a readiness of .9, a little before the batch is due; .45 gives
    // half.
    light_->setAlpha(std::min(1., dug_.getReadiness() / .9));
}

void OldMine::seldomActualizeInterface() {
    heap_->setVisible(oreOutside > 0);
    amount_->setVisible(oreOutside > 0);
    if (oreOutside > 0) amount_->showNumber(Routines::showNumberInAAFormat(oreOutside));
}
