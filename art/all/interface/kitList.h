// The shop's icons. Each shows a kit about the origin, some 64 wide: its machine's one telling part. A kit's frame is its
// number in the catalogue:
//     KIT(85, hammer) { c.box(-15, -17, 30, 30, 4).solid(IRON); }
#pragma once

class Canvas;

bool declareKit(int number, void (*paint)(Canvas&));
void paintKit(Canvas&, int number);

#define KIT(number, name)                                                        \
    static void name(Canvas&);                                                   \
    [[maybe_unused]] static const bool name##IsKnown = declareKit(number, name); \
    static void name(Canvas& c)
