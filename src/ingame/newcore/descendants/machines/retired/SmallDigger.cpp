#include "ingame/newcore/descendants/machines/retired/SmallDigger.h"

#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/retired/digging.h"
#include "ingame/newcore/service/rotation/OptimalOmegaChecker.h"
#include "ingame/newcore/visuals/SteamStream.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "platform/Clock.h"
#include "service/ImageModifier.h"
#include "service/plane.h"

static const Registered<SmallDigger> smallDigger("SmallDigger");

static constexpr Point AXLE{0, -62}, ANCHOR{34, -92};

SmallDigger::SmallDigger() {
    ownOmega = .1;
    neededPhi2ChangeState = .3 + .01 * Chance::next();  // so that two never keep step
    optimalOmegaChecker = std::make_unique<OptimalOmegaChecker>(1);
}

SmallDigger::~SmallDigger() = default;

void SmallDigger::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({}, CONN_JUSTPOSITION, TYPE_DONOR);
}

void SmallDigger::handleCurrentStateCompletion() {
    Machine::handleCurrentStateCompletion();
    if (DiggedPit* pit = findConnectedObjectOfType<DiggedPit>(false, true))
        pit->incDepthNumTimes(numCyclesBetweenChecks * getOutputCoefFromParams());
}

void SmallDigger::insideInitVisuals() {
    const auto animate = [this](Image* picture, KeyFrames nodes) {
        ImageModifier* modifier = createModifier4Dob(picture, neededPhi2ChangeState, true);
        for (const auto& [share, look] : nodes) modifier->addAnimNode(share, look);
        modifier->startAnimation(ImageModifier::FOREVER, .4 * neededPhi2ChangeState + gatheredPhiInCurrentState);
        return modifier;
    };
    support_ = showPicture("TEX_DIG_SHOVELSUPPORT", this, ANCHOR, BOTTOM_CENTER);
    showPicture("TEX_DIG_BASE", this, {}, BOTTOM_CENTER);
    shovel_ = showPicture("TEX_DIG_SHOVEL", this, AXLE, RIGHT);
    digging_ =
        animate(shovel_, {{.36, {.x = -12, .y = AXLE.y, .rotation = -.6}}, {.65, {.y = AXLE.y, .rotation = .7}}});
    animate(showPicture("TEX_DIG_DISK", this, AXLE), {{1, {.y = AXLE.y, .rotation = -2 * PI}}});

    Image* clod = showPicture("TEX_DIG_EARTH", this, {-150, 30});
    clod->setAlpha(0);
    animate(clod, {{.36, {.x = -150, .y = 30, .alpha = 0}},
                   {.65, {.x = -130, .y = -180}},
                   {.9, {.x = -40, .y = -240, .alpha = 0}}});

    steam_ = add(make<SteamStream>(), ANCHOR);
}

void SmallDigger::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    const Point grip = shovel_->position() + Routines::rotatePointByAngle({-155, 0}, shovel_->rotation());
    Routines::placeVerticalImageBetween2Points(support_, ANCHOR, grip);
    if (digging_->hasJustCrossedLambda(.36)) steam_->start();
    steam_->makeStep();
}
