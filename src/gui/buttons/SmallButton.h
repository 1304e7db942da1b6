#pragma once

#include "gui/buttons/BasicButton.h"

class Clip;
class Image;
class ShadowedTextField;

/// A round button with an icon or a few letters, between a base and a cover that come in several kinds.
class SmallButton : public BasicButton {
public:
    explicit SmallButton(int icon, int base = 1, int cover = 0);
    ~SmallButton() override;

    void setIconFrame(int icon);  ///< the numbers wrap around
    /// "close", "sound_on", "lang_en", ...; an unknown name leaves the icon as it is.
    void setIconByCode(std::string_view code);
    const std::string& getIconFrameCode() const { return iconCode_; }  ///< empty when the last name was unknown

    void setBaseFrame(int base);
    void setTopFrame(int cover);
    void setCaption(std::string_view caption);  ///< not translated

    void setDownState() override { top_->setScale(.8); }
    void setUpState() override { top_->setScale(1); }

private:
    Ref<Image> base_, cover_;
    Ref<Sprite> top_ = make<Sprite>();
    Ref<Clip> icon_;
    Ref<ShadowedTextField> caption_;
    std::string iconCode_;
};
