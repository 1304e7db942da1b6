#pragma once

#include "ingame/newcore/gui/menu/HorizontalPanel.h"

class BitBtn;
class MultilangTextField;
class NinePartsBgd;

/// A big panel: a framed window with a title and a button that closes it.
class MenuWindow : public HorizontalPanel {
public:
    static constexpr double WIDTH = 784;  ///< on the narrowest screen the bonus gauges still stand beside it
    static constexpr double TITLE_HEIGHT = 68;

    MenuWindow();
    ~MenuWindow() override;

    void keepBelow(double y);  ///< where the menu's bands end
    Point getCloseButtonOnMenuScreenCoords() const;

    void react2Resize() override;

protected:
    void showTitle(std::string_view title);
    void setContentHeight(double height);  ///< of what stands under the title

    /// Where the middle of its upper edge should be. It will not stick out above or below in any case.
    virtual Point findPlace(double height, double freeFrom) const;

    const Ref<Sprite> parSprite_ = make<Sprite>();  ///< its origin is the middle of its upper edge

private:
    void placeAt(Point wanted);

    Ref<NinePartsBgd> bgd_;
    Ref<MultilangTextField> title_;
    Ref<BitBtn> closeBtn_;
    double freeFrom_ = 0;
};
