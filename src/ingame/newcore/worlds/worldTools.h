// Tools with which the world classes lay out, widen and restart their worlds.
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"

namespace WorldTools {
/// Places a kit, by default for free: a part of the start layout, or something that a machine brings along.
Machine* buy(std::string_view kit, Point at, const PurchaseOptions& how = {});

/// A slot, and where it lies relative to another machine or slot.
struct Plan {
    std::string_view kit;
    Point way;
    Rect zone;
    std::optional<Point> step = {};  ///< to the next one of its row
};
Machine* planSlot(const Plan& plan, const Machine* from);  ///< if `from` is a slot, that has to be bought first

/// The first machine of a class, or else the slot in which it is still to be bought.
const Machine* findBuiltOrPlanned(const MainFactory& factory, const ObjectClass* type, const Plan& plan);

/// Moves out each side of the world that is no farther from a point than its margin: by that margin or, if `room` is
/// given, until it is that far from the point.
void makeRoomAround(World& world, Point at, const Rect& margins, std::optional<double> room = {});

/// What the player must build of one class to have explored a world: a requirement for each count and for each level.
struct Sight {
    const ObjectClass* type;
    std::vector<int> counts = {1}, levels = {};
    std::string_view kit = {};  ///< if given, only machines from this kit count
};
void registerSights(World& world, std::span<const Sight> sights);  ///< one is tried each second: the early ones first

std::string describePortals(const World& world, const ObjectClass* portal);  ///< before a restart
}  // namespace WorldTools
