/*
 * Paints the ocean's air, water and bed, and animates the first two. OceanRegion sets the order:
 * insideInitVisuals makes the pictures once, then every change of the visible rect stretches the
 * fills and lets layFriezes cover its bands again. In each frame air and water add to their own
 * age, from which slides and alphas follow. The water also gains fish and plants as it grows, and
 * water and bed lay pins for machines.
 */
#include "ingame/newcore/descendants/bgds/underwater/ocean.h"

#include "ingame/newcore/VisibleWorld.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/controllers/TimeFlowController.h"
#include "ingame/newcore/descendants/bgds/backdropTools.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"
#include "service/plane.h"

static const Registered<OceanAir> oceanAir("OceanAir");
static const Registered<OceanWater> oceanWater("OceanWater");
static const Registered<OceanBed> oceanBed("OceanBed");

void OceanRegion::initVisuals() {
    insideInitVisuals();
    // The friezes have to exist by now, as this call lays them for the first time. The rect is
    // ignored here, so an empty one will do.
    updateArtWithNewWorldRect({});
}

// What is added here is stretched over the whole visible region at each update, and lies under
// whatever is added later.
Image* OceanRegion::fillWith(Ref<Image> picture) { return add(fills_.emplace_back(picture)); }

Rect OceanRegion::bandAt(double top, double height) const {
    return {currentExpansionRect.left, top, currentExpansionRect.right, top + height};
}

// Capped at one second, so that nothing leaps after a long frame.
double OceanRegion::getSecondsOfFrame() const { return std::min(world().timeController->outerWorldDt, 1.); }

void OceanRegion::updateArtWithNewWorldRect(const Rect&) {
    for (const Ref<Image>& fill : fills_) stretchOverCurrentRect(*fill);
    layFriezes();
}

// ---- air -----------------------------------------------------------------------------------------------------------

void OceanAir::insideInitVisuals() {
    fillWith(make<Image>())->setTint(0x00FFFF);
    fillWith(make<Image>(Assets::DPW_OCEANAIR));
    clouds_ = add(make<Frieze>(Assets::DPW_BGD_CLOUDS, 1920));
    // The same picture at two widths, later slid in opposite directions, so that the rows do not
    // move as one.
    waves_ = {add(make<Frieze>(Assets::DPW_BGD_WAVES, 1300)), add(make<Frieze>(Assets::DPW_BGD_WAVES, 960))};
}

void OceanAir::layFriezes() {
    // The lower edge of the full extent, not of the visible part: clouds and waves keep their
    // height above the water however much sky is shown.
    const double surface = maxExpansionRect.bottom;
    clouds_->layOver(bandAt(surface - 640, 440));
    for (const Ref<Frieze>& waves : waves_) waves->layOver(bandAt(surface - 44, 260));
}

void OceanAir::performAnimationInBGD() {
    if (currentExpansionRect.isEmpty()) return;
    age_ += getSecondsOfFrame();
    clouds_->slideTo(6 * age_);
    waves_[0]->slideTo(-14 * age_);
    waves_[1]->slideTo(20 * age_);
}

// ---- water ---------------------------------------------------------------------------------------------------------

void Sunbeams::addTile(const Rect& place) {
    constexpr double SIDE = 300;  // of the square tile for which `SHAFTS` is laid out
    static constexpr struct {
        double x, lean, width, length, strength;
    } SHAFTS[] = {{-7, .36, 16, 262, .34},  {47, .38, 22, 204, .58},  {88, .4, 16, 255, .6},
                  {147, .36, 24, 194, .54}, {188, .38, 24, 194, .52}, {257, .4, 29, 221, .58}};
    Sprite* const tile = add(make<Sprite>(), {place.left, place.top});
    tile->setScale(place.width() / SIDE, place.height() / SIDE);
    for (const auto& [x, lean, width, length, strength] : SHAFTS) {
        const Ref<Image> shaft = Routines::buildImageFromTexture(tile_, tile, x, 0, TOP_CENTER);
        shaft->setSize(width, length);
        shaft->setSkew(-lean, 0);  // its upper end stays level
        shaft->setAlpha(strength);
    }
}

