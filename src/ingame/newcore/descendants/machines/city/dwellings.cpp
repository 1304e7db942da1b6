/*
 * Builds floors that strike coins, in two forms: a house standing in a row and a storey stacked on
 * another building. The shared base derives footprint, pins and pieces from a height, a door line
 * and an eaves line, so each form passes numbers and adds its own lower pins. Each buildPieces
 * must call buildFloor, because that creates the level text and the smoke which later methods use
 * without a check. An outgoing ExpansionBuildingConnection means that something stands on the
 * roof; it holds back new smoke and, for a storey, selling and moving.
 */
#include "ingame/newcore/descendants/machines/city/dwellings.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/connectors/city/cityMarkers.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/SteamStream.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<UnfoldingBasicHouse> unfoldingBasicHouse("UnfoldingBasicHouse");
static const Registered<UnfoldingExpansionMoneyHouse> unfoldingExpansionMoneyHouse("UnfoldingExpansionMoneyHouse");

static const UpgradeRule HOUSE_COIN{
    .paramName = "Coin value",
    .unitsName = "$",
    .paramExpl = "Value of produced coin",
    .startValue = 1,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 10, 10},
    .simpleStep = addDoubling(1),
};

Dwelling::Dwelling(double height, double doorY, double eavesY)
    : paramProducedCoinPrice(*this, HOUSE_COIN), doorY_(doorY), eavesY_(eavesY) {
    isMoneyProducer = isNewUpgradeSystem = true;
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1000);
    outPoint.y = doorY;
    unModifiedPoint4MomentaryButtons = {-70, doorY - 2};
    // The braces hold left, top, right and bottom, not a width and height as Rect::at does: a
    // height of 230 covers y from -230 to 0.
    setFootprint({-110, -height, 110, 0}, 511);
}

Dwelling::~Dwelling() = default;

void Dwelling::makeUpperPins() {
    // One connection at most, so a roof bears a single building and the stack stays one column.
    ConnectorPin* storey = makeOneConnectionPin(0, eavesY_, CONN_BUILDINGEXPANSIONBASE, TYPE_DONOR, .6);
    storey->canHaveOnly1Connection = storey->reflectConnectedObject = true;
    storey->scaleXAfterSetup = -1;
    makeOneConnectionPin(43, doorY_, CONN_JUSTPOSITION9, TYPE_DONOR, 1);
}

// The level text is not refreshed with the other visuals, so it is rewritten here, after the base
// has applied the new levels.
void Dwelling::upgrade(int levels) {
    UnfoldingBuilding::upgrade(levels);
    showLevel();
}

std::string Dwelling::buildInfoTextString() const {
    const double perMinute = getCyclesPerMinute() * getCoinValue();
    return joinLines({buildUpgradeLevelInfo(), buildCurrentRPMInfo(),
                      say("Output coin: ") + Routines::showNumberWithDecimals(getCoinValue(), 0),
                      buildProductionInfo(perMinute, say(" CPM")), buildTotalEarningsInfo(), buildBoostInfo()});
}

/// The scaffold bears whatever is put on the roof before there are walls.
void Dwelling::buildScaffold(double baseHeight) {
    constexpr double POST = 90;
    Sprite* const scaffold = add(make<Sprite>());
    // Lays a plank between two points by centring the picture on their middle, stretching it to
    // their distance and turning it. With eaves at -142 and a base of 30, a brace from {-90, -30}
    // to {90, -136} is about 209 long and turned by -.53 radians.
    const auto nail = [scaffold](Point from, Point to, double thickness) {
        const Point middle = (from + to) * .5, way = to - from;
        const Ref<Image> beam =
            Routines::buildImageFromTexture(Assets::ART_BUILD_PLANKBETWEENFLOORS, scaffold, middle.x, middle.y);
        beam->setScale(std::hypot(way.x, way.y) / beam->width(), thickness);
        beam->setRotation(std::atan2(way.y, way.x));
    };
    // Y grows downwards, so the platform lies 6 below the eaves.
    const double top = eavesY_ + 6;
    // Each brace goes from one post to the top of the opposite one, and the pair forms a cross.
    for (const double x : {-POST, POST}) nail({x, -baseHeight}, {-x, top}, .6);
    for (const double x : {-POST, POST}) nail({x, 0}, {x, top}, .9);
    nail({-POST - 14, top}, {POST + 14, top}, 1);
    // It stands unchanged until .5, when the wall from buildFloor has finished rising, and only
    // then goes away.
    letArrive(scaffold, {{0}, {.5}, {.6, {}, {1, 0}}, {1, {}, {0, 0}}});
}

