/*
 * Shows the player's money on a clam that swallows coins. The cashing itself is left to
 * CoinCasher, and react2Cashed adds the visible and audible answer to it. The label copies
 * world().money and holds no sum of its own.
 */
#include "ingame/newcore/descendants/machines/underwater/WaterTreasureChest.h"

#include "globals/Translator.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "ingame/newcore/visuals/underwater/Sways.h"
#include "ingame/newcore/visuals/underwater/seaLooks.h"
#include "managers/Assets.h"
#include "service/display.h"

static const Registered<WaterTreasureChest> waterTreasureChest("WaterTreasureChest");

WaterTreasureChest::WaterTreasureChest() {
    omitStateChangeFunction = true;
    // The zone starts at the height of inPoint, so falling coins and coins from a connector go in
    // at the same level.
    enterZoneRect = Rect::at(-75, -67, 150, 10);
    inPoint = {0, -67};
    setFootprint(Rect::at(-114, -100, 228, 100), 1024);
}

WaterTreasureChest::~WaterTreasureChest() = default;

void WaterTreasureChest::createConnectionPointsAndPins() {
    CoinCasher::createConnectionPointsAndPins();
    makeOneConnectionPin(0, -137, CONN_JUSTPOSITION5, TYPE_DONOR, 1);
}

void WaterTreasureChest::react2Cashed(const ItemTransported&) {
    label_->showVal(world().money);
    // A gesture that is still running is left to finish, so a stream of coins does not jerk the
    // clam back to its first frame with each one.
    for (ImageModifier* gesture : {lidJump_.get(), gulp_.get()}) gesture->startUnlessRunning();
    initiateSound("coinDrop", .1);
}

std::string WaterTreasureChest::getLocalizedName() const { return say("Treasury"); }

std::string WaterTreasureChest::getLocalizedExplanation() const {
    return say("Money is gathered here and can be spent on machines and upgrades");
}

void WaterTreasureChest::insideInitVisuals() {
    Sprite* clam = add(make<Sprite>());
    // This gesture swells the whole clam, including the lid and the label added to it below,
    // whereas lidJump_ moves the lid alone.
    gulp_ = addGesture(clam, .3, {{.4, {.scaleX = 1.1, .scaleY = 1.1}}});
    const Ref<Image> lid = Routines::buildImageFromTexture(Assets::DPW_CHESTCOVER, clam, 0, -48, BOTTOM_CENTER);
    lidJump_ = addGesture(lid, .3, {{.4, {.y = -8, .rotation = -.08}}});
    Sways::of(*this).swing(lid, Property::ScaleY, -.08, 0, 7);
    Routines::buildImageFromTexture(Assets::DPW_MONEYCHEST, clam, 0, 20, BOTTOM_CENTER);
    label_ = clam->add(make<SimpleTextCoinInformer>(26, SeaLooks::FIGURES), {0, -29});
}

// Money also changes without a coin being cashed here, for example when it is spent, so the label
// is refreshed from time to time as well.
void WaterTreasureChest::seldomActualizeInterface() { label_->showVal(world().money); }
