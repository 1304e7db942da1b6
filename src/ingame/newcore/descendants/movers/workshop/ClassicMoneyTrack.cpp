/*
 * Adds tap rewards, coils and moving lights to the visible coin rail. A light belongs to a slot,
 * not to a coin: it is built when the slot first needs it, follows whatever item is there, and is
 * hidden when the slot is cleared. The refresh of the picture expects the coils to exist, so
 * insideInitVisuals() has to run before it.
 */
#include "ingame/newcore/descendants/movers/workshop/ClassicMoneyTrack.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/items/Coin.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<ClassicMoneyTrack> classicMoneyTrack("ClassicMoneyTrack");

static const UpgradeRule COIN_INCREASE{
    .paramName = "Coin increase after tap",
    .unitsName = "times",
    .paramExpl = "Coin increase after tap",
    .startValue = 4,
    .nodes = {NodeFunctionParams::TRIANG_PROGR, 1, 15, 5},
};

ClassicMoneyTrack::ClassicMoneyTrack() : paramCoinIncreaseCoef(*this, COIN_INCREASE) {
    layersIds = {5};
    // The base constructor has switched the visuals off; this switches them on again.
    skipsVisualization = smoothesPrevItemPosition = false;
}

bool ClassicMoneyTrack::processedSpecificTapOnItem(ItemTransported* item) {
    // Other classes are turned down here, which also makes the cast below valid.
    if (item->myClass != classOf<Coin>()) return false;
    // With a bonus of 4 and a tap coefficient of 1.5, the coin is cashed in with a factor of 6.
    static_cast<Coin*>(item)->cashIn(getOutputCoefFromParams() * world().getTapCoef(), Earning::COINS_CASHED_BY_TAPS,
                                     ptEnd);
    initiateSound("coinBoosted");
    return true;
}

// ---- looks ---------------------------------------------------------------------------------------------------------

void ClassicMoneyTrack::insideInitVisuals() {
    VisibleTrackWithRolling::insideInitVisuals();
    for (size_t i = 0; i < coils_.size(); ++i) {
        // The coils are spread over the first 80% of the rail: at 40, 120 and 200 on a length of
        // 300.
        coils_[i] = add(make<InductivityVis>(), {pathLength * .8 / 3 * (double(i) + .5), 24});
        coils_[i]->setRotation(PI / 2);
    }
}

void ClassicMoneyTrack::clearVisuals() {
    VisibleTrackWithRolling::clearVisuals();
    // The lights have just been taken off with the other children. If they stayed in the list,
    // defineItemPosition() would move detached pictures instead of building new ones.
    lights_.clear();
}

void ClassicMoneyTrack::actualizeVisualsFromCurrentPhaseAndState() {
    VisibleTrackWithRolling::actualizeVisualsFromCurrentPhaseAndState();
    for (const Ref<InductivityVis>& coil : coils_) coil->showCharged(true);
}

size_t ClassicMoneyTrack::slotOf(const ItemTransported* item) const {
    // For an item that is in no slot, this is the number of slots; callers have to check for it.
    return size_t(std::find(slots4MovedObjects.begin(), slots4MovedObjects.end(), item) - slots4MovedObjects.begin());
}

void ClassicMoneyTrack::initializeItemProcessing(ItemTransported* item) {
    VisibleTrackWithRolling::initializeItemProcessing(item);
    item->jump2NewParent(parent());  // in front of the rail and its sparks
}

void ClassicMoneyTrack::defineItemPosition(ItemTransported* item) {
    VisibleTrackWithRolling::defineItemPosition(item);
    const size_t slot = slotOf(item);
    if (slot >= slots4MovedObjects.size()) return;
    if (lights_.size() <= slot) lights_.resize(slot + 1);
    Ref<Image>& light = lights_[slot];
    if (!light) {
        light = Routines::buildImageFromTexture(Assets::ART_CLASS_GREEN_VERT_LIGHT, this, 0, 25, BOTTOM_CENTER);
        light->setScale(ptEnd.x > ptStart.x ? -2 : 2, 2);
    }
    light->setX(pathLength * item->proceedingPercentage);
    // The light may be left hidden from the slot's previous item.
    light->setVisible(true);
}

void ClassicMoneyTrack::clearSlotFromItem(const ItemTransported* item) {
    // Comes before the base call, after which the item could no longer be found in its slot. An
    // item that was never positioned may have no light.
    if (const size_t slot = slotOf(item); slot < lights_.size() && lights_[slot]) lights_[slot]->setVisible(false);
    VisibleTrackWithRolling::clearSlotFromItem(item);
}
