// Images made and laid out in one call.
#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

namespace Routines {
/// With a parent, the image is put on top of its children.
Ref<Image> buildImageFromTexture(Texture* tx, Sprite* par = nullptr, double posX = 0, double posY = 0,
                                 Anchor anchor = CENTER);
Ref<Clip> buildMCFromTextures(const Textures& txs, Sprite* par = nullptr, double posX = 0, double posY = 0,
                              Anchor anchor = CENTER);

/// Adds or removes images until the row has `number` of them; nothing else may be in it.
void fillRowWithImages(Sprite& row, int number, Texture* tx, Anchor anchor);

/// The last frame stands in for those that the series lacks; nullptr when the series is not loaded.
inline Texture* frameOf(const Textures& all, int frame) {
    return all.empty() ? nullptr : all[std::min(size_t(frame), all.size() - 1)].get();
}

/// Removes those for which a condition holds, or all, from both the list and their parents.
template <class T, class Condition>
void takeOffDisplay(std::vector<Ref<T>>& shown, Condition mustGo) {
    std::erase_if(shown, [&](const Ref<T>& one) {
        if (!mustGo(*one)) return false;
        one->removeFromParent();
        return true;
    });
}
template <class T>
void takeOffDisplay(std::vector<Ref<T>>& shown) {
    takeOffDisplay(shown, [](const T&) { return true; });
}

/// An image that runs from one point to the other, as wide as its texture.
Ref<Image> transformImage2LayBetween2Points(Texture* tex, Point from, Point to);
/// The same for an image that is there already, with its pivot at the bottom.
void placeVerticalImageBetween2Points(DisplayObject* img, Point from, Point to);

/// Four strips along the inner edges of a rectangle. Strips that are passed in again move to the new rectangle.
using FrameSides = std::array<Ref<Image>, 4>;
FrameSides createNewFrameAroundRect(Texture* frmTex, const Rect& rct, Sprite* par, FrameSides existingSidesAr = {});

/// A wheel round the parent's origin: a base, drawn for a radius of 100, and as many teeth as fit. Returns how many.
int buildCWOfRadius(Sprite* par, Texture* baseTex, double r, Texture* toothTex = nullptr, double toothW = 40,
                    bool isBaseAbove = false);

/// Of three circles drawn for three radii, shows the one that suits a radius best, scaled to it.
void selectCircleImageFrameAndScaleFromRad(Clip* mc, double rad, const std::array<double, 3>& dobRads);
}  // namespace Routines
