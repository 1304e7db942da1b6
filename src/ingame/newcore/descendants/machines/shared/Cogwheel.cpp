/*
 * Builds a wheel of one or more rings, gives it the pins through which it meshes, and turns its
 * picture with the mechanical system it belongs to. Initialising or loading fills the radii, and
 * at least one must be there before pins and visuals are made. Drawing also records how many teeth
 * each ring got. When a connection joins the cog to a train, those counts set the starting angle
 * and the ratio of its picture, so that teeth meet gaps. Finger movements go to spin_, whose
 * finished turns are reported to the world.
 */
#include "ingame/newcore/descendants/machines/shared/Cogwheel.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "ingame/newcore/basics/Arguments.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/service/MouseController.h"
#include "ingame/newcore/service/rotation/MechaSystem.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<Cogwheel> cogwheel("Cogwheel");

static constexpr double LARGEST = 1000;  // radius that a save may hold

Cogwheel::Cogwheel() {
    layersIds = {3};
    mustBElementOfSystem = true;
    omitStateChangeFunction = true;
    intersectionFlags = 511;
    point4RPMInformer = moveButtonPoint = Point{};
    numRequiredBasements = 0;
}

void Cogwheel::initProperties(Arguments& from) {
    Machine::initProperties(from);
    isClockWise = from.flag(true);
    // The ring count is held between 1 and what the arguments still offer, so a wrong count cannot
    // ask for a huge list, and there is always a first ring.
    radiuses.resize(size_t(std::clamp(from.whole(1), 1, std::max(1, int(from.left())))));
    for (double& radius : radiuses) radius = from.number(50);
}

std::string Cogwheel::buildInfoTextString() const {
    return sayAmount("Rotations made: ", std::abs(totalPhiGeneratedByLifetime) / (2 * PI));
}

void Cogwheel::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    to.writeNumbers(radiuses);
}

void Cogwheel::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    radiuses = from.numbers();
    // Other methods read the first and last radius without a check, so the list may never end up
    // empty. From 0, 40 and 2000 only 40 survives; if nothing does, one ring of 50 takes their
    // place.
    std::erase_if(radiuses, [](double radius) { return radius <= 0 || radius > LARGEST; });
    if (radiuses.empty()) radiuses = {50};
}

// Saves refer to pins by number, so their order is fixed; pin 0 is always the teeth of the largest ring.
void Cogwheel::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    // Taken from the front without a search, so whoever fills the radii must put the largest
    // first.
    const double largest = radiuses[0];
    // Only the first ring gets TYPE_BOTH, and findMeshingPin relies on that to tell it from the
    // inner ones.
    for (size_t ring = 0; ring < radiuses.size(); ++ring)
        makeRimPin(CONN_COGSTOOTHCONNECTION, ring == 0 ? TYPE_BOTH : TYPE_ACCEPTOR, radiuses[ring], radiuses[ring] + 5);
    makeRimPin(CONN_SMALLEENGINE2COG, TYPE_ACCEPTOR, largest, largest + 5);

    ConnectorPin* hammer = makeRimPin(CONN_COG2HAMMER, TYPE_DONOR, largest, largest + 5);
    hammer->canCreateMultipleConnectionsAtMovement = false;
    hammer->additionalParamsAr = {1, 0, 0, .8 * radiuses.back(), 0, {}, {}, {}, {}, {}};

    ConnectorPin* tentacle = makeRimPin(CONN_TENTACLE, TYPE_ACCEPTOR, largest - 10, largest - 10);
    tentacle->additionalParamsAr = {{}, {}, 0, 0, largest - 10, 0, 0};

    for (size_t ring = 0; ring < radiuses.size(); ++ring) {
        ConnectorPin* chain = makeRimPin(CONN_COGSCHAINCONNECTION, TYPE_ACCEPTOR, radiuses[ring], radiuses[ring] + 5);
        chain->canCreateMultipleConnectionsAtMovement = chain->isBasementWhenConnected = false;
        chain->additionalParamsAr = {{}, double(ring)};
    }
    makeRimPin(CONN_COG2GGEARBOXCONNECTION, TYPE_DONOR, largest, largest + 5);
    makeOneConnectionPin(0, 0, CONN_DISTANTFIELD, TYPE_ACCEPTOR, 1)->canCreateMultipleConnectionsAtMovement = true;
    makeRimPin(CONN_COGSTOOTHCONNECTIONFROMGEARBOX, TYPE_ACCEPTOR, largest, largest + 5);
    makeRimPin(CONN_COGSTOOTHCONNECTIONTOGEARBOX, TYPE_DONOR, largest, largest + 5);
}

