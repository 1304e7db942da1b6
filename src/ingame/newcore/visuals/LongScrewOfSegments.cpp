#include "ingame/newcore/visuals/LongScrewOfSegments.h"

#include "service/display.h"

LongScrewOfSegments::LongScrewOfSegments(Texture* segment, int count, int segmentHeight) {
    Sprite* thread = add(make<Sprite>());
    for (int i = 0; i < count; ++i)
        Routines::buildImageFromTexture(segment, thread, 0, -i * segmentHeight, BOTTOM_CENTER);
    createImageModifier(thread, 1)->addAnimNode(1, {.y = double(-segmentHeight)});
    runAnimations(ImageModifier::FOREVER);
}
