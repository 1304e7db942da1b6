// The six trades, two for each kind of island. They differ in little but their looks.
#include "ingame/newcore/basics/registration.h"
#include "ingame/newcore/descendants/machines/islands/GoodsProducer4Island.h"
#include "ingame/newcore/visuals/LongScrewOfSegments.h"
#include "managers/Assets.h"
#include "service/display.h"

static Image* standOn(Sprite* parent, Texture* picture, double x = 0, double y = 0) {
    return Routines::buildImageFromTexture(picture, parent, x, y, BOTTOM_CENTER).get();
}

// ---- water ---------------------------------------------------------------------------------------------------------

class IcePyramid : public GoodsProducer4Island {
public:
    IcePyramid() : GoodsProducer4Island(FloatingIsland::SNOW, 2, {120, 153}, 160) {}

protected:
    void insideInitVisuals() override {
        LongScrewOfSegments* screw = add(make<LongScrewOfSegments>(Assets::ART_ARCHYMEDESCREW, 4, 40), {0, -148});
        screw->setScale(.5, -.5);
        embedVisual(screw);
        standOn(this, Assets::TEX_ICEPYRAMID, 0, 4);
    }
};

class IceHammer : public GoodsProducer4Island {
public:
    IceHammer() : GoodsProducer4Island(FloatingIsland::SNOW, 2, {70, 78}, 110) {}

    double getBoostCoef4Neighbour() const override { return 2 * GoodsProducer4Island::getBoostCoef4Neighbour(); }

protected:
    void insideInitVisuals() override {
        standOn(this, Assets::TEX_ICEBREAKERBASE, 0, 4);
        loop(standOn(this, Assets::TEX_ICEBREAKERMOVER, 0, -50), 3,
             {{.15, {}}, {.24, {.y = 8}}, {.3, {.y = 32}}, {.5, {.y = 32}}});
    }
};

// ---- oil -----------------------------------------------------------------------------------------------------------

class OilWell : public GoodsProducer4Island {
public:
    OilWell() : GoodsProducer4Island(FloatingIsland::DESERT, 2, {80, 80}, 100) {}

    void actualizeVisualsFromCurrentPhaseAndState() override {
        GoodsProducer4Island::actualizeVisualsFromCurrentPhaseAndState();
        piston_->setY(beam_->y() + 34 * beam_->rotation());
    }

protected:
    void insideInitVisuals() override {
        piston_ = Routines::buildImageFromTexture(Assets::TEX_PISTONSHAKER, this, 34, -62, TOP_CENTER);
        standOn(this, Assets::TEX_PISTONBASE, 0, 4);
        beam_ = Routines::buildImageFromTexture(Assets::TEX_OILPUMP, this, 0, -62);
        loop(beam_, 2, {{.25, {.rotation = PI / 12}}, {.75, {.rotation = -PI / 12}}});
    }

private:
    Ref<Image> piston_, beam_;
};

class OilRefinery : public GoodsProducer4Island {
public:
    OilRefinery() : GoodsProducer4Island(FloatingIsland::DESERT, 4, {120, 120}, 140) {}

protected:
    void insideInitVisuals() override {
        const auto breathe = [this](Texture* tank, double x, double seconds) {
            loop(standOn(this, tank, x, -6), seconds, {{.3, {.scaleX = 1.2}}, {.7, {.scaleY = 1.1}}});
        };
        breathe(Assets::TEX_REFINERY_TANK2, 4, 6);
        standOn(this, Assets::TEX_REFINERY_PUMP, 0, 4);
        breathe(Assets::TEX_REFINERY_TANK1, -27, 8);
        breathe(Assets::TEX_REFINERY_TANK3, 24, 4);
    }
};

// ---- food ----------------------------------------------------------------------------------------------------------

class WheatGrower : public GoodsProducer4Island {
public:
    WheatGrower(double height, double buttonsHeight)
        : GoodsProducer4Island(FloatingIsland::GRASS, 4, {90, height}, buttonsHeight) {}

protected:
    void sow(double x, double scale) {
        Sprite* bed = add(make<Sprite>(), {x, 3}, scale);
        loop(standOn(bed, Assets::TEX_WHEATFIELD), 12, {{.25, {.skewX = .2}}, {.75, {.skewX = -.2}}});
    }
};

class WheatFarm : public WheatGrower {
public:
    WheatFarm() : WheatGrower(85, 110) {}

protected:
    void insideInitVisuals() override {
        standOn(this, Assets::TEX_FARMHOUSE, 0, 4);
        sow(24, .5);
    }
};

class WheatField : public WheatGrower {
public:
    WheatField() : WheatGrower(57, 95) {}

protected:
    void insideInitVisuals() override {
        loop(standOn(this, Assets::TEX_FARMSERP, 0, -14), 4, {{.25, {.rotation = -.5}}, {.75, {.rotation = .5}}});
        sow(0, 1);
    }
};

static const Registered<IcePyramid> icePyramid("IcePyramid");
static const Registered<IceHammer> iceHammer("IceHammer");
static const Registered<OilWell> oilWell("OilWell");
static const Registered<OilRefinery> oilRefinery("OilRefinery");
static const Registered<WheatFarm> wheatFarm("WheatFarm");
static const Registered<WheatField> wheatField("WheatField");
