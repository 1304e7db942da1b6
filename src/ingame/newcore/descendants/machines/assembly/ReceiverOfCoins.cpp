/*
 * Pays a bonus on coins that the base class has cashed, and shows the money of the whole world.
 * One coefficient, the boost times one plus the upgraded share, serves both the payment and the
 * info text. After paying, the coin's place decides which of three entries gulps, while the bolt
 * turns for each coin.
 */
#include "ingame/newcore/descendants/machines/assembly/ReceiverOfCoins.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<ReceiverOfCoins> receiverOfCoins("ReceiverOfCoins");

// The share is kept as a fraction, and the 100 given to the parameter turns it into percent for
// display. From 0, nine simple steps and one node step make .09 + .1 = .19.
static const UpgradeRule SAFES_SHARE{
    .paramName = "Coin increase",
    .unitsName = "%",
    .paramExpl = "Increase of entered coin",
    .startValue = 0,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .simpleStep = [](double share, int, int) { return share + .01; },
    .nodeStep = [](double share, int) { return share + .1; },
};

ReceiverOfCoins::ReceiverOfCoins() : paramPercentageIncrease(*this, SAFES_SHARE, 100) {
    layersIds = {4};
    // A thin strip from -190 to -184, which ends 24 above the top of the intersection rectangle;
    // inPoint is the middle of its upper edge.
    enterZoneRect = Rect::at(-70, -190, 140, 6);
    inPoint = {0, -190};
    intersectionFlags = 1024;
    intersectionRect = Rect::at(-140, -160, 280, 160);
    initLongTapController(intersectionRect);
    eftRect = Rect::at(-140, -200, 280, 200);
    unModifiedPoint4MomentaryButtons = {100, -160};
    moveButtonPoint = Point{};
    isBoostable = omitStateChangeFunction = isNewUpgradeSystem = true;
}

ReceiverOfCoins::~ReceiverOfCoins() = default;

void ReceiverOfCoins::createConnectionPointsAndPins() {
    CoinCasher::createConnectionPointsAndPins();
    makeFloorPin(*this);
    makeTrackPin(*this, {0, -20}, {165, 50});
}

double ReceiverOfCoins::getOutputCoefFromParams() const {
    // The boost multiplies the coin's own value too, not just the share: a boost of 2 with a share
    // of .19 gives 2.38.
    return getBoostFactor() * (1 + paramPercentageIncrease.value());
}

std::string ReceiverOfCoins::buildInfoTextString() const {
    return joinLines({buildUpgradeLevelInfo(), CoinCasher::buildInfoTextString(),
                      sayAmount("Each coin is turned into ", getOutputCoefFromParams()),
                      sayAmount("Increased total by: ", lifetimeEarnings), buildBoostInfo()});
}

void ReceiverOfCoins::react2Cashed(const ItemTransported& coin) {
    // Earns only what goes beyond the coin's own value: a coin of 10 at 2.38 adds 13.8 here. At a
    // coefficient of 1 nothing is left over and no earning is made.
    if (const double extra = coin.transportedValue() * (getOutputCoefFromParams() - 1); extra > 0)
        earn(extra, Earning::STORAGE);
    // Measured from the safe's middle: a coin at 40 came from above, one at 120 from the right,
    // one at -120 from the left. Exactly 100 already counts as a side.
    const double aside = coin.x() - x();
    (std::abs(aside) < 100 ? topGulp_ : aside > 0 ? rightGulp_ : leftGulp_)->startAnimation(1);
    boltTurn_->startAnimation(1);
    initiateSound("coinDrop", .1);
}

void ReceiverOfCoins::insideInitVisuals() {
    // The nodes multiply their scale by the facing, so the left entry swells from -1 to -1.1 and
    // never flips over during a gulp. The modifier is returned for react2Cashed to start.
    const auto buildEntry = [this](Texture* picture, Point at, Anchor anchor, double facing) {
        const Ref<Image> entry = Routines::buildImageFromTexture(picture, this, at.x, at.y, anchor);
        entry->setScaleX(facing);
        ImageModifier* gulp = createModifier4Dob(entry, .3);
        gulp->addAnimNode(.3, {.x = at.x, .y = at.y, .scaleX = 1.1 * facing, .scaleY = .9});
        gulp->addAnimNode(.7, {.x = at.x, .y = at.y, .scaleX = .9 * facing, .scaleY = 1.1});
        return gulp;
    };
    topGulp_ = buildEntry(Assets::NEW_SAFE_ENTRYTOP, {0, -152}, BOTTOM_CENTER, 1);
    leftGulp_ = buildEntry(Assets::NEW_SAFE_ENTRYSIDE, {-114, -10}, LEFT, -1);
    rightGulp_ = buildEntry(Assets::NEW_SAFE_ENTRYSIDE, {114, -10}, LEFT, 1);
    Routines::buildImageFromTexture(Assets::NEW_SAFE_BODY, this, 0, 20, BOTTOM_CENTER);

    // A full turn ends where it began, so the bolt does not jump when the gesture is over.
    boltTurn_ = addGesture(Routines::buildImageFromTexture(Assets::NEW_SAFE_BOLT, this, 0, -96), .5,
                           {{1, {.rotation = 2 * PI}}});
    counter_ = add(make<SimpleTextCoinInformer>(40, 0xFFB533), {0, -32});
}

void ReceiverOfCoins::actualizeVisualsFromCurrentPhaseAndState() {
    CoinCasher::actualizeVisualsFromCurrentPhaseAndState();
    // This is the world's total, so two safes show the same number.
    counter_->showVal(world().money);
}
