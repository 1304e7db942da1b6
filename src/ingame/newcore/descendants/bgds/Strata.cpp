/*
 * Stacks bands of rock downwards until the ground is filled, starting over with the first layer
 * when the list runs out.
 */
#include "ingame/newcore/descendants/bgds/Strata.h"

#include "ingame/newcore/descendants/bgds/backdropTools.h"
#include "managers/Assets.h"
#include "platform/Image.h"

void Strata::layOver(const Rect& ground) {
    constexpr double STONES_ABOVE = 60, STONES = 220, OVERLAP = 2;
    double top = ground.top;
    for (size_t i = 0; top < ground.bottom; ++i) {
        const auto [thickness, tint] = layers_[i % layers_.size()];
        // Rock and stones are made together, so one index serves both, and a later call reuses
        // them.
        if (i == stones_.size()) {
            rocks_->add(make<Image>(rock_))->setTint(tint);
            const Ref<Texture> stones = Backdrop::cutSides(Assets::allTextures.texture("TEX_STRATASTONES"));
            stones_.push_back(add(make<Frieze>(stones, 720, tint)));
            stones_[i]->slideTo(290 * double(i));
        }
        DisplayObject& rock = *rocks_->child(int(i));
        rock.moveTo(ground.left, top);
        rock.setSize(ground.width(), std::min(thickness, ground.bottom - top) + OVERLAP);
        // The top layer gets no stones.
        if (i > 0) stones_[i]->layOver({ground.left, top - STONES_ABOVE, ground.right, top - STONES_ABOVE + STONES});
        top += thickness;
    }
}
