/*
 * Imitates dirt on an old film: the pieces are made once and hidden, and each doStep() shows a
 * random number of them at new places in area_, with a new frame, angle and size.
 */
#include "gui/elements/AnimatedFrameDebris.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/chance.h"
#include "service/display.h"

AnimatedFrameDebris::AnimatedFrameDebris(const Rect& area) : area_(area) {
    touchable = false;
    for (Ref<Clip>& piece : pieces_) {
        piece = Routines::buildMCFromTextures(Assets::TXS_SF_FRAME_DEBRIS, this);
        piece->setVisible(false);
    }
}

void AnimatedFrameDebris::doStep() {
    // The extra 1 gives the full set a chance too: 4 pieces make 0 to 4.
    const size_t numShown = size_t(Chance::next() * double(pieces_.size() + 1));
    for (size_t i = 0; i < pieces_.size(); ++i) {
        Clip& piece = *pieces_[i];
        piece.setVisible(i < numShown);
        if (!piece.visible()) continue;
        piece.moveTo(Routines::randomNumberFromToIncl(area_.left, area_.right),
                     Routines::randomNumberFromToIncl(area_.top, area_.bottom));
        piece.setFrame(int(Chance::next() * piece.numFrames()));
        piece.setRotation(Chance::next() * 2 * PI);
        piece.setScale(.5 + Chance::next());
    }
}
