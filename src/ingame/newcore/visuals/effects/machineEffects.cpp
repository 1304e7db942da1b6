/*
 * Supplies the pictures for effects whose life the base class runs: `begin` fits one to the
 * machine, `animate` draws it for its age, and `isOver` ends it. The base class moves the effect
 * to the machine's position, so the children are placed relative to the machine. Stars and rays
 * join the machine's parent, whereas the overlap sign goes to the top layer.
 */
#include "ingame/newcore/visuals/effects/machineEffects.h"

#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/descendants/machines/retired/ConveyorMachine.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/numbers.h"
#include "service/plane.h"

// The machine's rectangles take no account of mirroring. With an `objScaleX` of -1, one to the
// right of the machine's origin ends up on the left.
static Rect asMirrored(const Rect& own, const Machine& machine) {
    return Routines::scaleRect(own, machine.objScaleX, 1);
}

// ---- stars ---------------------------------------------------------------------------------------------------------

EffectOfStars::EffectOfStars(VisStar::Motion motion) {
    for (Ref<VisStar>& star : stars_) star = add(make<VisStar>(motion));
}

void EffectOfStars::begin(Machine& machine) {
    for (const Ref<VisStar>& star : stars_) star->initAnimParams(asMirrored(machine.eftRect, machine));
    machine.parent()->add(this);
}

void EffectOfStars::animate(double, double seconds) {
    for (const Ref<VisStar>& star : stars_) star->doAnimStep(seconds);
}

EffectConveyorMachineAutoclicking::EffectConveyorMachineAutoclicking() {
    for (Ref<RadialPulsatingStar>& star : stars_) star = add(make<RadialPulsatingStar>());
}

void EffectConveyorMachineAutoclicking::begin(Machine& machine) {
    // An effect rectangle of 80 by 60 has a diagonal of 100, so the reach is 30, and the stars get
    // 27 to 36 of it. They share direction and rhythm, so the random factor is what keeps them
    // apart.
    const double reach = .3 * std::hypot(machine.eftRect.width(), machine.eftRect.height());
    for (const Ref<RadialPulsatingStar>& star : stars_)
        star->initAnimParams({}, reach * (.9 + .3 * Chance::next()), machine.rotAngle);
    machine.parent()->add(this);
}

bool EffectConveyorMachineAutoclicking::isOver(double age) const {
    const auto* machine = as<ConveyorMachine>(affectedMachine());
    // Stays for at least a second, then until the tapping stops. For a machine of another type the
    // cast gives null, and the effect ends after that second.
    return age >= 1 && !(machine && machine->isAutoClicking());
}

void EffectConveyorMachineAutoclicking::animate(double, double seconds) {
    for (const Ref<RadialPulsatingStar>& star : stars_) star->doAnimStep(seconds);
}

// ---- in the way ----------------------------------------------------------------------------------------------------

EffectPreventingFromPosition::EffectPreventingFromPosition()
    : field_(Routines::buildImageFromTexture(Assets::ART_INTERSECTION, this)),
      caption_(add(make<ShadowedTextFieldOld>(160, "", 36, Colors::CHALK, Colors::INK, "Intersection!"))) {
    field_->setTint(Colors::SIGNAL);
    field_->setBorder(8);
    caption_->updateLang();
}

EffectPreventingFromPosition::~EffectPreventingFromPosition() = default;

void EffectPreventingFromPosition::begin(Machine& machine) {
    const Rect area = asMirrored(machine.intersectionRect, machine);
    field_->moveTo(area.center());
    field_->setSize(area.width(), area.height());
    // An area of 160 by 120 has a diagonal of 200, which gives a scale of 1 and a turn of about 37
    // degrees.
    caption_->setScale(std::hypot(area.width(), area.height()) / 200);
    caption_->setRotation(std::atan2(area.height(), area.width()));
    caption_->moveTo(area.center());
    // The pivot is put in the middle of the text, so that it turns and grows about the area's
    // centre.
    const Point middle = caption_->bounds().center();
    caption_->setPivot(middle.x, middle.y);
    machine.world().visualization->getTopLayer()->add(this);
}

void EffectPreventingFromPosition::animate(double age, double) {
    // Blinks twice a second between half and full alpha: .5 at an age of 0, 1 at .25 and .5 again
    // at .5.
    field_->setAlpha(1 - std::abs(std::fmod(2 * age, 1) - .5));
}

// ---- look here -----------------------------------------------------------------------------------------------------

static constexpr int RAYS = 20;

EffectHighlighted::EffectHighlighted() {
    for (int i = 0; i < RAYS; ++i) Routines::buildImageFromTexture(Assets::NEW_HIGLIGHT_RAY, this, 0, 0, BOTTOM_LEFT);
}

void EffectHighlighted::begin(Machine& machine) {
    const Rect bounds = machine.getBoundsOfBiggestPart();
    // The rays must turn about the middle of the bounds, though the base class moves the effect to
    // the machine's position. With the position at 100 and the middle at 120 the pivot is -20,
    // which brings the effect's origin to 120.
    const Point offset = machine.position() - bounds.center();
    setPivot(offset.x, offset.y);
    // The rays must reach out from behind even the largest machine.
    size_ = (std::hypot(bounds.width(), bounds.height()) / 2 + 110) / child(0)->bounds().width();
    // Added beneath the machine, so that the machine covers the inner ends of the rays.
    machine.parent()->addBelow(this, &machine);
}

// Each ray is a twentieth of a second, and so of a turn, ahead of the one before.
void EffectHighlighted::animate(double age, double) {
    for (int i = 0; i < RAYS; ++i) {
        // Ray 10 is half a second ahead: it starts to unfold at an age of .5 and is folded by 4.5.
        // Ray 0 comes last and reaches 0 just as `DURATION` ends the effect.
        const double time = age + double(i) / RAYS;
        child(i)->setRotation(-2 * PI * time);
        // `DURATION` is also the last point of this curve, so it must stay above 4.
        child(i)->setScale(
            Routines::getValFromPartiallyLinearFunction(time, {{1, 0}, {2, size_}, {4, size_}, {DURATION, 0}}));
    }
}
