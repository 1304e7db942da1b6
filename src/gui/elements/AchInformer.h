#pragma once

#include "gui/buttons/BasicButton.h"

class Image;
class ProgressBarInformer;
struct Achievement;

/// The medal of an achievement. Until it is won, it is dark and has a progress bar below it.
class AchInformer : public BasicButton {
public:
    explicit AchInformer(const Achievement& achievement);
    ~AchInformer() override;

    const Achievement& achievement;

    void updateView();
    void setSelected(bool isSelected);

    void setDownState() override;
    void setUpState() override;

private:
    const Ref<Image> halo_, medal_;
    Ref<ProgressBarInformer> bar_;
};
