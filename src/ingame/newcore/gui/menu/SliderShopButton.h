#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "ingame/newcore/PurchaseParam.h"

class ButtonHintTab;
class Image;
class KitIcon;
class MultilangTextField;
class RectSliderInformer;

/// A kit in the shop's row: lit when it can be had, else dark, with a bar that fills towards its price.
class SliderShopButton : public SoundingSprite {
public:
    SliderShopButton(PurchaseParam* entry, ButtonHintTab& hint);  ///< the shop has one hint for all
    ~SliderShopButton() override;

    const Ref<PurchaseParam> attachedRealPurchase;
    int kit() const { return attachedRealPurchase->codeInPurchaser; }
    bool canBeAccepted() const;

    void updateStateFromActualShop(double money);  ///< hides it while the player is not to know of the kit
    void setSelectedVisuals(bool isSelected);
    void markAsNew(bool isNew);

    void setDownState() override;
    void setUpState() override;
    void setHovered(bool isHovered) override;
    void explain(bool isRestedOn) override;

private:
    ButtonHintTab& hint_;
    const Ref<Sprite> freeTag_ = make<Sprite>(), frame_ = make<Sprite>();
    Ref<Image> base_, newMark_;
    Ref<KitIcon> icon_;
    Ref<RectSliderInformer> progress_;
    Ref<MultilangTextField> numFree_, price_;
};
