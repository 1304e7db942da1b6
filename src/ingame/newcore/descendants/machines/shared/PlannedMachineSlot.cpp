/*
 * Offers a kit on a marked zone and replaces itself with that kit once it is paid for or enough
 * videos are watched. `checkUnlockPossibility` is the centre: it compares money with price, sets
 * the action flags, uncovers the slot and refreshes price and video offer. `purchase` and
 * `receiveAdsView` both end in `giveWay2Kit`, which removes the slot and hands over to the
 * `Purchaser`. The visuals must exist before a check that finds the slot uncovered, since it
 * writes to them.
 */
#include "ingame/newcore/descendants/machines/shared/PlannedMachineSlot.h"

#include "globals/Translator.h"
#include "gui/colors.h"
#include "gui/text/MultilangTextFieldOld.h"
#include "ingame/newcore/ShopContents.h"
#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"
#include "ingame/newcore/controllers/hands/MenuCommandsPerformer.h"
#include "ingame/newcore/gui/VideoOffer.h"
#include "ingame/newcore/gui/placing/DashedFrame.h"
#include "ingame/newcore/visuals/effects/SteamPuffEffect.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/display.h"
#include "service/formatting.h"

static const Registered<PlannedMachineSlot> plannedMachineSlot("PlannedMachineSlot");

PlannedMachineSlot::PlannedMachineSlot() {
    layersIds = {6, 0};  // the zone lies behind a neighbour that reaches into it, writing and button in front
    canHostGremlin = false;
}

PlannedMachineSlot::~PlannedMachineSlot() = default;

void PlannedMachineSlot::initProperties(Arguments& from) {
    Machine::initProperties(from);
    // Braces evaluate from left to right, so x is read before y and width before height. Round
    // brackets of a function call would not promise that order.
    const Point corner{from.number(), from.number()}, size{from.number(), from.number()};
    setZone(corner, size);
    plannedPurchaseId = from.whole(-1);
}

PlannedMachineSlot::ArgumentList PlannedMachineSlot::loadInitialParams2Array() const {
    const Rect& zone = activeZoneRect_;
    // The order has to match what `initProperties` reads: position, corner of the zone, its size,
    // number of the kit.
    return {x(), y(), zone.left, zone.top, zone.width(), zone.height(), plannedPurchaseId};
}

void PlannedMachineSlot::saveProperties(SaveWriter& to) const {
    Machine::saveProperties(to);
    // `loadProperties` reads these values back in the same order; a new one belongs at the end,
    // behind a version check.
    to.write(Point{activeZoneRect_.left, activeZoneRect_.top});
    to.write(Point{activeZoneRect_.width(), activeZoneRect_.height()});
    to.write(plannedPurchaseId);
    to.write(isUncovered_);
    to.write(numAds2Unlock_);
    to.write(maxNumAds2Unlock_);
}

void PlannedMachineSlot::loadProperties(SaveReader& from) {
    Machine::loadProperties(from);
    const Point corner = from.point(), size = from.point();
    setZone(corner, size);
    plannedPurchaseId = from.whole();
    isUncovered_ = from.flag();
    // Saves from before that version end here, and the counts keep their defaults.
    if (!from.isAtLeast("0.5.3")) return;
    // At least one video stays to be watched, and the total is never below what is left, so the
    // progress shown cannot be negative.
    numAds2Unlock_ = std::max(1, from.whole());
    maxNumAds2Unlock_ = std::max(numAds2Unlock_, from.whole());
}

/// The frame and the cloud of steam grow with the zone, so a size that comes from a save is limited.
void PlannedMachineSlot::setZone(Point corner, Point size) {
    activeZoneRect_ = Rect::at(corner.x, corner.y, std::clamp(size.x, 10., 2000.), std::clamp(size.y, 10., 2000.));
}

bool PlannedMachineSlot::hasActualParams(const std::vector<double>& params) const {
    // Without parameters, a search accepts a slot for any kit.
    return params.empty() || params[0] == plannedPurchaseId;
}

// ---- the offer -----------------------------------------------------------------------------------------------------

double PlannedMachineSlot::getPrice() const { return world().shop->getCurrentPrice4Purchase(plannedPurchaseId); }
std::string PlannedMachineSlot::getTextPrice() const { return Routines::showNumberInAAFormat(getPrice()); }
std::string PlannedMachineSlot::getPurchName() const { return say(Purchaser::getKit(plannedPurchaseId).name); }
std::string PlannedMachineSlot::getPurchExplanation() const {
    return Purchaser::getExplOfPurchaseLoc(plannedPurchaseId);
}

uint32_t PlannedMachineSlot::getPossibleActionFlagsNow(bool isCalledFromPanel) const {
    return preCalcedFlags_ | Machine::getPossibleActionFlagsNow(isCalledFromPanel);
}

void PlannedMachineSlot::react2NewRealTime(double realMoment) {
    Machine::react2NewRealTime(realMoment);
    if (betweenChecks_.isDue(realMoment)) checkUnlockPossibility();
}

void PlannedMachineSlot::checkUnlockPossibility() {
    // Cleared first, so that a slot with an incoming link, or one whose money has dropped too low,
    // loses its offer.
    preCalcedFlags_ = 0;
    if (!canBUncovered()) return;
    const double have = world().money, price = getPrice();
    // At a price of 100, the slot shows itself from 50 on, and can be bought from 100 on. It stays
    // uncovered if the money falls again; only the flags go.
    if (have >= price / 2) {
        preCalcedFlags_ = have >= price ? PURCHASE_FROM_PLAN : INFORM_OF_PLAN;
        // `exchange` returns the old value, so the time is noted once, at the first uncovering,
        // and later checks do not restart the wait for the videos.
        if (!std::exchange(isUncovered_, true)) uncoveredAt_ = lastCalculatedRealTimeMoment;
    }
    if (!isUncovered_) return;
    showWhenUncovered();
    price_->showText(getTextPrice(), true, true);
    offerVideos(price);
}