const ConnectorPin* Cogwheel::findMeshingPin() const {
    // Finds nothing on cogs whose subclass leaves out the tooth pins, so callers must expect null.
    for (const Ref<ConnectorPin>& pin : connectionPins())
        if (pin->connectionType == CONN_COGSTOOTHCONNECTION && pin->pinType == TYPE_BOTH) return pin;
    return nullptr;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void Cogwheel::insideInitVisuals() {
    rotor_ = add(make<Sprite>());
    blurredRotor_ = add(make<Sprite>());
    blurredRotor_->setVisible(false);
    axisHex_ = Routines::buildImageFromTexture(Assets::NEW_HEXCWAXIS, this);
    axisHex_->setScale(radiuses[0] / 87);
    // The size of teeth_ serves as the ring number in the loop below, so it has to start empty.
    // The place is stored before the loop too, because drawing takes its tint from tintedAt_.
    teeth_.clear();
    tintedAt_ = position();
    for (double radius : radiuses) teeth_.push_back(buildCWOfRadius(radius, int(teeth_.size())));

    // The footprint is smaller than the wheel: a radius of 100 gives a square from -80 to 80. Two
    // such cogs side by side, 200 apart, can mesh and still leave 40 between their footprints.
    const double half = .8 * radiuses[0];
    intersectionRect = {-half, -half, half, half};
    initMouseController();
    initLongTapController(intersectionRect);
}

/// The metal of a ring follows from the cog's place, so that it is the same tomorrow; inner rings are darker.
uint32_t Cogwheel::chooseTint(Point place, int ring) const {
    constexpr uint32_t METALS[] = {BRASS, 0xE08C68, 0xD2C8BE, 0x78B4A4, 0xC89A5A};
    // The ring is added to y, so ring 1 at y = 10 mixes like ring 0 at y = 11. The products may
    // wrap round, which is well defined for unsigned numbers. The metal is picked from the upper
    // bits, since the lowest ones depend only on the lowest bits of the coordinates.
    const uint32_t mixed = uint32_t(toWhole(place.x)) * 73856093 ^ uint32_t(toWhole(place.y) + ring) * 19349663;
    const uint32_t chosen = metal ? metal : METALS[(mixed >> 16) % std::size(METALS)];
    return Colors::blend(0, chosen, std::pow(.8, ring));
}

void Cogwheel::onSnapped2NewPosition() {
    newOmegaDamper.clearAll();
    // The former place is needed to recompute the former tints, by which the parts of each ring
    // are recognised. Pictures with any other tint keep it.
    const Point old = std::exchange(tintedAt_, position());
    for (int ring = 0; ring < std::ssize(radiuses); ++ring)
        for (const Sprite* rotor : {rotor_.get(), blurredRotor_.get()})
            for (const Ref<DisplayObject>& part : rotor->children())
                if (Image* image = as<Image>(part); image && image->tint() == chooseTint(old, ring))
                    image->setTint(chooseTint(position(), ring));
}

int Cogwheel::buildCWOfRadius(double radius, int ring) {
    const uint32_t tint = chooseTint(tintedAt_, ring);
    const double turn = metal ? 0 : 2 * PI * Chance::next();  // or the spokes of cogs in a row would line up
    const auto base = [&](const Textures& frames, Sprite* parent) {
        const Ref<Clip> image = Routines::buildMCFromTextures(frames, parent);
        image->setScale(radius / 83);
        image->setRotation(turn);
        image->setTint(tint);
    };
    base(Assets::NEX_CW_BASES, rotor_);
    // One tooth for every 22 units of the circumference, rounded, and at least one: radius 50
    // gives 314.2 / 22 = 14.3, so 14.
    const int teeth = std::max(1, int(std::floor(2 * PI * radius / 22 + .5)));
    for (int i = 0; i < teeth; ++i) {
        const double phi = i * 2 * PI / teeth;
        // The foot stands 4 units inside the rim, so that no gap opens between tooth and wheel.
        const Point foot = Routines::rotatePointByAngle({0, 4 - radius}, phi);
        const Ref<Image> tooth =
            Routines::buildImageFromTexture(Assets::NEW_CW_TOOTH, rotor_, foot.x, foot.y, BOTTOM_CENTER);
        tooth->setScale(.5);
        tooth->setRotation(phi);
        tooth->setTint(tint);
        tooth->touchable = false;
    }
    base(Assets::NEX_CW_BLURBASES, blurredRotor_);
    addBlurredTeeth(radius, tint);
    return teeth;
}

int Cogwheel::buildPaintedRing(double radius, int wheel, Teeth teeth) {
    const bool isOld = teeth == Teeth::Old || teeth == Teeth::OldSmall;
    const Textures& wheels = isOld ? Assets::allTextures.textures("TXS_COGWHEEL") : Assets::ARX_CWCLASSIC;
    const Textures& blurs = isOld ? Assets::allTextures.textures("TXS_BLURREDCOGWHEELS") : Assets::ARX_CWBLURREDCLASSIC;
    using Routines::frameOf;
    const struct {
        Texture* tooth = nullptr;
        double width = 0;
        uint32_t blurred = 0xCA8925;
    } looks[] = {{},
                 {frameOf(Assets::ARX_CWTOOTHCLASSIC, 0), 40, 0xB58246},
                 {frameOf(Assets::ARX_CWTOOTHCLASSIC, 1), 40},
                 {Assets::allTextures.texture("TEX_COGWHEELTOOTH"), 23, 0xEECC90},
                 {Assets::allTextures.texture("TEX_COGWHEELTOOTHSMALL"), 12, 0xEECC90}};  // indexed by `Teeth`
    const auto& look = looks[size_t(teeth)];
    Routines::buildImageFromTexture(frameOf(blurs, wheel), blurredRotor_)->setScale(radius / 100);
    // A width of 0 marks a wheel without teeth, which must not get a toothed blur either.
    if (look.width > 0) addBlurredTeeth(radius, look.blurred);
    return Routines::buildCWOfRadius(rotor_, frameOf(wheels, wheel), radius, look.tooth,
                                     fitToothWidth(radius, look.width), true);
}

/// Pictures turn tooth by tooth, so the rings of one cog need teeth in the ratio of their radii: 18 and 6, 14 and 7.
double Cogwheel::fitToothWidth(double radius, double width) const {
    if (radiuses.size() == 1 || width <= 0) return width;
    const auto rimOf = [](double r) { return 2 * PI * (r - 5); };
    const double smallest = radiuses.back() / radiuses[0];
    // The count is settled on the smallest ring and scaled up from there. Radii 120 and 60 at
    // width 40: the large rim of 722.6 takes 18 teeth, half of that is 9 for the small ring, and
    // the widths become 722.6 / 18 = 40.1 and 345.6 / 9 = 38.4. Subtracting .5 before rounding up
    // sends halves down, so 17 teeth would give 8.
    const double onSmallest = std::max(1., std::ceil(std::round(rimOf(radiuses[0]) / width) * smallest - .5));
    return rimOf(radius) / std::max(1., std::round(onSmallest * radius / radiuses.back()));
}

void Cogwheel::addBlurredTeeth(double radius, uint32_t tint) {
    for (int i = 0; i < 8; ++i) {
        const Ref<Clip> teeth = Routines::buildMCFromTextures(Assets::NEX_CW_BLURTEETH, blurredRotor_);
        Routines::selectCircleImageFrameAndScaleFromRad(teeth, radius, {42.5, 83, 125.5});
        teeth->setPivot(CENTER);
        teeth->setRotation(i * PI / 4);
        teeth->setTint(tint);
        teeth->setAlpha(.38);
    }
}

void Cogwheel::actualizeVisualsFromCurrentPhaseAndState() {
    Machine::actualizeVisualsFromCurrentPhaseAndState();
    gatheredPhiInCurrentState = std::fmod(gatheredPhiInCurrentState, 2 * PI);
    // Has to choose the picture first, because the next line moves whichever one is visible.
    showBlurWhenFast();
    blurredRotor_->visible() ? modBlurredRotor() : modVisibleRotor();
    FingerSpin::runHummingSound(*this, spin_.isRunning() ? 0 : lastCalculatedMomentInSeconds - spin_.endedAt);
}

void Cogwheel::showBlurWhenFast() {
    // Over so short a time the division below would give a wild speed, or divide by zero, so the
    // earlier choice stands.
    if (timePassedSinceLastCheck <= .01) return;
    // The limit is five turns a second: 0.6 radians in 0.016 s make 37.5 a second, which is above
    // 31.4 and counts as fast.
    const bool isFast = std::abs(phiGeneratedByThisFrame) / timePassedSinceLastCheck > 10 * PI;
    if (isFast == wasFast_) {
        blurredRotor_->setVisible(isFast);
        rotor_->setVisible(!isFast);
    }
    wasFast_ = isFast;
}

void Cogwheel::modBlurredRotor() { blurredRotor_->moveTo(6 * Chance::next() - 3, 6 * Chance::next() - 3); }
// The rotor is a child of the cog and already turns with it, so the cog's own rotation is taken
// off. The factor scaleX reverses the sense on a mirrored cog, which keeps the visible direction
// right.
void Cogwheel::modVisibleRotor() { rotor_->setRotation((getDrawnAngle() - rotation()) * scaleX()); }

// ---- meshing -------------------------------------------------------------------------------------------------------

double Cogwheel::getDrawnAngle() const {
    // Without a system the picture rests at its starting angle.
    return angleAtStart_ + (parentMechSystem ? turnsWithSystem_ * parentMechSystem->phi() : 0);
}

void Cogwheel::react2SystemChange(const Connection* joinedThrough) {
    if (joinedThrough) return startPicture(*joinedThrough);
    // The angle now drawn becomes the new start, folded into half a turn either way. This must
    // precede the reset of the ratio, which getDrawnAngle still uses.
    angleAtStart_ = std::remainder(getDrawnAngle(), 2 * PI);
    turnsWithSystem_ = 1;
}

void Cogwheel::startPicture(const Connection& link) {
    // This ratio stays in force whenever the method returns early: for links without teeth, for
    // partners that are no cogs, and for rings with no tooth count.
    turnsWithSystem_ = coefFromSystem;
    const Cogwheel* other = as<Cogwheel>(link.findOtherObject(this));
    if (!link.isToothed || !other) return;
    const bool isTarget = link.obTo == this;
    const int own = teethAt(isTarget ? link.obToPin() : link.obFromPin());
    const int others = other->teethAt(isTarget ? link.obFromPin() : link.obToPin());
    if (own == 0 || others == 0) return;

    // Where they touch, one has a gap when the other has a tooth. Of all such angles the nearest is taken.
    const double ratio = double(others) / own, towards = Routines::getAngleFromTo(other->position(), position());
    // Reads the neighbour's starting angle, so the neighbour's picture must have been started
    // before. With both the neighbour's angle and the direction towards this cog at 0, ten own
    // teeth give 180 - 18 = 162 degrees: facing the neighbour, less half a tooth's pitch.
    const double meshed = towards + PI - PI / own + (towards - other->angleAtStart_) * ratio;
    // Turning by a whole pitch changes nothing visible, so the correction is never more than half
    // of one. Ten teeth have a pitch of 36 degrees: from 100 towards 162 the difference of 62
    // shrinks to -10, and the cog starts at 90.
    angleAtStart_ += std::remainder(meshed - angleAtStart_, 2 * PI / own);
    // Tooth counts only approximate the ratio of radii, and the error adds up along a train: past 30 %, one pair slips.
    const double byTeeth = -other->turnsWithSystem_ * ratio;
    // byTeeth is negative to its neighbour because meshed wheels turn opposite ways. A ratio of -2
    // by teeth against -1.9 by radii is 5 % off and is used; a larger error keeps the system's own
    // ratio.
    if (std::abs(byTeeth / coefFromSystem - 1) < .3) turnsWithSystem_ = byTeeth;
}

int Cogwheel::teethAt(const ConnectorPin* pin) const {
    // A pin is matched to its ring by outCoef, which must equal the radius exactly; no pin means
    // the first ring, and no match gives 0. The counts exist only once insideInitVisuals has drawn
    // the rings.
    const auto ring = pin ? std::find(radiuses.begin(), radiuses.end(), pin->outCoef) : radiuses.begin();
    return ring == radiuses.end() ? 0 : teeth_[size_t(ring - radiuses.begin())];
}

// ---- spun by a finger ----------------------------------------------------------------------------------------------

bool Cogwheel::reaction2MouseDown() { return spin_.start(), false; }
bool Cogwheel::reaction2MouseEnter() { return spin_.start(), false; }
bool Cogwheel::reaction2MouseUp() { return endSpin(), false; }
bool Cogwheel::reaction2MouseExit() { return endSpin(), false; }

/// The finger keeps turning the cog wherever it goes, but far away it may move the view as well.
bool Cogwheel::followFinger() {
    spin_.follow(*mouseController());
    const double since = lastCalculatedMomentInSeconds - spin_.startedAt;
    const double distance = Routines::getDistBetweenPoints({}, mouseController()->currentMousePoint());
    // Until 0.2 s the finger is always followed. Then the limit is four radii, and after 0.5 s
    // two: with radius 50, a finger 150 away still holds the cog at 0.3 s but no longer at 0.6 s.
    return !(since > .5 ? distance > 2 * radiuses[0] : since > .2 && distance > 4 * radiuses[0]);
}

void Cogwheel::endSpin() {
    // Turns count the same in both directions, and a spin that moved nothing is not reported.
    if (const double phi = spin_.end(); phi != 0) world().countPlayersAct("manual_cog_rots", std::abs(phi) / (2 * PI));
}
