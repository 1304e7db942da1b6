/*
 * Draws one achievement, which it keeps by reference and must not outlive. The constructor does
 * not read the progress, so updateView() has to be called before the first showing and after each
 * change.
 */
#include "gui/elements/AchInformer.h"

#include "globals/controllers/PlayerRankController.h"
#include "gui/elements/ProgressBarInformer.h"
#include "managers/Assets.h"
#include "service/display.h"

AchInformer::AchInformer(const Achievement& shown)
    : achievement(shown),
      halo_(Routines::buildImageFromTexture(Assets::TEX_ACHHALO, this)),
      medal_(Routines::buildImageFromTexture(shown.medal(), this)),
      bar_(add(make<ProgressBarInformer>(84, 8))) {
    // Half of the bar's 84 to the left, which centres it below the medal.
    bar_->moveTo(-42, 60);
}

AchInformer::~AchInformer() = default;

void AchInformer::updateView() {
    constexpr uint32_t LIT = 0xFFFFFF, DARK = 0x6E787C;
    medal_->setTint(achievement.isAwarded ? LIT : DARK);
    bar_->setVisible(!achievement.isAwarded);
    bar_->show2ValuesRelation(achievement.currentUnlockSteps, achievement.props->fullUnlockSteps);
}

void AchInformer::setSelected(bool isSelected) { halo_->setVisible(isSelected); }
void AchInformer::setDownState() { medal_->setScale(.9); }
void AchInformer::setUpState() { medal_->setScale(1); }
