// The city's backdrop: a mountain meadow before sunrise. All of it hangs on the horizon, a fixed height in the world.
#pragma once

#include "ingame/newcore/descendants/bgds/UnmovedBackObject.h"
#include "platform/Image.h"

/// Rows of a seamless picture across the screen. Each move of the view lays them anew, with the same images.
class TiledRows : public Sprite {
public:
    void begin();
    void lay(Texture* tile, double shift, double top, double scale);

private:
    int numLaid_ = 0;
};

class ValleyLayer : public UnmovedBackObject {
public:
    explicit ValleyLayer(double horizon) : horizon_(horizon) {}
    void react2NewVisPos(Point view, double zoom) final;

protected:
    virtual void layOut(double viewX, double horizonY, double zoom) = 0;  ///< `horizonY` is in the layer's coordinates

private:
    const double horizon_;
};

/// The sky, engraved like the dial of an astronomical clock, and the strip of grass that the swells leave visible.
class SkyAndGrassBGD : public ValleyLayer {
public:
    explicit SkyAndGrassBGD(double horizon);

protected:
    void layOut(double viewX, double horizonY, double zoom) override;

private:
    Ref<Image> zenith_, night_, grass_;
    Ref<TiledRows> stars_;
    Ref<Sprite> dial_;
};

/// Two rows of peaks, and the mist at their feet.
class UnmovedMountainsBGD : public ValleyLayer {
public:
    explicit UnmovedMountainsBGD(double horizon);
    void react2ScreenResize() override;

protected:
    void layOut(double viewX, double horizonY, double zoom) override;

private:
    struct Peak {
        Ref<Image> picture;
        double neutralX, pace;  // the share of the view's movement that it follows
    };
    std::vector<Peak> peaks_;
    Ref<Sprite> back_, front_;
    Ref<Image> mist_;
};

/// Swells that grow and darken towards the eye. They move as the buildings on them do.
class MeadowBGD : public ValleyLayer {
public:
    explicit MeadowBGD(double horizon) : ValleyLayer(horizon), swells_(add(make<TiledRows>())) {}

protected:
    void layOut(double viewX, double horizonY, double zoom) override;

private:
    Ref<TiledRows> swells_;
};
