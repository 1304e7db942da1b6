#pragma once

#include "ingame/newcore/gui/menu/MenuPayload.h"
#include "service/UltimateTweener.h"

class BuyApproveButton;
class Image;
class InterfaceButton;
class MultilangTextField;
class PurchaseParam;
class SliderShopButton;
class SoundingSprite;
class World;

/// The shop as the player sees it: rows of kits that slide sideways, and a box that approves the selected one.
class SliderShop : public MenuPayload {
public:
    SliderShop();
    ~SliderShop() override;

    std::function<void()> onRowsChanged;

    void attach2Shop(World& world);  ///< which also remembers how many rows the player likes
    void react2ShopUpdate();         ///< cheap: the look changes once a frame at most, and only while visible

    bool handleTouch(const TouchEvent& event) override;
    void handleMouseWheel(double lines);
    void updateView() override;
    double getPayloadHeight() const override;
    int getNumRows() const;

    bool isButtonSelected() const { return selectedButton_ != nullptr; }
    bool isSelected(int kit) const;
    void hidePurchaseButton() { setSelectedButton(nullptr); }

    void bringIntoSight(const PurchaseParam& kit);  ///< unless a finger moves the row

    // For a hand to point at, on the screen
    Point getGlobalButtonCoords(std::string_view textCode) const;  ///< the shop's own corner for a kit that it lacks
    Point getApproveButtonCoords() const;

private:
    struct Drag {
        Ref<SliderShopButton> startBtn;  // none if the touch only stopped the sliding row
        Point from;
        double lastX;
        int64_t lastMovedAt;
        double speed = 0;  // units a millisecond
    };
    void begin(const Touch& touch);
    void follow(double x);
    void letGo(double x);
    void scrollTo(double x) { slider_->setX(std::clamp(x, sliderMostLeftPos_, 0.)); }
    void setNumRows(int rows);
    void setSelectedButton(SliderShopButton* button);  // selecting the same one again deselects it
    void approve();

    World* world_ = nullptr;
    const Ref<Sprite> slider_ = make<Sprite>(), rowButtons_ = make<Sprite>();
    std::vector<Ref<SliderShopButton>> shopButtons_;
    Ref<SoundingSprite> plusRowButton_, minusRowButton_;
    Ref<BuyApproveButton> purchaseButton_;
    Ref<InterfaceButton> purchaseCancelButton_;
    Ref<MultilangTextField> unlockNeededText_;

    Ref<SliderShopButton> selectedButton_;
    int lastPurchaseCode_ = -1;  // one tap places another of these
    double sliderMostLeftPos_ = 0;
    std::optional<Drag> drag_;
    std::optional<double> goal_;  // of the row, while it glides
    UltimateTweener glide_;
    Timer refresh_{0, 1, [this] { updateView(); }};
};
