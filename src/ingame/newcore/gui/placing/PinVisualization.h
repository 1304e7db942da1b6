#pragma once

#include "ingame/newcore/service/ConnectorPin.h"
#include "service/ImageModifier.h"
#include "service/PooledObject.h"

class Clip;
class Image;
class InterfaceButton;
class VisibleWorld;

/// Marks a pin that something could be joined to: it blinks in the pin's shape. When an important one is out of sight,
/// an arrow at the edge of the screen leads to it.
class PinVisualization : public PooledObject {
public:
    PinVisualization();
    ~PinVisualization() override;

    /// Without a parent, the mark moves with the pin's host. Without a colour, it is brass if important, else white.
    void setProperties(ConnectorPin* pin, Sprite* parent = nullptr, bool isImportant = false, uint32_t color = 0,
                       bool needsButton = true);
    const ConnectorPin* pinDesc() const { return pin_.get(); }
    void moveToPin();
    void setColor(uint32_t color);  ///< temporary, and without blinking; 0 restores its own

    void animWithTime(double seconds);
    void showOffScreen(const VisibleWorld& view);
    void back2Pool() override;

private:
    void showShape(uint32_t color);
    void showCircle(Sprite& arcs, uint32_t color);
    void buildArrow();
    void hideArrow();

    Ref<ConnectorPin> pin_;
    uint32_t ownColor_ = 0;
    bool needsArrow_ = false;
    Ref<Sprite> shape_ = make<Sprite>();  // holds all shapes, of which one is shown
    Ref<Sprite> circle_ = make<Sprite>();
    Ref<Image> box_, ground_, dot_;
    Ref<Sprite> rim_ = make<Sprite>();  // lies under the blinking circle, as the socket does under the dot
    Ref<Image> socket_, frame_;
    Ref<ImageModifier> blinking_ = make<ImageModifier>();
    Ref<InterfaceButton> arrowButton_;  // made when it is first needed
    Ref<Image> arrow_;
};
