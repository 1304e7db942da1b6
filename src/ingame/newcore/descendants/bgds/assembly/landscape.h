// The land around the mill at sunset: sky, slag heaps and the ground that it is built on.
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "ingame/newcore/descendants/bgds/Strata.h"
#include "platform/Image.h"

/// However high the world grows, the sunset stays just above the ground and the rest is night. There is a low sun, and
/// as many clouds as there is room for.
class SkyBGD : public BGDObject {
public:
    void initVisuals() override;
    void react2Parallax(double cx, double cy) override;

protected:
    void updateArtWithNewWorldRect(const Rect&) override;

private:
    Ref<Image> night_, sunset_, sun_;
    Ref<Sprite> clouds_;
};

/// Buildings stand on its upper edge, and cellars hang from it.
class GroundBGD : public BGDObject {
public:
    void initVisuals() override;

protected:
    void updateArtWithNewWorldRect(const Rect&) override;
    void updatePins2FitRect() override;

private:
    Ref<Strata> strata_;
    Ref<Frieze> topsoil_;
};

/// Two rows of mountains, with their feet at the object's own height.
class MountainsBGD : public BGDObject {
public:
    void initVisuals() override;
    void react2Parallax(double cx, double cy) override;

protected:
    void updateArtWithNewWorldRect(const Rect&) override;

private:
    void addPair(int place);

    Ref<Sprite> back_, front_;
    int firstPlace_ = 0, endPlace_ = 0;  // the range of places that have their mountains
};
