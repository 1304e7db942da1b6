/*
 * Gives CoinCasher its looks and sound: react2Cashed makes the pocket gulp and plays the coin's
 * sound, and the tableau shows the world's money, not just what came in here.
 */
#include "ingame/newcore/descendants/machines/earliest/OldMoneyStorage.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/earliest/SegmentedTableau.h"
#include "ingame/newcore/visuals/showPicture.h"

static const Registered<OldMoneyStorage> oldMoneyStorage("OldMoneyStorage");

OldMoneyStorage::OldMoneyStorage() {
    canReceiveItemsFromDrop = false;  // its track leads right into it
    ownOmega = 1;
    neededPhi2ChangeState = 3600;
    strengthInPurchaseGroup = 3;
    numRequiredBasements = 0;
    setFootprint(Rect::at(-62, -47, 124, 94), 511);
}

OldMoneyStorage::~OldMoneyStorage() = default;

void OldMoneyStorage::react2Cashed(const ItemTransported&) {
    gulp_->startAnimation(1);
    initiateSound("coinDrop");
}

void OldMoneyStorage::insideInitVisuals() {
    // The receiver is added after the pocket and so is drawn over it; the gulp moves the pocket
    // alone.
    Image* pocket = showPicture("TEX_MONEYPOCKET", this);
    gulp_ = addGesture(pocket, .4, {{.3, {.scaleX = 1.1}}, {.7, {.y = -5, .scaleY = 1.1}}});
    showPicture("TEX_MONEYRECEIVER", this, {0, 20}, TOP_CENTER);
    tableau_ = add(make<SegmentedTableau>(-35, 67));
    embedVisual(tableau_);
}

// Rounded down, so 12.9 shows as 12 and the counter never promises more than there is.
void OldMoneyStorage::seldomActualizeInterface() { tableau_->showValue(std::floor(world().money)); }
