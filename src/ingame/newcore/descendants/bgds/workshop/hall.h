// The hall behind the workshop, in three layers from the back to the front. It fills any screen, wherever the view is.
#pragma once

#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"
#include "platform/Image.h"

/// The far wall, which sinks into dusk.
class WorkshopBgdRect : public UnmovedBackObject {
public:
    WorkshopBgdRect();
    void react2ScreenResize() final;

private:
    const Ref<Image> wall_;
};

/// Two shafts of light from a window. The farther the window is from the middle of the screen, the more they lean.
class SingleLightVisual : public Sprite {
public:
    SingleLightVisual();
    void setXCoord(double ax);

private:
    Ref<Image> left_, right_;
};

/// An endless row of tall windows: one that leaves on the left comes back on the right.
class WorkshopBgdWindows : public UnmovedBackObject {
public:
    WorkshopBgdWindows();
    void react2NewVisPos(Point view, double zoom) final;

private:
    struct Column {
        Ref<Sprite> window = make<Sprite>();
        Ref<SingleLightVisual> light = make<SingleLightVisual>();
    };
    std::array<Column, 5> columns_;
};

/// Four arches in the light of one gas lamp. The nearer an arch is, the more it follows the view.
class WorkshopBgdArc : public UnmovedBackObject {
public:
    WorkshopBgdArc() { react2ScreenResize(); }
    void react2NewVisPos(Point view, double zoom) final;
    void react2ScreenResize() final;

private:
    std::array<Ref<Sprite>, 4> arches_;  // the nearest first
};
