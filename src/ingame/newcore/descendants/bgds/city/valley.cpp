/*
 * Lays out the city's backdrop anew at each move of the view. ValleyLayer turns the view into the
 * horizon's height on the screen and hands that to layOut, where each layer places its pictures
 * around it. Stars and swells go through TiledRows, which needs one begin before the first lay of
 * a layout. The peaks instead keep their images and wrap around a ring that is wider than the
 * screen.
 */
#include "ingame/newcore/descendants/bgds/city/valley.h"

#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static void layAcross(Image& image, double top, double bottom) {
    const double width = ConstLibrary::gameWidth() + 50;
    image.moveTo(-width / 2, top);
    image.setSize(width, std::max(0., bottom - top));
}

// Hides the images of the last layout but keeps them. Each lay then takes the next ones in order,
// so new images are made only when a layout needs more than any before it.
void TiledRows::begin() {
    for (const Ref<DisplayObject>& tile : children()) tile->setVisible(false);
    numLaid_ = 0;
}

void TiledRows::lay(Texture* picture, double shift, double top, double scale) {
    if (!picture) return;
    constexpr double SHORTEST_STEP = 10;  // a mod's picture can be of any width
    const double edge = ConstLibrary::gameWidth() / 2., step = std::max(picture->width() * scale - 1, SHORTEST_STEP);
    // The first tile must start at or left of the screen's edge. fmod keeps the sign of the shift,
    // so a positive one needs a step less: with a step of 100, shifts of 250 and -250 both start
    // 50 beyond the edge.
    for (double x = std::fmod(shift, step) - (shift > 0 ? step : 0) - edge; x < edge; x += step) {
        if (numLaid_ == count()) add(make<Image>(picture));
        Image& tile = static_cast<Image&>(*child(numLaid_++));
        // A reused image may have stood in a row with another picture and scale.
        tile.setTexture(picture);
        tile.setScale(scale);
        tile.moveTo(x, top);
        tile.setVisible(true);
    }
}

void ValleyLayer::react2NewVisPos(Point view, double zoom) {
    // The horizon scales with the zoom like any height in the world. Half the screen is taken off
    // because the layers count from its middle.
    layOut(view.x, view.y + horizon_ * zoom - ConstLibrary::gameHeight() / 2., zoom);
}

// ---- sky and grass -------------------------------------------------------------------------------------------------

SkyAndGrassBGD::SkyAndGrassBGD(double horizon)
    : ValleyLayer(horizon),
      zenith_(add(make<Image>())),
      night_(add(make<Image>(Assets::ART_NIGHT))),
      stars_(add(make<TiledRows>())),
      dial_(add(make<Sprite>())) {
    // Added last so that it is drawn over the dial, although it is declared before it.
    grass_ = add(make<Image>());
    zenith_->setTint(0x191448);
    grass_->setTint(0x19BF11);
    // Nineteen arcs, ten degrees apart, turn about the dial's origin, 960 below their upper edge.
    // They fade from the middle outwards: hour 3 has an alpha of .67, hours -9 and 9 have none.
    for (int hour = -9; hour <= 9; ++hour) {
        const Ref<Image> arc = Routines::buildImageFromTexture(Assets::ART_NIGHT_DIAL, dial_);
        arc->setPivot(arc->width() / 2, 960);
        arc->setRotation(hour * PI / 18);
        arc->setAlpha(1 - std::abs(hour) / 9.);
    }
}

void SkyAndGrassBGD::layOut(double viewX, double horizonY, double) {
    constexpr double NIGHT = 800, LOWEST_STARS = 280, STARS = 720, SEEN_GRASS = 40;
    const double edge = ConstLibrary::gameHeight() / 2. + 10;
    const double horizon = std::clamp(horizonY, -edge, edge + NIGHT / 2);  // high up, the dawn stays below the screen
    // Neighbouring strips overlap a little so that no gap shows. When the night reaches above the
    // screen, layAcross gives this one no height.
    layAcross(*zenith_, -edge, horizon - NIGHT + 4);
    layAcross(*night_, horizon - NIGHT, horizon + 2);
    layAcross(*grass_, horizon, std::min(edge, horizon + SEEN_GRASS));
    dial_->setY(horizon + 200);
    stars_->begin();
    for (double foot = horizon - LOWEST_STARS, shift = 0; foot > -edge; foot -= STARS, shift += 290)
        stars_->lay(Assets::ART_NIGHT_STARS, .05 * viewX + shift, foot - STARS, 1.5);
}

