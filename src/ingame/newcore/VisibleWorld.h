#pragma once

#include "ingame/newcore/service/placing/PossiblePosition.h"
#include "platform/Sprite.h"

class BasicGameObject;
class InterfaceButton;
class Machine;
class PinVisualization;
class UltimateTweener;
class World;

/// The window through which a world is seen. All world objects are inside, in eight layers; its own place and scale are
/// the camera. It also carries what the player sees and touches while he places and edits machines.
class VisibleWorld : public Sprite {
public:
    static constexpr int NUM_LAYERS = 8;
    static constexpr double MAX_SCALE = 2, MIN_SCALE = .1;

    explicit VisibleWorld(Point screen);
    ~VisibleWorld() override;

    World* realWorld = nullptr;
    void forgetWorld();
    Point screenSize() const { return screen_; }
    void setScreenSize(Point size);
    void setMenuHeight(double height);  ///< with its open bands and the notch; no button is put behind it

    double zoom() const { return scaleX(); }
    Point wrl2Screen(Point world) const { return world * zoom() + position(); }
    Point scr2World(Point screen) const { return (screen - position()) * (1 / zoom()); }

    // The part of the world that is on the screen, in world units
    Rect screenRectInWorld;
    Rect screenRectWoMenuInWorld;      ///< below the top menu
    Rect screenRectWithFieldsInWorld;  ///< with a margin of 100 screen units

    // The camera never leaves the zone that the world shows
    const Rect& zone() const { return zone_; }
    void setMaxViewedZoneFromRect(const Rect& zone) { zone_ = zone; }
    void setNewCoords(Point position, bool mustAnimate = false);
    void setNewCoordsAndScale(Point position, double scale);
    void changeScaleAround(Point screen, double factor);  ///< what the world shows at `screen` stays there
    void showWorldPointAtScreenCenter(Point world, bool mustAnimate = false);
    void lookAt(Point world);  ///< also glides there, but leaves behind what is being placed
    void updateScreenRectInWorld();
    double getMinScale() const;

    Sprite* getLayerOfId(int id) const { return layersAr_[size_t(id)].get(); }
    Sprite* getBottomLayer() const { return layersAr_.front().get(); }
    Sprite* getTopLayer() const { return layersAr_.back().get(); }

    /// Holds the world's backdrop; the game screen puts it below the view.
    const Ref<Sprite> sprite4UnmovedBackObjects = make<Sprite>();
    void placeUnmovedObjectsOnBGD();

    // Marks on pins that something dragged could be joined to, and on the dragged pins themselves
    using Pins = std::vector<ConnectorPin*>;
    /// Those that fit any of `basementPins` stand out.
    void visualizePossiblePins(const Pins& pins, const Pins* basementPins = nullptr);
    void visualizeDraggedPins(const Pins& pins);
    void colorVisPins(const Pins& pins, uint32_t color = 0);  ///< the others get their own colours back
    void clearVisPins();
    void blinkVisPinsAndButtons(double seconds);

    // Buttons on machines. They keep their size on the screen, whatever the zoom.
    struct VisButton {
        int icon;
        Machine* machine;
        Point at;
        std::string txtCode, subTxtCode = {};
        int intCode = 0;
        bool canBDragged = false;
    };
    InterfaceButton* createVisButton(const VisButton& button);
    const std::vector<Ref<InterfaceButton>>& getVisButtonsVec() const { return buttons_; }
    InterfaceButton* findInterfaceButtonOfSubCode(std::string_view subTxtCode) const;
    bool hasMachineButtons(const Machine* machine) const;
    void adjustVisButtonsPositions();  ///< so that none covers another
    void clearExistingVisButtons() { clearExistingVisButtonsExcept(nullptr); }
    void clearExistingVisButtonsExcept(InterfaceButton* kept);

    /// The place near a point of the world where the loose end of a link joins the most pins.
    std::optional<PossiblePosition> buildAggregatePosAroundWorldPoint(Point at, ConnectorPin& dragged) const;

private:
    void clampToZone();
    void react2NewCamera();
    void setBGDParallaxAtNewCoords();
    void react2Glide(bool isOver);

    Point screen_;
    double menuHeight_ = 0;
    std::vector<Ref<Sprite>> layersAr_;
    Rect zone_;
    std::unique_ptr<UltimateTweener> moveAnimationTween_;
    bool isOnlyLooking_ = false;  // the current glide was started by `lookAt`
    std::vector<Ref<PinVisualization>> visPins_;
    std::vector<Ref<InterfaceButton>> buttons_;
};
