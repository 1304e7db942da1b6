// The numbers of the worlds, used in saves and as names of their art folders. A game has the number of its first world.
#pragma once

namespace WorldId {
constexpr int ASSEMBLY_LINE = 1, DEEPWICK = 2, WORKSHOP = 4, CITY = 7, FLOATING_ISLANDS = 8, EARLIEST_EDITION = 31;
constexpr int DIGGING_AND_MARKET = 9, CONVEYOR_FACTORY = 32;  ///< only parts of these exist
}  // namespace WorldId
