// The land around the mill at sunset: sky, slag heaps and the ground that it is built on.
#pragma once

#include "ingame/newcore/basics/BGDObject.h"
#include "platform/Image.h"
#include "service/UltimateTweener.h"

/// One picture over all that it covers. Stretched anew, it has other colours in every place, so its old look fades out.
class StretchedBGD : public BGDObject {
protected:
    void hang(Texture* picture);
    void updateArtWithNewWorldRect(const Rect& before) override;

private:
    Ref<Image> picture_, oldLook_;
    UltimateTweener fade_;
};

/// With a low sun, and as many clouds as there is room for.
class SkyBGD : public StretchedBGD {
public:
    void initVisuals() override;
    void react2Parallax(double cx, double cy) override;

protected:
    void updateArtWithNewWorldRect(const Rect& before) override;

private:
    Ref<Image> sun_;
    Ref<Sprite> clouds_;
};

/// Buildings stand on its upper edge, and cellars hang from it.
class GroundBGD : public StretchedBGD {
public:
    void initVisuals() override;

protected:
    void updatePins2FitRect() override;
};

/// Two rows that stand on the object's own line.
class MountainsBGD : public BGDObject {
public:
    void initVisuals() override;
    void react2Parallax(double cx, double cy) override;

protected:
    void updateArtWithNewWorldRect(const Rect&) override;

private:
    void addPair(int place);

    Ref<Sprite> back_, front_;
    int firstPlace_ = 0, endPlace_ = 0;  // of those that are taken
};
