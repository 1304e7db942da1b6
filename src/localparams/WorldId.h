// The numbers of the worlds, as saves and the folders of their art have them. A game goes by that of its first world.
#pragma once

namespace WorldId {
constexpr int ASSEMBLY_LINE = 1, DEEPWICK = 2, WORKSHOP = 4, CITY = 7, FLOATING_ISLANDS = 8, EARLIEST_EDITION = 31;
constexpr int DIGGING_AND_MARKET = 9, CONVEYOR_FACTORY = 32;  ///< only parts of these exist
}  // namespace WorldId
