#include "ingame/newcore/descendants/machines/underwater/OxygenVolcano.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/underwater/OxygenBubble.h"
#include "ingame/newcore/descendants/machines/underwater/BubbleTube.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<OxygenVolcano> oxygenVolcano("OxygenVolcano");

static constexpr struct {
    std::string_view gas, explanation;
    uint32_t light;
} VENTS[] = {
    {.gas = "oxygen", .explanation = "Produces oxygen for your underwater base", .light = 0x90FFF0},
    {.gas = "neon", .explanation = "Produces neon for mixers and boosters", .light = 0xFFB060},
    {.gas = "helium", .explanation = "Produces helium for mixers and boosters", .light = 0xD0FF70},
};

static constexpr double FRESH = 2.9;  // taps that a fresh one needs for a bubble

static int toGas(double number) { return number == 0 || number == 1 ? int(number) : int(OxygenBubble::HELIUM); }

OxygenVolcano::OxygenVolcano()
    : bubbles_(*this, {.hold = .1, .holdWhenCrowded = 10}, [this](const auto& load) { releaseBubble(load); }) {
    isBoostable = true;
    neededPhi2ChangeState = FRESH;
    outPoint = {0, -150};
    unModifiedPoint4MomentaryButtons = {0, 50};
    setFootprint(Rect::at(-161, -147, 326, 147), 1024);
}

OxygenVolcano::~OxygenVolcano() = default;

void OxygenVolcano::initProperties(Arguments& from) {
    Machine::initProperties(from);
    producedGasType = toGas(from.number());
}

void OxygenVolcano::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.write(producedGasType);
}

void OxygenVolcano::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    producedGasType = toGas(from.numberSince("0.2.9"));
}

void OxygenVolcano::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeHammerSeats(CONN_HAMMERHIT, {{-100, -163}, {-67, -34}, {67, -34}, {100, -163}});
    makeOneConnectionPin(0, -450, CONN_JUSTPOSITION4, TYPE_DONOR, 1)->setShapeParams(SHAPE_RECT, 20, 200);
}

// ---- bubbles -------------------------------------------------------------------------------------------------------

bool OxygenVolcano::reaction2MouseUp() {
    receivePhase(world().getTapCoef());
    initiateSound("hammerHit", 0, 0, .25);
    return false;
}

double OxygenVolcano::getOutputCoefFromParams() const { return 2 * getBoostFactor() * (1 + upgradeLevel); }

void OxygenVolcano::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    neededPhi2ChangeState += .001 * numCyclesBetweenChecks;
    const double value = outputVal * getOutputCoefFromParams() * numCyclesBetweenChecks;
    countOutput(value, Earning::AIR_FROM_VOLCANO);
    bubbles_.add(numCyclesBetweenChecks, value);
}

double OxygenVolcano::getTiredness() const { return std::max(0., 1 - FRESH / neededPhi2ChangeState); }

void OxygenVolcano::releaseBubble(const OutputBatch::Load& load) {
    constexpr double RIM = 40;  // of the crater, from its middle
    auto* bubble = bubbles_.makeItem<OxygenBubble>(load, getMovedItemCoords(1), producedGasType);
    for (const BubbleTube* tube : myFactory->findAll<BubbleTube>())  // the lowest in the crater is fed from below
        if (std::abs(tube->x() - x()) <= RIM && tube->y() > bubble->y() && tube->y() <= y())
            bubble->changePos({x(), tube->y()});
    bubble->startRising();
    puff_->startUnlessRunning();
    gauge_->showCompletion();
    initiateSound("waterBubble", .1, 0, .25);
}

// ---- what it tells -------------------------------------------------------------------------------------------------

std::string OxygenVolcano::getLocalizedName() const { return say("Underwater volcano"); }
std::string OxygenVolcano::getLocalizedExplanation() const { return say(VENTS[producedGasType].explanation); }

std::string OxygenVolcano::buildInfoTextString() const {
    return joinLines({say("Produces _0_ of _1_ every _2_ taps",
                          {Routines::showNumberInAAFormat(outputVal * getOutputCoefFromParams()),
                           say(VENTS[producedGasType].gas), Routines::showNumberInSmallFormat(neededPhi2ChangeState)}),
                      sayAmount("Produced total: ", lifetimeEarnings), buildBoostInfo()});
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void OxygenVolcano::insideInitVisuals() {
    initMouseController();
    SeaLooks::addHalo(*this, {0, -170}, {310, 310}, VENTS[producedGasType].light, .55);
    Sprite* mountain = add(make<Sprite>());
    shudder_ = addGesture(mountain, .1, {{.5, {.scaleX = 1.04, .scaleY = 1.04}}});
    rock_ = Routines::buildImageFromTexture(Assets::DPW_VOLCANOBOTTOM, mountain, 0, 30, BOTTOM_CENTER);
    crater_ = Routines::buildImageFromTexture(Assets::DPW_VOLCANOTOP, mountain, 0, -36, BOTTOM_CENTER);
    puff_ = addGesture(crater_, .2, {{.4, {.scaleX = 1.08, .scaleY = 1.08}}});
    Sways::of(*this).swing(crater_, Property::Alpha, -.2, 0, 3);
    Routines::buildMCFromTextures(Assets::NEX_VOLCANOTYPEMARKER, mountain, 0, -52)->setFrame(producedGasType);
    gauge_ = SeaLooks::addBar(mountain, {0, -12}, 46, 6, SeaLooks::GASES[producedGasType]);
}

void OxygenVolcano::actualizeVisualsFromCurrentPhaseAndState() {
    constexpr uint32_t WHITE = 0xFFFFFF, GREY_ROCK = 0x7C8C92, EMBERS = 0x56646A;
    rock_->setTint(Colors::blend(WHITE, GREY_ROCK, getTiredness()));
    crater_->setTint(Colors::blend(VENTS[producedGasType].light, EMBERS, getTiredness()));
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(gatheredPhiInCurrentState, neededPhi2ChangeState);
}
