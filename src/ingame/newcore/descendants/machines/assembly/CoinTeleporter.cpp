/*
 * Takes a falling coin at its base and lets it fall again from an exit that can be dragged on its
 * own. outPoint holds the exit relative to the base, and the exit's sprite and the lightning are
 * placed by it. After a coin has passed, cooldownTime_ keeps the entry for drops closed until
 * calcStateInMoment has run it down to 0. The gauge, the window arrows and the info text follow
 * that same time.
 */
#include "ingame/newcore/descendants/machines/assembly/CoinTeleporter.h"

#include "globals/Translator.h"
#include "gui/buttons/icons.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/descendants/machines/assembly/floorPins.h"
#include "ingame/newcore/service/actors/pinActors.h"
#include "ingame/newcore/service/actors/placingActors.h"
#include "ingame/newcore/visuals/TeleportWindowVis.h"
#include "ingame/newcore/visuals/electric/LightningTrack.h"
#include "ingame/newcore/visuals/gauges/ArrowInformer.h"
#include "managers/Assets.h"
#include "service/display.h"
#include "service/formatting.h"
#include "service/plane.h"

namespace {
struct TeleporterDragActor : PointDragActor {
    void lead(Point to) override { host<CoinTeleporter>().setOutCoords(to); }
};
}  // namespace

static const Registered<CoinTeleporter> coinTeleporter("CoinTeleporter");
// These names are the link to the buttons: createOnscreenButtons4PossibleActions passes the same
// strings, so a name has to change in both places.
static const RegisteredActor<GroupDragActor> dragsTeleporterBase("dragTeleporterBase");
static const RegisteredActor<TeleporterDragActor> dragsTeleporterExit("dragTeleporter");

static constexpr double MAX_COOLDOWN = 3;
static constexpr Point ENTRY_WINDOW{0, -25};

CoinTeleporter::CoinTeleporter() {
    outPoint = {150, -150};
    canReceiveItemsFromDrop = omitStateChangeFunction = true;
    enterZoneRect = Rect::at(-50, -50, 100, 2);
    canHostGremlin = false;
    intersectionFlags = 1024;
    intersectionRect = Rect::at(-50, -70, 100, 70);
    initLongTapController(intersectionRect);
}

CoinTeleporter::~CoinTeleporter() = default;

void CoinTeleporter::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // The two zeros fill cells that loadProperties skips; leaving them out would shift whatever is
    // read afterwards.
    for (double cell : {outPoint.x, outPoint.y, 0., 0.}) to.write(cell);
}

void CoinTeleporter::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    outPoint = from.point();
    // Older records lack the two extra cells, and a skip there would swallow data that belongs to
    // something else.
    if (from.isAtLeast("0.5.5")) from.skip(2);
}

void CoinTeleporter::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFloorPin(*this);
    makeTrackPin(*this, {0, -10}, {5, 12});
}

// ---- its two ends --------------------------------------------------------------------------------------------------

void CoinTeleporter::setOutCoords(Point inWorld) {
    // Arrives in world coordinates and is stored relative to the base: {500, 300} with the base at
    // {400, 400} becomes {100, -100}.
    outPoint = inWorld - position();
    exit_->moveTo(outPoint);
    initBorderRect();
    forgetEndDrop();
}

void CoinTeleporter::changePos(Point to) {
    // Has to be read before the move, while it still gives the old place. If the move can't be
    // rolled back, the exit then stays put in the world: a base that goes 50 to the right turns an
    // outPoint.x of 150 into 100. Otherwise the offset is kept and the exit goes along.
    const Point exit = getMovedItemCoords(1);
    Machine::changePos(to);
    if (!canBRolledBack) setOutCoords(exit);
}

bool CoinTeleporter::isPointInLongTapReactingRect(Point inWorld) const {
    return Machine::isPointInLongTapReactingRect(inWorld) ||
           Routines::isDistBetweenPointsSmallerThan(inWorld, getMovedItemCoords(1), 40);
}

void CoinTeleporter::createOnscreenButtons4PossibleActions() {
    Machine::createOnscreenButtons4PossibleActions();
    createVisButton({Icon::HANDLE, "dragTeleporterBase", {}, "Drag the machine", true});
    if (!game().isModifyingObjects())
        createVisButton({96, "dragTeleporter", outPoint, "Drag the teleporter output", true, 1});
}

// ---- teleporting ---------------------------------------------------------------------------------------------------

bool CoinTeleporter::canTakeMovedObjectFromDrop(const ItemTransported* item) const {
    return item->isMoney() && cooldownTime_ <= 0;
}

void CoinTeleporter::receiveEnteringItem(ItemTransported* item, bool) {
    dropItem2FirstOutJoint(item);
    cooldownTime_ += MAX_COOLDOWN;
    for (TeleportWindowVis* window : windows_) window->showFlash();
    lightning_->setProperties(ENTRY_WINDOW, outPoint, this);
    initiateSound("zapSmall");
}

void CoinTeleporter::calcStateInMoment(double ingameMoment) {
    Machine::calcStateInMoment(ingameMoment);
    // A new cooldown is added to what is here, so without the clamp surplus time would shorten it:
    // .5 left less 2 passed gives 0, not -1.5.
    cooldownTime_ = std::max(0., cooldownTime_ - timePassedSinceLastCheck);
}

std::string CoinTeleporter::buildInfoTextString() const {
    // Rounded up, so 2.3 seconds count as 3 and the text does not reach 0 while the cooldown still
    // runs.
    return cooldownTime_ > 0 ? say("Cooldown: ") + Routines::convertSeconds2TimeString(std::ceil(cooldownTime_))
                             : say("Ready to work");
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void CoinTeleporter::insideInitVisuals() {
    Routines::buildImageFromTexture(Assets::NEW_TELEPORTER_FRAME_INN, this, 0, 20, BOTTOM_CENTER);
    gauge_ = add(make<ArrowInformer>(), {0, -92}, .5);
    windows_[0] = add(make<TeleportWindowVis>(true), ENTRY_WINDOW);

    exit_ = add(make<Sprite>(), outPoint);
    // setOutCoords moves exit_ and the bobbing loop moves afloat; on a single sprite the two would
    // compete for the same y.
    Sprite* afloat = exit_->add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::NEW_TELEPORTER_FRAME_OUT, afloat);
    windows_[1] = afloat->add(make<TeleportWindowVis>(false));
    addLoop(afloat, 5, {{.5, {.y = -10}}});

    lightning_ = make<LightningTrack>();
    lightning_->offsetDist = 0;
}

void CoinTeleporter::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gauge_->showValue(cooldownTime_, MAX_COOLDOWN);
    for (TeleportWindowVis* window : windows_) {
        cooldownTime_ > 0 ? window->hideArrows() : window->showArrows();
        window->doAnimStep(realTimePassedSinceLastCheck);
    }
}
