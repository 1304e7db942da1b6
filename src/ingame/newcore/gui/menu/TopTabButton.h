#pragma once

#include "gui/buttons/SoundingSprite.h"
#include "service/UltimateTweener.h"

class Image;

/// A tab of the menu's bar. A marker on it rocks when its panel has something new.
class TopTabButton : public SoundingSprite {
public:
    TopTabButton(int icon, Texture* background);
    ~TopTabButton() override;

    bool isSelected() const { return lights_->visible(); }
    void setSelected(bool isSelected);
    void setHovered(bool isHovered) override;

    void showNewContentMarker();  ///< unless it is selected
    void hideNewContentMarker();
    void allowArrow(bool isAllowed);  ///< the part of the marker that hangs far below the bar

private:
    const Ref<Sprite> lights_ = make<Sprite>(), marker_ = make<Sprite>();
    Ref<Image> plate_, icon_, exclamation_, arrow_;
    UltimateTweener rocking_, rising_;
};
