#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "ingame/newcore/PurchaseParam.h"

class Image;
class KitIcon;
class MultilangTextField;
class RectSliderInformer;

/// A kit in the shop's row: lit when it can be had, else dark, with a bar that fills towards its price.
class SliderShopButton : public SoundingSprite {
public:
    explicit SliderShopButton(PurchaseParam* entry);
    ~SliderShopButton() override;

    const Ref<PurchaseParam> attachedRealPurchase;
    int kit() const { return attachedRealPurchase->codeInPurchaser; }
    bool canBeAccepted() const;

    void updateStateFromActualShop(double money);  ///< hides it while the player is not to know of the kit
    void setSelectedVisuals(bool isSelected);

    void setDownState() override;
    void setUpState() override;
    void setHovered(bool isHovered) override;

private:
    const Ref<Sprite> freeTag_ = make<Sprite>(), frame_ = make<Sprite>();
    Ref<Image> base_;
    Ref<KitIcon> icon_;
    Ref<RectSliderInformer> progress_;
    Ref<MultilangTextField> numFree_, price_;
};
