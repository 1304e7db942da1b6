#include "ingame/newcore/descendants/bgds/underwater/ocean.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"

static const Registered<OceanAir> oceanAir("OceanAir");
static const Registered<OceanWater> oceanWater("OceanWater");
static const Registered<OceanBed> oceanBed("OceanBed");

void OceanRegion::fillWith(Ref<Image> picture) {
    fill_ = add(picture);
    stretchOverCurrentRect(*fill_);
}

void OceanAir::initVisuals() {
    const Ref<Image> glare = make<Image>();
    glare->setTint(0x00FFFF);
    fillWith(glare);
}

void OceanWater::initVisuals() { fillWith(make<Image>(Assets::DPW_OCEANWATER)); }

void OceanWater::updatePins2FitRect() {
    const Rect water = currentExpansionRect;
    const Point half{std::trunc(water.width() / 2), std::trunc(water.height() / 2)};
    const Point host = Point{water.left, water.top} + half;
    std::vector<Seat> seats{{CONN_JUSTPOSITION2, {}, half - Point{300, 300}}};
    const auto addBand = [&](ConnectionType type, double belowSurface, double aboveBed) {
        const double top = std::trunc(water.top + belowSurface), bottom = std::trunc(water.bottom - aboveBed);
        if (bottom > top) seats.push_back({type, {0, (top + bottom) / 2 - host.y}, {half.x - 150, (bottom - top) / 2}});
    };
    addBand(CONN_JUSTPOSITION7, 400, 1500);
    addBand(CONN_JUSTPOSITION7EXTENDED, 300, 400);
    layPins(host, seats);
}

void OceanBed::initVisuals() { fillWith(make<Image>(Assets::DPW_OCEANBED)); }

void OceanBed::updatePins2FitRect() {
    const double half = std::trunc(currentExpansionRect.width() / 2);
    layPins({currentExpansionRect.left + half, currentExpansionRect.top + 100},
            {{CONN_JUSTPOSITION3, {}, {half, 100}},
             {CONN_JUSTPOSITION, {0, -50}, {half - 100, 50}},
             {CONN_JUSTPOSITION6, {0, -20}, {half - 100, 50}}});
}