// ---- mountains -----------------------------------------------------------------------------------------------------

static constexpr double PEAK_SPACING = 100, BEYOND_SCREEN = 400;  // on both sides together

UnmovedMountainsBGD::UnmovedMountainsBGD(double horizon)
    : ValleyLayer(horizon),
      back_(add(make<Sprite>())),
      front_(add(make<Sprite>())),
      mist_(add(make<Image>(Assets::ART_MIST))) {
    react2ScreenResize();
}

void UnmovedMountainsBGD::react2ScreenResize() {
    using Routines::randomNumberFromToIncl;
    const double wanted = std::round((ConstLibrary::gameWidth() + BEYOND_SCREEN) / PEAK_SPACING);
    // Each place has two peaks, hence the halved count. Peaks are only ever added: if the screen
    // grows from 1200 to 1400 wide, 16 places become 18, and a narrower one keeps them all.
    for (double i = double(peaks_.size() / 2); i < wanted; ++i)
        for (bool isInFront : {false, true}) {
            const Ref<Image> peak = Routines::buildImageFromTexture(Assets::ART_MOUNTAIN_BACK_WHITE,
                                                                    isInFront ? front_ : back_, 0, 0, BOTTOM_CENTER);
            peak->setScaleX(randomNumberFromToIncl(.5, 1.5));
            peak->setScaleY(isInFront ? randomNumberFromToIncl(.1, .5) : randomNumberFromToIncl(.2, 1));
            peak->setSkew(randomNumberFromToIncl(-.1, .1), 0);
            peak->setTint(isInFront ? 0xADD9E0 : 0x9BC3C9);
            peaks_.push_back({peak, (i + randomNumberFromToIncl(-.2, .2)) * PEAK_SPACING, isInFront ? .9 : .8});
        }
}

void UnmovedMountainsBGD::layOut(double viewX, double horizonY, double) {
    const double ring = ConstLibrary::gameWidth() + BEYOND_SCREEN;
    // Wraps a peak into half a ring to either side of the middle. On a screen 1200 wide the ring
    // is 1600: a peak that would stand at -880 appears at 720, so the jump happens 200 outside the
    // screen.
    for (const auto& [picture, neutralX, pace] : peaks_)
        picture->moveTo(std::remainder(neutralX + viewX * pace - ring / 2, ring), horizonY + 20);
    layAcross(*mist_, horizonY - 330, horizonY + 22);
}

// ---- the meadow ----------------------------------------------------------------------------------------------------

void MeadowBGD::layOut(double viewX, double horizonY, double zoom) {
    constexpr double CRESTS[] = {0, 70, 210, 440, 700};  // below the horizon; the last swell comes again and again
    constexpr double SPACING = 250, ABOVE_CREST = 135, HEIGHT = 450, ENLARGED = 1.5;
    constexpr int LAST = std::size(CRESTS) - 1;
    if (std::ssize(Assets::ARX_MEADOW) <= LAST) return;
    const double size = std::max(zoom, .6), edge = ConstLibrary::gameHeight() / 2.;  // smaller swells would look tiled
    swells_->begin();
    for (int row = 0;; ++row) {
        const int look = std::min(row, LAST);
        const double top = horizonY + (CRESTS[look] + SPACING * (row - look) - ABOVE_CREST) * size;
        // The tops grow with the row, so the first one below the screen ends the loop. Rows that
        // are wholly above it are merely skipped.
        if (top > edge) break;
        if (top + HEIGHT * size > -edge)
            swells_->lay(Assets::ARX_MEADOW[size_t(look)], viewX + 370 * row * size, top, ENLARGED * size);
    }
}
