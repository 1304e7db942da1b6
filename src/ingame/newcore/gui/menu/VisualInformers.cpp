/*
 * Keeps one gauge for each of two bonus types and fills them from the world's bonus controller.
 * registerWorld must come before updateView and before a tap, since both use world_.
 */
#include "ingame/newcore/gui/menu/VisualInformers.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/bonuses/TimedBonusesController.h"
#include "ingame/newcore/gui/menu/TimedBonusGauge.h"
#include "localparams/ConstLibrary.h"

constexpr double FIRST_GAUGE = 250, GAUGE_STEP = 150, FROM_THE_EDGE = 44;

VisualInformers::VisualInformers() : HorizontalPanel(35) {
    for (int type : {TimedBonus::BON_CLICKMOREPOWERFUL, TimedBonus::BON_TIMEFASTER}) {
        gauges_.push_back(add(make<TimedBonusGauge>(type)));
        gauges_.back()->upFunction = [this, type](BasicButton*) {
            // The view is updated right after the toggle, so that the pause sign answers the tap.
            world_->timedBonusesController->toggleBonusPause(type);
            updateView();
        };
    }
}

VisualInformers::~VisualInformers() = default;

void VisualInformers::updateView() {
    bool isAnyShown = false;
    for (TimedBonusGauge* gauge : gauges_) {
        const TimedBonus* bonus = world_->timedBonusesController->findTimedBonusOfType(gauge->bonCode);
        // While missed time is played, a bonus either waits or is as far as the calendar.
        gauge->showBonusVisual(
            bonus, bonus && bonus->isWaiting ? world_->getCurrentModelledMomentInWorldTime() : world_->getRealTime());
        isAnyShown |= gauge->visible();
    }
    // setShown is called only on a change, not at every update.
    if (isAnyShown != visible()) setShown(isAnyShown);
}

void VisualInformers::keepBelow(double bottom) {
    // The bottom is converted from the menu's coordinates to the panel's. With the panel at y 0, a
    // bottom of 300 puts the first gauge at 375, while one of 100 leaves it at 250.
    double place = std::max(FIRST_GAUGE, bottom - y() + GAUGE_STEP / 2);
    for (TimedBonusGauge* gauge : gauges_) {
        gauge->moveTo(ConstLibrary::gameWidth() - FROM_THE_EDGE, place);
        place += GAUGE_STEP;
    }
}

std::vector<Rect> VisualInformers::findAreas(const DisplayObject* space) const {
    std::vector<Rect> areas;
    // Only the first child, the plate, is measured, so labels do not widen the area.
    for (const TimedBonusGauge* gauge : gauges_)
        if (gauge->visible()) areas.push_back(gauge->child(0)->boundsIn(space));
    return areas;
}
