/*
 * Paints a sky whose layers hang on one middle point: the whirl and the stars at the back, then
 * the orbit with its globes, then the gate. React2Resize sets sizes and places, and move sets
 * turns and brightness. Both work from the screen, the clock and fixed numbers, with nothing added
 * up from frame to frame, so two skies show the same picture at the same moment.
 */
#include "ingame/newcore/gui/dialogues/PortalSky.h"

#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"
#include "service/plane.h"

namespace {
constexpr double GATE_RADIUS = 760, ORBIT_RADIUS = 670;  // as they are painted
constexpr double GATE_FITS = 1700;                       // the longest screen that shows it in that size
constexpr int PIECES_OF_RING = 12, NUM_STARS = 220, NUM_GLOBES = 8;
constexpr uint32_t IN_STARLIGHT = 0xB4A4AC;

// Sets a piece every 30 degrees, beginning straight above the middle, and turns each by its own
// angle so that the same side faces outwards.
void buildRing(std::string_view piece, double radius, Sprite* ring) {
    for (int i = 0; i < PIECES_OF_RING; ++i) {
        const double angle = 2 * PI * i / PIECES_OF_RING;
        const Point at = Routines::rotatePointByAngle({0, -radius}, angle);
        const Ref<Image> image = Routines::buildImageFromTexture(Assets::allTextures.texture(piece), ring, at.x, at.y);
        image->setRotation(angle);
        image->setTint(IN_STARLIGHT);
    }
}

Ref<Image> buildOneOf(std::string_view series, int number, Sprite* parent) {
    const Textures& kinds = Assets::allTextures.textures(series);
    // Numbers wrap around the series: with 3 textures, number 7 takes the one at index 1. An empty
    // series passes a null texture on.
    return Routines::buildImageFromTexture(kinds.empty() ? nullptr : kinds[size_t(number) % kinds.size()].get(),
                                           parent);
}

/// From 0 to 1, as if by chance, but the same in every sky.
double scatter(size_t number, double seed) {
    // Without the + 1, number 0 would give 0 for every seed, as sin(0) is 0.
    return std::fmod(std::abs(std::sin(double(number + 1) * seed)) * 9973, 1);
}
}  // namespace

PortalSky::PortalSky() {
    touchable = false;
    add(middle_);
    for (Sprite* part : {heaven_.get(), orbit_.get(), gate_.get()}) middle_->add(part);
    whirl_ = Routines::buildImageFromTexture(Assets::allTextures.texture("TEX_SKYWHIRL"), heaven_);
    for (int i = 0; i < NUM_STARS; ++i) stars_.push_back(buildOneOf("TXS_SKYSTARS", i, heaven_));
    buildRing("TEX_SKYGATE", GATE_RADIUS, gate_);
    buildRing("TEX_SKYORBIT", ORBIT_RADIUS, orbit_);
    for (int i = 0; i < NUM_GLOBES; ++i) {
        Image& globe = *globes_.emplace_back(buildOneOf("TXS_SKYGLOBES", i, orbit_));
        globe.moveTo(Routines::rotatePointByAngle({ORBIT_RADIUS, 0}, 2 * PI * (i + .15) / NUM_GLOBES));
        globe.setTint(IN_STARLIGHT);
    }
    react2Resize();
    frameTimer_.start();
}

PortalSky::~PortalSky() = default;

// Stars keep away from the middle, where they would be taken for full stops.
void PortalSky::react2Resize() {
    const Point size = ConstLibrary::gameSize();
    // The whirl turns, so its square must cover the corners at any angle. A screen of 600 by 800
    // has a diagonal of 1000 and gets a side of 1030.
    const double across = std::hypot(size.x, size.y) + 30;
    middle_->setY(size.y / 2);
    whirl_->setSize(across, across);
    for (size_t i = 0; i < stars_.size(); ++i) {
        // The square root spreads the stars more evenly over the area instead of crowding them
        // inwards.
        const double share = .2 + .8 * std::sqrt(scatter(i, 12.9898));
        stars_[i]->moveTo(Routines::rotatePointByAngle({share * across / 2, 0}, 2 * PI * scatter(i, 78.233)));
        // The cube keeps large stars rare: a chance of .5 adds only an eighth of share to the .2.
        stars_[i]->setScale(.2 + share * std::pow(scatter(i, 37.719), 3));
    }
    // Rings grow on long screens but do not shrink: a longer side of 2040 gives 1.2.
    for (Sprite* ring : {gate_.get(), orbit_.get()}) ring->setScale(std::max(1., std::max(size.x, size.y) / GATE_FITS));
    move();
}

void PortalSky::move() {
    const double time = double(Clock::milliseconds()) / 1000;
    heaven_->setRotation(-.012 * time);
    gate_->setRotation(.02 * time);
    orbit_->setRotation(-.045 * time);
    // Turns the globes back by as much as their orbit turns, so that they stay upright.
    for (Image* globe : globes_) globe->setRotation(-orbit_->rotation());
    // Each alpha swings between .3 and 1, at a pace and a phase of the star's own.
    for (size_t i = 0; i < stars_.size(); ++i)
        stars_[i]->setAlpha(.65 + .35 * std::sin(time * (.6 + 2 * scatter(i, 4.581)) + double(i)));
}
