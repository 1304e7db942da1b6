#include "gui/elements/AchToastShower.h"

#include "gui/elements/NinePartsBgd.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "managers/SoundPlayer.h"
#include "service/display.h"

namespace {
constexpr double MARGIN = 8, WIDTH = AchToastShower::SIZE.x - 2 * MARGIN;
constexpr double ICON = 70, PADDING = 18;
constexpr double LINE_TOP = .8;  // a text's place is in its first line, so far down
constexpr double GROUND_SCALE = .45, BORDER = GROUND_SCALE * NinePartsBgd::BORDER;
constexpr double GLIDE = .35, REST = 3;  // seconds
constexpr double LONG_ENOUGH = 3;        // to be read while others wait

Ref<ShadowedTextField> makeText(double size, int lines, uint32_t color) {
    return make<ShadowedTextField>("", Point{},
                                   TextStyle{.maxWidth = WIDTH - ICON - 3 * PADDING,
                                             .maxLines = lines,
                                             .fontScale = size,
                                             .color = color,
                                             .wrapMode = WrapMode::Scale,
                                             .followsLanguage = true});
}
}  // namespace

AchToastShower::AchToastShower() : name_(makeText(.75, 1, 0xFFD978)), description_(makeText(.6, 3, 0xFFFFFF)) {
    touchable = false;
    add(plate_);
    plate_->setY(MARGIN + BORDER);
    Sprite* const shrunk = plate_->add(make<Sprite>());
    shrunk->setScale(GROUND_SCALE);
    ground_ = shrunk->add(make<NinePartsBgd>());
    icon_ = Routines::buildMCFromTextures(Assets::NEX_SMALLSCREENNBUTTONS, plate_);
    for (const auto& text : {name_, description_}) plate_->add(text)->setX((ICON + PADDING) / 2);
    plate_->setVisible(false);
}

AchToastShower::~AchToastShower() = default;

void AchToastShower::enqueueAch2Show(AchToast toast) {
    if (isShowing() && toast.name == shown_.name) {
        show(toast);
        age_ = GLIDE;
    } else {
        waiting_.insert(std::ranges::upper_bound(waiting_, toast.rank, {}, &AchToast::rank), std::move(toast));
    }
}

void AchToastShower::makeWay() {
    rest_ = REST;
    const double end = age_ + GLIDE;
    if (end_ <= end) return;
    if (age_ < LONG_ENOUGH) waiting_.insert(waiting_.begin(), shown_);
    end_ = end;
}

void AchToastShower::doFrameStep() {
    const double step = clock_.takeStep();
    age_ += step;
    rest_ -= step;
    if (isPlayerBusy) std::erase_if(waiting_, [](const AchToast& toast) { return toast.rank == AchToast::GREETING; });
    if (visible() && !isPlayerBusy && rest_ <= 0 && !waiting_.empty()) {
        end_ = std::min(end_, std::max(age_ + GLIDE, LONG_ENOUGH));
        if (!isShowing()) {
            show(waiting_.front());
            waiting_.erase(waiting_.begin());
        }
    }
    setX(isOnTheLeft ? 0 : ConstLibrary::gameWidth());  // the phone may be turned while a plate shows
    const double away = 1 - std::clamp(std::min(age_, end_ - age_) / GLIDE, 0., 1.);
    plate_->setX((isOnTheLeft ? -1 : 1) * (away * away - .5) * SIZE.x);
    plate_->setVisible(isShowing());
}

void AchToastShower::show(const AchToast& toast) {
    shown_ = toast;
    icon_->setFrame(toast.symbol);
    if (toast.medal) icon_->setTexture(toast.medal);
    icon_->setPivot(CENTER);
    icon_->setScale(ICON / std::max(1., icon_->bounds().width()));

    name_->showText(toast.name);
    description_->showText(toast.description);
    const double nameHeight = name_->getTextHeight();
    const double textHeight = nameHeight + (toast.description.empty() ? 0 : description_->getTextHeight());
    const double height = std::max(ICON, textHeight);
    const double top = (height - textHeight) / 2;
    name_->setY(top + LINE_TOP * name_->getSingleLineHeight());
    description_->setY(top + nameHeight + LINE_TOP * description_->getSingleLineHeight());
    icon_->moveTo({(ICON - WIDTH) / 2 + PADDING, height / 2});
    ground_->setInnerDims((WIDTH - 2 * BORDER) / GROUND_SCALE, height / GROUND_SCALE);

    age_ = 0;
    end_ = toast.seconds;
    SoundPlayer::player->playNewSound("purchaseComplete");
}
