// The ocean from top to bottom. Machines float in its water and sit on its bed.
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/descendants/bgds/Strata.h"
#include "ingame/newcore/descendants/bgds/underwater/seaLife.h"
#include "platform/Image.h"

/// Pictures stretched over as much of its region as the world shows, and friezes along its edges.
class OceanRegion : public BGDObject {
public:
    void initVisuals() final;

protected:
    virtual void insideInitVisuals() = 0;
    virtual void layFriezes() = 0;
    Image* fillWith(Ref<Image> picture);
    Rect bandAt(double top, double height) const;  ///< as wide as the region
    double getSecondsOfFrame() const;
    void updateArtWithNewWorldRect(const Rect&) override;

private:
    std::vector<Ref<Image>> fills_;
};

class OceanAir : public OceanRegion {
public:
    void performAnimationInBGD() override;

protected:
    void insideInitVisuals() override;
    void layFriezes() override;

private:
    Ref<Frieze> clouds_;
    std::array<Ref<Frieze>, 2> waves_;
    double age_ = 0;
};

/// Slanting light. Each shaft is a picture of its own, as a single picture of them all would be mostly transparent.
class Sunbeams : public Frieze {
public:
    using Frieze::Frieze;

protected:
    void addTile(const Rect& place) override;
};

class OceanWater : public OceanRegion {
public:
    OceanWater() { layersIds.push_back(1); }  // for what moves: layer 0, with the machines' halos, stands still

    void distribute2Layers(const std::vector<Sprite*>& layers) override;
    void react2Parallax(double cx, double) override;
    void performAnimationInBGD() override;

protected:
    void insideInitVisuals() override;
    void layFriezes() override;
    void updateArtWithNewWorldRect(const Rect& before) override;
    void updatePins2FitRect() override;

private:
    void populate();

    std::array<Ref<Frieze>, 3> needles_;  // the farthest first
    std::array<Ref<Sunbeams>, 2> beams_;
    Ref<Frieze> ripples_;
    std::array<Ref<Sprite>, 2> fishLayers_, plantLayers_;  // back and front
    std::vector<Ref<FishPack>> packs_;
    std::vector<Ref<WaterPlant>> plants_;
    size_t turn_ = 0;
    double age_ = 0;
};

class OceanBed : public OceanRegion {
public:
    OceanBed() { layersIds = {0, 1}; }  // in layer 0 alone, the marks of its pins would lie under the water's sand

protected:
    void insideInitVisuals() override;
    void layFriezes() override;
    void updatePins2FitRect() override;

private:
    Ref<Strata> strata_;
};