void PlannedMachineSlot::offerVideos(double price) {
    // Once granted, the offer outlasts a fall of the price to 10 or less. It is withdrawn while no
    // video can be offered, and then has to meet both conditions again.
    canUnlockFromAds_ |= price > 10 && lastCalculatedRealTimeMoment - uncoveredAt_ > 60;
    canUnlockFromAds_ &= VideoOffer::canBMade();
    if (!canUnlockFromAds_) return videoOffer_->setVisible(false);
    videoOffer_->show(maxNumAds2Unlock_ - numAds2Unlock_, maxNumAds2Unlock_);
}

void PlannedMachineSlot::receiveAdsView(std::string_view) {
    // With 3 videos to go, the first two views only refresh the progress, to 1 and 2 of 3. The
    // third gets the kit without payment.
    if (--numAds2Unlock_ > 0) return checkUnlockPossibility();
    game().try2ChangeState(GameState::Normal);
    giveWay2Kit(false);
}

// ---- the purchase --------------------------------------------------------------------------------------------------

bool PlannedMachineSlot::purchase() {
    // A slot that is about to be removed has already given way to its kit, and must not buy a
    // second one.
    if (isQueued4Removal) return false;
    checkUnlockPossibility();  // the money may have gone elsewhere within the last second
    if (!canBPurchased()) return false;
    giveWay2Kit(true);
    return true;
}

void PlannedMachineSlot::giveWay2Kit(bool mustPay) {
    // The world may drop its last reference during the sweep below, while the kit's number and
    // position are still read from this object afterwards.
    const Ref<PlannedMachineSlot> kept = this;
    // Subclasses get their turn while the slot is still in place, before it is queued for removal.
    getCloned();
    SteamPuffEffect::fill(activeZoneRect_ + position(), world().visualization->getTopLayer());
    prepare4Removal();
    // The slot is swept out at once, not at the end of the step, so that it no longer stands where
    // the kit is placed.
    world().removeQueuedForRemovalObjects();
    Purchaser::purchaser->makePurchaseAndFinalize(
        plannedPurchaseId, position(), {.mustPay = mustPay, .needsPostMoveFunctions = true, .isFromSlot = true});
    if (SoundPlayer::player) SoundPlayer::player->playNewSound("purchaseComplete");
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void PlannedMachineSlot::showWhenUncovered() {
    plan_->setVisible(isUncovered_);
    writing_->setVisible(isUncovered_);
}

void PlannedMachineSlot::insideInitVisuals() {
    const Rect& zone = activeZoneRect_;
    plan_ = addDistributedSprite()->add(make<Sprite>());
    writing_ = add(make<Sprite>());
    // A slot that was loaded as uncovered shows up right away; others stay hidden until a check
    // uncovers them.
    showWhenUncovered();

    const Ref<Image> light =
        Routines::buildImageFromTexture(Assets::ART_PLANNEDZONE, plan_, zone.left, zone.top, TOP_LEFT);
    light->setBorder(36);
    light->setSize(zone.width(), zone.height());
    light->setAlpha(.5);
    const Ref<DashedFrame> line = plan_->add(make<DashedFrame>());
    line->surround(zone);
    line->setTint(Colors::BRASS);
    constexpr double EDGE = 8;
    const Ref<Clip> drawing =
        Routines::buildMCFromTextures(Assets::ART_BLUEPRINTS, plan_, zone.center().x, zone.center().y);
    drawing->setFrame(plannedPurchaseId);
    // Shrinks the drawing to the zone's height less both edges, and never enlarges it: a zone of
    // 216 and a drawing of 400 give 200 / 400 = .5. The lower limit matters for zones under 16,
    // where the difference is negative.
    drawing->setScale(std::clamp((zone.height() - 2 * EDGE) / drawing->height(), 0., 1.));
    drawing->setAlpha(.5);  // name, price and button lie on it

    const double width = .9 * zone.width();
    const auto write = [&](std::string_view english, int size, uint32_t color, double y) {
        return writing_->add(
            make<ShadowedTextFieldOld>(width, say(english), size, color, Colors::INK, std::string(english)),
            {zone.center().x, y});
    };
    write(Purchaser::getKit(plannedPurchaseId).name, 24, Colors::CHALK, zone.top + 20);
    const int size = zone.height() < 160 ? 26 : 36;  // a low zone has little room between button and frame
    const double clearOfButton = 22 + size;          // the button that buys the kit floats over the slot's position
    const double priceY = zone.top + .75 * zone.height();
    // Pushes the price away from the button at y = 0 but keeps its side. A zone from -100 to 100
    // puts it at 50, which is within 58 of the button, so it moves to 58; at -50 it would move to
    // -58.
    price_ = write("", size, Colors::BRASS, std::copysign(std::max(clearOfButton, std::abs(priceY)), priceY));

    const std::string event = "MchlotButtons" + std::string(Purchaser::getKit(plannedPurchaseId).code) + "CanAds";
    const VideoOffer::Words words{"Unlock for ads", width, 24, Colors::CHALK, Colors::INK};
    videoOffer_ = writing_->add(make<VideoOffer>(*this, words, event, Value::Record{{"msg", event + "_ANS_ads"}}),
                                {zone.center().x, zone.top - 45});
}
