/*
 * Builds the wood from two layers that are fitted to the screen at every resize. The clearing is
 * one row of panels, scaled until it covers the screen. The boughs are removed and made again,
 * after which react2NewVisPos puts each pair in its place. That method alone moves the pairs,
 * through Backdrop::shiftOfArch.
 */
#include "ingame/newcore/descendants/bgds/earliest/wood.h"

#include "ingame/newcore/descendants/bgds/backdropTools.h"
#include "ingame/newcore/visuals/showPicture.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

// ---- the clearing --------------------------------------------------------------------------------------------------

static constexpr Point PANEL{600, 960};  // the pictures are a little wider, and overlap
static constexpr int PANELS = 3;

OldGreenBGDRect::OldGreenBGDRect() : picture_(add(make<Sprite>())) {
    for (int i = 0; i < PANELS; ++i)
        Routines::buildMCFromTextures(Assets::allTextures.textures("TXS_WOOD"), picture_, (i - PANELS / 2) * PANEL.x)
            ->setFrame(i);
    react2ScreenResize();
}

void OldGreenBGDRect::react2ScreenResize() {
    const Point screen = ConstLibrary::gameSize();
    // The larger ratio covers the screen both ways. On a screen of 900 by 1200 the ratios are .5
    // and 1.25, so the height decides and the sides are cut off.
    picture_->setScale(1.01 * std::max(screen.x / (PANELS * PANEL.x), screen.y / PANEL.y));
}

// ---- the boughs ----------------------------------------------------------------------------------------------------

static constexpr Point BOUGH_IN_SIGHT{288, 260};  // how much of its picture is on the screen before it slides
static constexpr double BOUGH_ABOVE_SCREEN = 130, BOUGH_BESIDE_SCREEN = 100;

/// The leaves are never stretched: on a wide screen the boughs of a pair move apart, each to its own corner.
void OldArcsOnBGD::react2ScreenResize() {
    constexpr uint32_t TINTS[] = {0x36521B, 0x4C7224, 0x66922F, 0x84AC3E};
    const Point screen = ConstLibrary::gameSize();
    size_ = std::min(screen.x / 2 / BOUGH_IN_SIGHT.x, .4 * screen.y / BOUGH_IN_SIGHT.y);
    removeAll();
    // From the farthest to the nearest, as later children are drawn over earlier ones. The beams
    // thus fall between the nearest pair and the rest.
    for (size_t depth = pairs_.size(); depth-- > 0;) {
        if (depth == 0) {
            Image* beams = showPicture("TEX_SUNBEAMS", this, {0, -screen.y / 2}, TOP_CENTER);
            beams->setScale(screen.y / beams->height());
        }
        pairs_[depth] = add(make<Sprite>());
        // The cut ends must stay out of sight however far a pair slides. Sideways the nearest pair
        // has 172 to spare and slides by up to 100. Upper edges start 160 to 70 above the screen
        // and sink by up to 120 to 30, which leaves 40 at each depth.
        const double beside = BOUGH_BESIDE_SCREEN + 24 * double(pairs_.size() - 1 - depth);
        for (double side : {1, -1}) {
            Image* bough = showPicture(
                "TEX_PARARCHALF", pairs_[depth],
                {side * (screen.x / 2 + beside * size_), size_ * (30 * double(depth) - 30 - BOUGH_ABOVE_SCREEN)},
                TOP_RIGHT);
            bough->setScale(side * size_, size_);
            bough->setTint(TINTS[depth]);
        }
    }
    react2NewVisPos({}, 1);
}

void OldArcsOnBGD::react2NewVisPos(Point view, double) {
    for (size_t depth = 0; depth < pairs_.size(); ++depth)
        pairs_[depth]->moveTo(Backdrop::shiftOfArch(int(depth), view, BOUGH_BESIDE_SCREEN) * size_ -
                              Point{0, ConstLibrary::gameHeight() / 2.});
}
