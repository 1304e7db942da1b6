#include "ingame/newcore/descendants/machines/islands/IslandChest.h"

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/visuals/gauges/SimpleTextCoinInformer.h"
#include "managers/Assets.h"
#include "service/ImageModifier.h"
#include "service/display.h"

static const Registered<IslandChest> islandChest("IslandChest");

IslandChest::IslandChest() {
    layersIds = {6, 2};  // coins fall behind it, and its chains end behind the rock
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

void IslandChest::seldomActualizeInterface() { label_->showVal(world().money); }

void IslandChest::insideInitVisuals() {
    Sprite* chains = addDistributedSprite();
    for (int side : {0, 1})
        for (int i = 0; i < 10; ++i)
            Routines::buildImageFromTexture(Assets::TEX_CHAINLINK, chains, side ? 66 : -66, -14 * i - 20)
                ->setScaleX((i + side) % 2 ? 1 : .5);

    Sprite* chest = add(make<Sprite>());
    Routines::buildImageFromTexture(Assets::TEX_ISLMONEYCHEST, chest);
    label_ = chest->add(make<SimpleTextCoinInformer>(24, 0xFFCC66), {0, 10});
    dip_ = addGesture(chest, .6, {{.25, {.y = 6, .rotation = .02}}, {.65, {.y = -1, .rotation = -.012}}});
}
