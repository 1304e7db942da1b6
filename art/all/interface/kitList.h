// The shop's icons. Each is painted about the origin, some 64 wide, and shows the part that its machine is known by.
// A kit's frame is its number in the catalogue:
//     KIT(85, hammer) { c.box(-15, -17, 30, 30, 4).solid(IRON); }
// Where a world has a planned place for a kit, its icon is also drawn on that place: KIT(86, collector, PLANNED).
#pragma once

class Canvas;

enum KitUse { SOLD, PLANNED };
bool declareKit(int number, void (*paint)(Canvas&), KitUse = SOLD);
void paintKit(Canvas&, int number);

#define KIT(number, name, ...)                                                                              \
    static void name(Canvas&);                                                                              \
    [[maybe_unused]] static const bool name##IsKnown = declareKit(number, name __VA_OPT__(, ) __VA_ARGS__); \
    static void name(Canvas& c)
