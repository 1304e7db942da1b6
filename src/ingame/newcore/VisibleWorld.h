#pragma once

#include "platform/Sprite.h"

class UltimateTweener;
class World;

/// The window through which a world is seen. All world objects are inside, in eight layers; its own place and scale are
/// the camera.
class VisibleWorld : public Sprite {
public:
    static constexpr int NUM_LAYERS = 8;
    static constexpr double MAX_SCALE = 2, MIN_SCALE = .1;

    explicit VisibleWorld(Point screen);
    ~VisibleWorld() override;

    World* realWorld = nullptr;
    Point screenSize() const { return screen_; }
    void setScreenSize(Point size);

    double zoom() const { return scaleX(); }
    Point wrl2Screen(Point world) const { return world * zoom() + position(); }
    Point scr2World(Point screen) const { return (screen - position()) * (1 / zoom()); }

    // What of the world is on the screen, in world units
    Rect screenRectInWorld;
    Rect screenRectWoMenuInWorld;      ///< below the top menu
    Rect screenRectWithFieldsInWorld;  ///< and 100 screen units around

    // The camera never leaves the zone that the world shows
    void setMaxVievedZOneFromRect(const Rect& zone) { zone_ = zone; }
    void setNewCoords(Point position, bool mustAnimate = false);
    void setNewCoordsAndScale(Point position, double scale);
    void changeScaleAround(Point screen, double factor);  ///< which keeps showing the same place
    void showWorldPointAtScreenCenter(Point world, bool mustAnimate = false);
    void updateScreenRectInWorld();
    double getMinScale() const;

    Sprite* getLayerOfId(int id) const { return layersAr_[size_t(id)].get(); }
    Sprite* getBottomLayer() const { return layersAr_.front().get(); }
    Sprite* getTopLayer() const { return layersAr_.back().get(); }
    static void swapObjectsLayers(DisplayObject* one, DisplayObject* other);

private:
    void clampToZone();
    void react2NewCamera();

    Point screen_;
    std::vector<Ref<Sprite>> layersAr_;
    Rect zone_;
    std::unique_ptr<UltimateTweener> moveAnimationTween_;
};