void OceanWater::insideInitVisuals() {
    fillWith(make<Image>(Assets::DPW_OCEANWATER));
    const auto addNeedles = [this](size_t row, double width) {
        needles_[row] = add(make<Frieze>(Routines::frameOf(Assets::NEX_BGD_NEEDLES, int(row)), width));
    };
    addNeedles(0, 1240);
    addNeedles(1, 1080);
    addNeedles(2, 980);
    ripples_ = add(make<Frieze>(Backdrop::cutSides(Assets::DPW_BGD_RIPPLES), 720));
    // Beams, fish and plants go into a sprite of their own, which is distributed to a layer apart
    // from the still pictures. The order of adding is the order of drawing: beams, then fish, then
    // plants, each back before front.
    Sprite* const life = addDistributedSprite();
    beams_ = {life->add(make<Sunbeams>(Assets::DPW_BGD_BEAMS, 1500)),
              life->add(make<Sunbeams>(Assets::DPW_BGD_BEAMS, 1100))};
    for (auto* layers : {&fishLayers_, &plantLayers_}) *layers = {life->add(make<Sprite>()), life->add(make<Sprite>())};
}

void OceanWater::distribute2Layers(const std::vector<Sprite*>& layers) {
    OceanRegion::distribute2Layers(layers);
    Sprite* const life = distributedSprites.back();
    // Moved to the bottom of its layer, so that whatever else is in that layer is drawn over the
    // fish and plants.
    if (life->parent()) life->parent()->addAt(life, 0);
}

void OceanWater::layFriezes() {
    const Rect water = currentExpansionRect;
    for (const Ref<Frieze>& row : needles_) row->layOver(bandAt(water.bottom - 920, 920));
    // The beams begin at the surface, or else out of sight.
    const double lit = std::max(water.top - 200, maxExpansionRect.top);
    for (const Ref<Sunbeams>& beams : beams_) beams->layOver(bandAt(lit, water.bottom - lit));
    // From 50 above the bed's edge to 200 below it, so the ripples hide the line where water and
    // bed meet.
    ripples_->layOver(bandAt(water.bottom - 50, 250));
}

void OceanWater::updateArtWithNewWorldRect(const Rect& before) {
    OceanRegion::updateArtWithNewWorldRect(before);
    populate();
}

// Tops up the water to one pack per 320,000 of area and one plant per 300 of width; nothing is
// ever taken away. Water of 4000 by 1000 gets 12 packs and 13 plants. An empty rect gets none.
void OceanWater::populate() {
    using Routines::randomNumberFromToIncl;
    const Rect water = currentExpansionRect;
    while (double(packs_.size() + 1) * 320'000 <= water.width() * water.height()) {
        FishPack* pack = fishLayers_[Chance::next() < .5]->add(packs_.emplace_back(make<FishPack>(age_)));
        pack->moveTo(randomNumberFromToIncl(water.left, water.right), randomNumberFromToIncl(water.top, water.bottom));
    }
    while (double(plants_.size() + 1) * 300 <= water.width()) {
        const bool isInFront = Chance::next() < .5;
        WaterPlant* plant = plantLayers_[isInFront]->add(plants_.emplace_back(make<WaterPlant>()));
        // Back plants are rooted up to 20 below the water's edge, front ones 20 to 40 below it.
        plant->moveTo(randomNumberFromToIncl(water.left, water.right),
                      water.bottom + 20 * (isInFront + Chance::next()));
    }
}

// The farther a layer is, the more it goes along with the view: from .35 of it for the last
// needles to .1 for the back plants. The front plants do not slide at all and so stay put on the
// bed.
void OceanWater::react2Parallax(double cx, double) {
    for (size_t row = 0; row < needles_.size(); ++row) needles_[row]->slideTo((.1 * double(row) - .35) * cx - 100);
    fishLayers_[0]->setX(-.3 * cx);
    fishLayers_[1]->setX(-.2 * cx);
    plantLayers_[0]->setX(-.1 * cx);
}

