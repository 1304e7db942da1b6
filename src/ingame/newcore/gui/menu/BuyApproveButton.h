#pragma once

#include "gui/buttons/SoundingSprite.h"

class Image;
class KitIcon;
class MultilangTextField;
class SliderShopButton;

/// The box under the shop's row that tells about the selected kit. A tap on it takes the kit into the world.
class BuyApproveButton : public SoundingSprite {
public:
    BuyApproveButton();
    ~BuyApproveButton() override;

    void showDataRegardingSelectedButton(const SliderShopButton& button);
    Point acceptPoint() const;  ///< on the stage
    void setHovered(bool isHovered) override;

private:
    Ref<KitIcon> icon_;
    Ref<Image> acceptMark_;
    Ref<MultilangTextField> name_, description_, price_;
};
