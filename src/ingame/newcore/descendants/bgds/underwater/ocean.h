// The ocean from top to bottom. Machines float in its water and sit on its bed.
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "platform/Image.h"

/// One picture, stretched over as much of its region as the world shows.
class OceanRegion : public BGDObject {
protected:
    void fillWith(Ref<Image> picture);
    void updateArtWithNewWorldRect(const Rect&) override { stretchOverCurrentRect(*fill_); }

private:
    Ref<Image> fill_;
};

class OceanAir : public OceanRegion {
public:
    void initVisuals() override;
};

class OceanWater : public OceanRegion {
public:
    void initVisuals() override;

protected:
    void updatePins2FitRect() override;
};

class OceanBed : public OceanRegion {
public:
    void initVisuals() override;

protected:
    void updatePins2FitRect() override;
};