/// What is seen moves in every frame, the other packs of fish take turns. From afar a pack moves as one.
void OceanWater::performAnimationInBGD() {
    const double seconds = getSecondsOfFrame();
    age_ += seconds;
    beams_[0]->slideTo(5 * age_);
    beams_[1]->slideTo(-7 * age_);
    // The beams swell and fade at different rates, the first between .5 and 1, the second between
    // .2 and .7.
    beams_[0]->setAlpha(.75 + .25 * std::sin(.5 * age_));
    beams_[1]->setAlpha(.45 - .25 * std::sin(.35 * age_));

    const VisibleWorld& view = *world().visualization;
    const Rect near = Routines::addFrameAroundRect(view.screenRectInWorld, 300), water = currentExpansionRect;
    // A fish or plant stores its place within its layer, so the layer's slide has to be added
    // before it is compared with the view.
    const auto isSeen = [&near](const Sprite& one) { return near.contains(one.position() + one.parent()->position()); };
    const Rect range{water.left - 100, water.top + 100, water.right + 100, water.bottom - 100};
    // One pack per frame, seen or not: of 12 packs each has its turn every twelfth frame. It is
    // given the age rather than a time step, since the gaps between its calls vary.
    if (!packs_.empty()) packs_[++turn_ % packs_.size()]->swimUntil(age_, range);
    for (const Ref<FishPack>& pack : packs_) {
        if (!isSeen(*pack)) continue;
        pack->swimUntil(age_, range);
        if (view.zoom() > .5) pack->bob();
    }
    for (const Ref<WaterPlant>& plant : plants_)
        if (isSeen(*plant)) plant->sway(seconds);
}

void OceanWater::updatePins2FitRect() {
    const Rect water = getBuildingArea();
    const Point half{std::trunc(water.width() / 2), std::trunc(water.height() / 2)};
    const Point host = Point{water.left, water.top} + half;
    std::vector<Seat> seats{{CONN_JUSTPOSITION2, {}, half - Point{300, 300}}};
    // Adds a seat between two depths, relative to the middle of the water. In water 3000 high, 400
    // and 1500 give a band from 400 to 1500, so its centre is 550 above the middle and its half
    // height is 550. Water of 1900 or less has no room for that band, and it is left out.
    const auto addBand = [&](ConnectionType type, double belowSurface, double aboveBed) {
        const double top = std::trunc(water.top + belowSurface), bottom = std::trunc(water.bottom - aboveBed);
        if (bottom > top) seats.push_back({type, {0, (top + bottom) / 2 - host.y}, {half.x - 150, (bottom - top) / 2}});
    };
    addBand(CONN_JUSTPOSITION7, 400, 1500);
    addBand(CONN_JUSTPOSITION7EXTENDED, 300, 400);
    layPins(host, seats);
}

// ---- bed -----------------------------------------------------------------------------------------------------------

void OceanBed::insideInitVisuals() {
    static constexpr Strata::Layer LAYERS[] = {{280, 0x7C6488}, {460, 0x6A5A84}, {330, 0x806076},
                                               {620, 0x584C74}, {390, 0x74607C}, {540, 0x684E6C}};
    strata_ = add(make<Strata>(Assets::DPW_OCEANBED, LAYERS));
}

void OceanBed::layFriezes() { strata_->layOver(currentExpansionRect); }

void OceanBed::updatePins2FitRect() {
    const Rect bed = getBuildingArea();
    const double half = std::trunc(bed.width() / 2);
    // Measured from 100 below the bed's upper edge. The three seats thus reach from 0 to 200, 0 to
    // 100 and 30 to 130 below that edge.
    layPins({bed.left + half, bed.top + 100}, {{CONN_JUSTPOSITION3, {}, {half, 100}},
                                               {CONN_JUSTPOSITION, {0, -50}, {half - 100, 50}},
                                               {CONN_JUSTPOSITION6, {0, -20}, {half - 100, 50}}});
}
