// A sky in which a test lays out islands and builds on their rims.
#pragma once

#include "ingame/newcore/descendants/machines/islands/DiscoveryTarget.h"
#include "ingame/newcore/descendants/machines/islands/GoodsTransferrerBetweenIslands.h"
#include "ingame/newcore/worlds/islands/FloatingIslandsWorld.h"
#include "ingame/newcore/worlds/worldTools.h"
#include "stage/PlayedWorld.h"

using IslandWay = GoodsTransferrerBetweenIslands;
constexpr std::string_view SNOWY = "PURC_SNOWISLAND", GRASSY = "PURC_GRASSISLAND", SANDY = "PURC_DESERTISLAND";
constexpr std::string_view BRIDGE = "PURC_ISLBRIDGE", CABLEWAY = "PURC_ISLCABLE";

struct PlayedIslands : testing::Test, PlayedWorld {
    // The world is begun here, so a test body can lay out islands at once.
    PlayedIslands() : PlayedWorld(make<FloatingIslandsWorld>()) { begin(); }

    FloatingIslandsWorld& sky() const { return static_cast<FloatingIslandsWorld&>(*world); }
    // Looked up at each call, so a test holds no old pointer after a load.
    FloatingIsland* home() const { return factory->find<FloatingIsland>(); }
    DiscoveryTarget* target() const { return factory->find<DiscoveryTarget>(); }

    template <class T = FloatingIsland>
    T* discover(std::string_view kit, HexCell cell) {
        // Goes to the centre of the cell without passing through the shop or the player's hand.
        return as<T>(WorldTools::buy(kit, sky().hmp.getHexCenterOnScreen(cell)));
    }
    /// Builds as the player does; returns none where the kit finds no hold.
    template <class T = Machine>
    T* build(std::string_view kit, Point at) {
        // Money and the unlocking come first, so that a null result speaks of the place and not of
        // the price.
        world->fixMoneyEarnings(1e12);
        world->shop->trigUnlockPurchase(Purchaser::findIdOfStringCode(kit), 0);
        return as<T>(player.place(kit, Player::Places{at}));
    }
    template <class T = Machine>
    T* build(std::string_view kit, const FloatingIsland* island, int rimPoint) {
        return build<T>(kit, island->getPin(rimPoint)->outer());
    }
    // The near end is built at `base`, the far pin is dragged to `end`, and the approval comes
    // last, since a way carries nothing before it. A failed drag is reported but doesn't stop the
    // test; a kit without a hold at `base` would leave `way` null.
    IslandWay* connect(std::string_view kit, const FloatingIsland* from, int base, const FloatingIsland* to, int end) {
        IslandWay* way = build<IslandWay>(kit, from, base);
        EXPECT_TRUE(Player::dragPin(*way->getPin(IslandWay::FAR_PIN), to->getPin(end)->outer()));
        way->approveBridgeConnection();
        return way;
    }
};
