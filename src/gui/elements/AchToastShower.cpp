#include "gui/elements/AchToastShower.h"

#include "gui/elements/NinePartsBgd.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/display.h"

namespace {
constexpr double WIDTH = 780, INNER_HEIGHT = 60;
constexpr double SHOWN_Y = 55, HIDDEN_Y = -120;
constexpr double FRAMES = 300;
constexpr int CUP = 9;

Ref<ShadowedTextField> makeText(double y, double height, uint32_t color) {
    return make<ShadowedTextField>(
        "", Point{52, y}, TextStyle{.maxWidth = WIDTH - 200, .boxHeight = height, .fontScale = 2, .color = color});
}
}  // namespace

AchToastShower::AchToastShower() : name_(makeText(8, 44, 0xFFD978)), description_(makeText(52, 36, 0xFFFFFF)) {
    touchable = false;
    add(plate_);
    const Ref<NinePartsBgd> ground = make<NinePartsBgd>();
    ground->setInnerDims(WIDTH - 2 * NinePartsBgd::BORDER, INNER_HEIGHT);
    plate_->add(ground);
    icon_ = Routines::buildMCFromTextures(Assets::NEX_SMALLSCREENNBUTTONS, plate_, 85 - WIDTH / 2, INNER_HEIGHT / 2);
    plate_->add(name_);
    plate_->add(description_);
    plate_->setVisible(false);
}

AchToastShower::~AchToastShower() = default;

void AchToastShower::doFrameStep() {
    setX(ConstLibrary::gameWidth() / 2.);  // the phone may be turned while a plate shows
    if (slide_.isAnimationRunning()) {
        slide_.doAnimStep(1);
        plate_->setVisible(slide_.isAnimationRunning());
    } else if (!waiting_.empty()) {
        show(waiting_.front());
        waiting_.erase(waiting_.begin());
    }
}

void AchToastShower::show(const AchToast& toast) {
    icon_->setFrame(CUP);
    if (toast.icon) icon_->setTexture(toast.icon);
    icon_->setPivot(CENTER);
    name_->showText(toast.name);
    description_->showText(toast.description);

    plate_->setY(HIDDEN_Y);
    plate_->setAlpha(0);
    plate_->setVisible(true);
    slide_.clear();
    slide_.registerDob(plate_, FRAMES);
    slide_.addAnimNode(.1, {.y = SHOWN_Y});
    slide_.addAnimNode(.9, {.y = SHOWN_Y});
    slide_.startAnimation(1);
    SoundPlayer::player->playNewSound("purchaseComplete");
}
