/*
 * Stacks three tinted rectangles, the frame, the ground and the bar, and shows a share by widening
 * the last.
 */
#include "gui/elements/ProgressBarInformer.h"

#include "gui/colors.h"

ProgressBarInformer::ProgressBarInformer(double width, double height) : fullWidth_(width) {
    constexpr double FRAME = 2;
    constexpr uint32_t FRAME_COLOR = 0x8C531F;
    const auto addRect = [&](double margin, uint32_t color) {
        Image* const rect = add(make<Image>());
        rect->moveTo(-margin, -height / 2 - margin);
        rect->setSize(width + 2 * margin, height + 2 * margin);
        rect->setTint(color);
        return rect;
    };
    addRect(FRAME, FRAME_COLOR);
    addRect(0, Colors::NIGHT);
    bar_ = addRect(0, Colors::VERDIGRIS);
    bar_->setScaleX(0);
}

void ProgressBarInformer::show2ValuesRelation(double part, double full) {
    // The first case keeps the bar within its full width and avoids dividing 0 by 0; 30 of 120 in
    // a width of 200 gives 50.
    bar_->setScaleX(fullWidth_ * (part >= full ? 1 : part / full));
}
