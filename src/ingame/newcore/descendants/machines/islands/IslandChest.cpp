/*
 * Catches coins in a zone along its upper edge and shows the player's money on its plate. A cashed
 * coin refreshes the plate at once and makes the chest dip, while the seldom-run update picks up
 * money earned or spent elsewhere.
 */
#include "ingame/newcore/descendants/machines/islands/IslandChest.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<IslandChest> islandChest("IslandChest");

IslandChest::IslandChest() {
    layersIds = {6, 2};  // coins fall in front of its lid, and its chains end behind the rock
    numRequiredBasements = 0;
    intersectionFlags = 0;
    omitStateChangeFunction = true;
    enterZoneRect = Rect::at(-61, -23, 122, 6);
    inPoint = {0, -23};
}

IslandChest::~IslandChest() = default;

void IslandChest::createConnectionPointsAndPins() {
    Machine::createConnectionPointsAndPins();
    makeFootPin({0, -58}, CONN_JUSTPOSITION5);
}

void IslandChest::react2Cashed(const ItemTransported&) {
    label_->showVal(world().money);
    dip_->startAnimation(1);
    initiateSound("coinDrop");
}

void IslandChest::seldomActualizeInterface() {
    label_->showVal(world().money);
    // Less than one whole coin leaves the chest looking empty.
    hoard_->setVisible(world().money >= 1);
}

void IslandChest::insideInitVisuals() {
    Sprite* back = addDistributedSprite();
    // Two chains of ten links, 14 units apart. Every other link is drawn at half width, as if seen
    // edge on, and the two sides alternate in opposite order.
    for (int side : {0, 1})
        for (int i = 0; i < 10; ++i)
            Routines::buildImageFromTexture(Assets::TEX_CHAINLINK, back, side ? 66 : -66, -14 * i - 20)
                ->setScaleX((i + side) % 2 ? 1 : .5);
    Routines::buildImageFromTexture(Assets::ART_ISLCHESTLID, back, 0, -14, BOTTOM_CENTER);

    // Hoard, box and plate share this sprite, so the dip moves them as one while chains and lid
    // hang still. The hoard is added first so that the box covers its foot.
    Sprite* chest = add(make<Sprite>());
    hoard_ = Routines::buildImageFromTexture(Assets::ART_ISLCHESTHOARD, chest, 0, -21, BOTTOM_CENTER);
    Routines::buildImageFromTexture(Assets::TEX_ISLMONEYCHEST, chest);
    label_ = chest->add(make<SimpleTextCoinInformer>(24, 0xFFCC66), {0, 10});
    dip_ = addGesture(chest, .6, {{.25, {.y = 6, .rotation = .02}}, {.65, {.y = -1, .rotation = -.012}}});
}
