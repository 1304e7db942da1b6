// What the world classes lay out, widen and restart their worlds with.
#pragma once

#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/controllers/catalogue/Purchaser.h"

namespace WorldTools {
/// A kit of a start layout, or one that a machine brings along.
Machine* buy(std::string_view kit, Point at, const PurchaseOptions& how = {});

/// A slot, and where it lies from the machine or the slot that it is measured from.
struct Plan {
    std::string_view kit;
    Point way;
    Rect zone;
    std::optional<Point> step = {};  ///< to the next one of its row
};
Machine* planSlot(const Plan& plan,
                  const Machine* from);  ///< measured from another slot, it waits until that is bought

/// The first machine of a class, or else the slot in which it is still to be bought.
const Machine* findBuiltOrPlanned(const MainFactory& factory, const ObjectClass* type, const Plan& plan);

/// Each side of the world that is no farther from a point than its margin moves out: by that margin, or until the point has
/// so much room.
void makeRoomAround(World& world, Point at, const Rect& margins, std::optional<double> room = {});

/// What the player is to build of a class to know a world: a requirement for each count, and one for each level.
struct Sight {
    const ObjectClass* type;
    std::vector<int> counts = {1}, levels = {};
    std::string_view kit = {};  ///< only those from this one count
};
void registerSights(World& world, std::span<const Sight> sights);  ///< one is tried each second: the early ones first

std::string describePortals(const World& world, const ObjectClass* portal);  ///< before a restart
}  // namespace WorldTools
