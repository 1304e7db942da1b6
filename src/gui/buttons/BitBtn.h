#pragma once

#include "gui/buttons/BasicButton.h"
#include "service/UltimateTweener.h"

class Clip;
class HighlightOfButton;
class MultilangTextField;

/// The push button: a plate that a finger pushes down, with an icon, a caption or both.
class BitBtn : public BasicButton {
public:
    enum ViewMode {
        STANDARD,
        HIGHLIGHTED,  ///< asks for a tap
        UNAVAILABLE,  ///< a tap will only tell why
        BLOCKED       ///< pushed in; takes no taps
    };
    static constexpr int NO_ICON = -1;

    explicit BitBtn(std::string_view caption = {}, int icon = NO_ICON);
    ~BitBtn() override;

    /// The caption is translated, and changes with the language. Icon numbers wrap around.
    void prepareView(std::string_view caption, int icon);
    void setCaption(std::string_view caption);
    void setIcon(int icon);
    const std::string& getCaptionText() const;

    void setViewMode(ViewMode mode);
    ViewMode getViewMode() const { return mode_; }
    void setEnabled(bool isOn);  ///< grey when it is not
    void setBgdColor(uint32_t color);

    void setBaseWidth(double width);
    void setBaseHeight(double height);
    double getBaseWidth() const;

    void performOnUpFunction() override;
    void animTouch();  ///< swells for a moment, to say that the click has counted
    void setDownState() override;
    void setUpState() override;
    void setHovered(bool isHovered) override;

    /// The button is as large as its upper plate.
    Rect measure(const Matrix& view) const override;

private:
    void layOut();

    Ref<Sprite> look_ = make<Sprite>();  // the whole button
    Ref<Sprite> top_ = make<Sprite>();   // the part that a finger pushes down
    Ref<Clip> frontPlate_, topPlate_, icon_;
    Ref<MultilangTextField> caption_;
    ViewMode mode_ = STANDARD;
    std::unique_ptr<HighlightOfButton> highlight_;
    UltimateTweener pulse_;
};