// Later pieces lie in front of earlier ones, so the scaffold comes first and the door and level
// text last. The wall rests on top of the base, hence -baseHeight both as its place and as the
// height it rises by.
void Dwelling::buildFloor(Texture* wall, Texture* base, double baseHeight) {
    buildScaffold(baseHeight);
    smoke_ = add(make<SteamStream>(), {56, eavesY_ - 100});
    buildPiece(Assets::ART_BUILD_PIPE, {56, eavesY_ - 34}, slides(.8, 1, {0, 72}));
    buildPiece(Assets::ART_BUILD_ROOF, {0, eavesY_}, slides(.5, .8, {0, 88}));
    buildPiece(wall, {0, -baseHeight}, rises(.1, .5, baseHeight));
    buildFitting(Assets::ART_BUILD_WINDOW, {-66, doorY_}, swells(.8));
    buildPiece(base, {});
    buildCoinDoor({-17, doorY_ + 33});
    level_ = add(make<ShadowedTextFieldOld>(50, "", 24, Colors::INK, Colors::CHALK), {-66, doorY_ - 10});
    // The text was created empty and would stay blank until the next upgrade.
    showLevel();
}

// Level 0 shows nothing rather than a zero.
void Dwelling::showLevel() { level_->showText(upgradeLevel > 0 ? std::to_string(upgradeLevel) : ""); }

void Dwelling::applyObjScaleX2Visuals() {
    UnfoldingBuilding::applyObjScaleX2Visuals();
    // Cancels the mirroring of the building, so that the digits stay readable.
    level_->setScaleX(objScaleX);
}

void Dwelling::react2ReleasedCoin() {
    // The smoke comes out above the eaves, where the next storey would stand, so only the topmost
    // floor starts it.
    if (!findOutgoingConnectionOfType<ExpansionBuildingConnection>()) smoke_->start();
}

void Dwelling::actualizeVisualsFromCurrentPhaseAndState() {
    UnfoldingBuilding::actualizeVisualsFromCurrentPhaseAndState();
    // Runs whether or not the roof is taken, so smoke already in the air goes on after a storey is
    // added.
    smoke_->makeStep();
}

// ---- the house -----------------------------------------------------------------------------------------------------

UnfoldingBasicHouse::UnfoldingBasicHouse() : Dwelling(230, -88, -142) { neededPhi2ChangeState = 12; }

void UnfoldingBasicHouse::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeNeighbourPin({320, 0}, 1);
    makeRowPin();
    makeGroundPin();
    makeUpperPins();
}

void UnfoldingBasicHouse::buildPieces() {
    buildGround();
    buildFloor(Assets::ART_BUILD_WALLSTONE, Assets::ART_BUILD_BASEMENT, 30);
}

// ---- the storey ----------------------------------------------------------------------------------------------------

UnfoldingExpansionMoneyHouse::UnfoldingExpansionMoneyHouse() : Dwelling(200, -67, -121) { neededPhi2ChangeState = 8; }

bool UnfoldingExpansionMoneyHouse::isSellable() const {
    return !findOutgoingConnectionOfType<ExpansionBuildingConnection>();
}

void UnfoldingExpansionMoneyHouse::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeStoreyPin();
    makeUpperPins();
}

void UnfoldingExpansionMoneyHouse::createOnscreenButtons4PossibleActions() {
    Dwelling::createOnscreenButtons4PossibleActions();
    // A storey that bears another can't be moved either, as what stands on it would lose its
    // support.
    if (isSellable()) createMoveButton();
}

void UnfoldingExpansionMoneyHouse::buildPieces() {
    // A storey gets no ground, and its base is a plank 9 high in place of the house's basement of
    // 30.
    buildFloor(Assets::ART_BUILD_WALL, Assets::ART_BUILD_PLANKBETWEENFLOORS, 9);
}
