/*
 * Builds images and places them under a parent, from single pictures to frames and toothed wheels.
 * New images go through `placed`, which sets pivot, position and parent; the callers then add size
 * and rotation, which work around that pivot. Children are drawn in the order they were added, so
 * the order of the calls decides what covers what.
 */
#include "service/display.h"

#include "service/chance.h"
#include "service/numbers.h"
#include "service/plane.h"

template <class T>
static Ref<T> placed(Ref<T> image, Sprite* par, double x, double y, Anchor anchor) {
    image->setPivot(anchor);
    image->moveTo(x, y);
    // Without a parent the image is only returned, and the caller has to keep and add it.
    if (par) par->add(image);
    return image;
}

Ref<Image> Routines::buildImageFromTexture(Texture* tx, Sprite* par, double posX, double posY, Anchor anchor) {
    return placed(make<Image>(tx), par, posX, posY, anchor);
}

Ref<Clip> Routines::buildMCFromTextures(const Textures& txs, Sprite* par, double posX, double posY, Anchor anchor) {
    return placed(make<Clip>(txs), par, posX, posY, anchor);
}

// Takes surplus images from the end, so the first ones stay the same objects. A negative number
// counts as 0; otherwise the loop would go on with an empty row. New images all lie at 0, 0, so
// spacing them is up to the caller.
void Routines::fillRowWithImages(Sprite& row, int number, Texture* tx, Anchor anchor) {
    while (row.count() > std::max(0, number)) row.remove(row.child(row.count() - 1));
    while (row.count() < number) buildImageFromTexture(tx, &row, 0, 0, anchor);
}

Ref<Image> Routines::transformImage2LayBetween2Points(Texture* tex, Point from, Point to) {
    // The bottom pivot puts the foot of the image on `from`, and its height then reaches to `to`.
    Ref<Image> image = buildImageFromTexture(tex, nullptr, 0, 0, BOTTOM_CENTER);
    placeVerticalImageBetween2Points(image, from, to);
    return image;
}

void Routines::placeVerticalImageBetween2Points(DisplayObject* img, Point from, Point to) {
    const auto whole = [](Point point) { return Point{double(toWhole(point.x)), double(toWhole(point.y))}; };
    // Done before measuring, so that length and angle fit the whole coordinates at which the image
    // is put.
    from = whole(from), to = whole(to);
    img->setHeight(getDistBetweenPoints(from, to));
    img->setRotation(getAngleFromTo(from, to));
    img->moveTo(from);
}

Routines::FrameSides Routines::createNewFrameAroundRect(Texture* frmTex, const Rect& rct, Sprite* par,
                                                        FrameSides existingSidesAr) {
    // Top, bottom, left and right, in the order in which the sides are returned. The upright
    // strips are level ones given a quarter turn about a corner at the upper edge; the pivots
    // differ so that the thickness of each strip falls inside the rectangle.
    const struct {
        Anchor anchor;
        double x, y, length, rotation;
    } places[] = {{TOP_LEFT, rct.left, rct.top, rct.width(), 0},
                  {BOTTOM_LEFT, rct.left, rct.bottom, rct.width(), 0},
                  {BOTTOM_LEFT, rct.left, rct.top, rct.height(), PI / 2},
                  {TOP_LEFT, rct.right, rct.top, rct.height(), PI / 2}};
    for (size_t i = 0; i < existingSidesAr.size(); ++i) {
        const auto& [anchor, x, y, length, rotation] = places[i];
        Ref<Image>& side = existingSidesAr[i];
        // Only empty places get a new strip, so a partly filled array works too.
        if (!side) side = make<Image>(frmTex);
        // Strips that exist already are added again as well, which puts them on top of the
        // parent's other children.
        placed(side, par, x, y, anchor);
        side->setWidth(length);
        side->setRotation(rotation);
    }
    return existingSidesAr;
}

int Routines::buildCWOfRadius(Sprite* par, Texture* baseTex, double r, Texture* toothTex, double toothW,
                              bool isBaseAbove) {
    const Ref<Image> base = buildImageFromTexture(baseTex, par);
    // The base reaches 5 short of the radius, to leave room for the teeth: a radius of 50 gives a
    // scale of .45.
    base->setScale((r - 5) / 100);
    base->setRotation(randomNumberFromToIncl(0, 2 * PI));
    if (!toothTex || toothW <= 0) return 0;
    // As many widths as fit the rim of the base, rounded: for radius 50 and width 40 that is 282.7
    // / 40, so 7 teeth. At least one is made, even for a tiny radius.
    const int numTeeth = std::max(toWhole(std::round(2 * PI * (r - 5) / toothW)), 1);
    for (int i = 0; i < numTeeth; ++i) {
        const double phi = i * 2 * PI / numTeeth;
        // The foot lies 9 inside the radius, so 4 inside the rim of the base, and the tooth
        // overlaps it without a gap. Turning the tooth by the same `phi` makes it point outwards.
        const Point foot = rotatePointByAngle({0, 9 - r}, phi);
        const Ref<Image> tooth = buildImageFromTexture(toothTex, par, foot.x, foot.y, BOTTOM_CENTER);
        tooth->setScale(.75);
        tooth->setRotation(phi);
        tooth->touchable = false;
    }
    // Adding the base again lifts it above the teeth.
    if (isBaseAbove) par->add(base);
    return numTeeth;
}

// The radii must be above zero and rise. For 10, 20 and 40, a radius of 8 shows the first circle
// at .8, 25 the second at 1.25, and 30, the midpoint of the upper two, the third at .75.
void Routines::selectCircleImageFrameAndScaleFromRad(Clip* mc, double rad, const std::array<double, 3>& dobRads) {
    const int frame = rad < dobRads[0] ? 0 : rad < (dobRads[1] + dobRads[2]) / 2 ? 1 : 2;
    mc->setFrame(frame);
    mc->setScale(rad / dobRads[size_t(frame)]);
}
