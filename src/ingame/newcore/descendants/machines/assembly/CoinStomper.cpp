/*
 * Sets up the quick, weaker variant of CoinRaiser: its upgrade numbers, shape, sound and drawing.
 * Charging and raising stay in the base class, which calls showBlitz for a coin on its way
 * through. insideInitVisuals has to fill gauge_, lamp_ and all four entries of blow_ first, since
 * the blitz and the regular update use them without a check.
 */
#include "ingame/newcore/descendants/machines/assembly/CoinStomper.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<CoinStomper> coinStomper("CoinStomper");

static const UpgradeRule STOMPED_INCREASE{
    .paramName = "Coin increase",
    .unitsName = "$",
    .paramExpl = "Coin increase per stomping",
    .startValue = 2,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 5, 5},
    .simpleStep = addDoubling(1),
};

// No simple step is given; node steps halve the time, from 2 seconds to 1 and then to .5.
static const UpgradeRule STOMPER_RECHARGE{
    .paramName = "Recharge time",
    .unitsName = "sec",
    .paramExpl = "Recharge time",
    .startValue = 2,
    .nodes = {NodeFunctionParams::NATURAL, 10},
    .nodeStep = [](double seconds, int) { return seconds / 2; },
};

static const CoinRaiser::Kind STOMPER{.increase = STOMPED_INCREASE,
                                      .recharge = STOMPER_RECHARGE,
                                      .source = Earning::STOMPERS,
                                      .pause = .25,
                                      .halfWidthOfBlitz = 10,
                                      .sidePinType = CONN_STOMPERJOINTBOOST,
                                      .sidePin = {102, -134}};

CoinStomper::CoinStomper() : CoinRaiser(STOMPER) {
    eftRect = intersectionRect = Rect::at(-95, -185, 190, 185);
    initLongTapController(intersectionRect);
    unModifiedPoint4MomentaryButtons = {70, -180};
}

CoinStomper::~CoinStomper() = default;

// With a coefficient of 1 a tap brings 2 seconds, which is the whole recharge time before the
// first node step and twice as much as is needed after it.
double CoinStomper::getSecondsOfTap() const { return 2 * world().getTapCoef(); }

std::string CoinStomper::describeRate(const std::string& inMinute) const {
    return say("Production rate: _0_ CPM", {inMinute});
}

void CoinStomper::showBlitz() {
    for (ImageModifier* part : blow_) part->startAnimation(1);
    initiateSound("stamp");
}

void CoinStomper::insideInitVisuals() {
    buildLegs(Assets::NEW_STOMPERLEG, 104);
    blow_[0] = addGesture(Routines::buildImageFromTexture(Assets::NEW_STOMPERSTAMP, this, 0, -68, BOTTOM_CENTER), .3,
                          {{.25, {.y = 56}}, {.5, {.y = 56, .scaleX = 1.2}}});

    Sprite* front = add(make<Sprite>(), {0, -140});
    // Lamp, body and gauge are children of front, so this one gesture jolts them together.
    blow_[1] = addGesture(front, .5, {{.3, {.y = 5, .scaleX = 1.04, .scaleY = 1.1}}});
    lamp_ = Routines::buildMCFromTextures(Assets::NEX_DOOR_BULB, front, 0, -44);
    Routines::buildImageFromTexture(Assets::NEW_STOMPERBODY, front);
    gauge_ = front->add(make<ArrowInformer>(), {-47, -3}, .55);

    for (double side : {-1, 1}) {
        const Ref<Image> puff = Routines::buildImageFromTexture(Assets::NEW_STOMPERCLOUD, this, 0, 18, BOTTOM_LEFT);
        // Keeps the puff out of sight until showBlitz starts its animation.
        puff->setScale(0);
        ImageModifier* spread = blow_[side < 0 ? 2 : 3] = createModifier4Dob(puff, .4);
        spread->addAnimNode(.2, {.y = 18, .scaleX = 0, .scaleY = 0});
        // A side of -1 mirrors the left puff, so the two spread outwards from the middle. The
        // nodes repeat the y of 18 at which the puff was built.
        spread->addAnimNode(.5, {.y = 18, .scaleX = side});
        spread->addAnimNode(.999, {.y = 18, .scaleX = 1.2 * side, .alpha = 0});
    }
}

void CoinStomper::actualizeVisualsFromCurrentPhaseAndState() {
    CoinRaiser::actualizeVisualsFromCurrentPhaseAndState();
    // Frame 4 shows for as long as it recharges, frame 0 once the charge is full.
    lamp_->setFrame(getCharge() < 1 ? 4 : 0);
}
