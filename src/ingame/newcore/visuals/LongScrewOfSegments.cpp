/*
 * Stacks equal segments upwards and moves the stack by exactly one of them per cycle, so that the
 * jump back doesn't show.
 */
#include "ingame/newcore/visuals/LongScrewOfSegments.h"

#include "gui/colors.h"
#include "service/display.h"

LongScrewOfSegments::LongScrewOfSegments(Texture* segment, int count, int segmentHeight) {
    Sprite* thread = add(make<Sprite>());
    for (int i = 0; i < count; ++i)
        Routines::buildImageFromTexture(segment, thread, 0, -i * segmentHeight, BOTTOM_CENTER);
    createImageModifier(thread, 1)->addAnimNode(1, {.y = double(-segmentHeight)});
    runAnimations(ImageModifier::FOREVER);
}

void LongScrewOfSegments::addTrough() {
    // Measured before the trough is added, which then goes behind the thread.
    const Rect thread = bounds();
    const Ref<Image> trough = make<Image>();
    trough->setTint(Colors::NIGHT);
    trough->moveTo(thread.left - 2, thread.top);
    trough->setSize(thread.width() + 4, thread.height());
    addAt(trough, 0);
}
