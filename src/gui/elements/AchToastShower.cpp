/*
 * Plays a queue of notes on a single plate that is filled anew for each. doFrameStep() is meant to
 * be called once per frame: it counts framesLeft_ down, takes the next note when none is left to
 * show, and derives the plate's place from the count alone. show() fills and measures the plate
 * and restarts the count.
 */
#include "gui/elements/AchToastShower.h"

#include "gui/elements/NinePartsBgd.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "managers/Assets.h"
#include "service/display.h"

namespace {
constexpr double WIDTH = 460, MARGIN = 8;
constexpr double ICON = 70, PADDING = 18;
constexpr double LINE_TOP = .8;  // a text's origin lies at this share of its first line's height
constexpr double GROUND_SCALE = .45, BORDER = GROUND_SCALE * NinePartsBgd::BORDER;
constexpr double TOP = 80 + MARGIN + BORDER;  // the upper edge of its texts, below the menu's bar
constexpr int SHOWN = 300, GLIDE = 20;        // frames
constexpr int CUP = 9;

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
    Sprite* const shrunk = plate_->add(make<Sprite>());
    shrunk->setScale(GROUND_SCALE);
    ground_ = shrunk->add(make<NinePartsBgd>());
    icon_ = Routines::buildMCFromTextures(Assets::NEX_SMALLSCREENNBUTTONS, plate_);
    // Centres the texts in the room right of the icon: 44 to the right of the plate's middle,
    // which leaves 18 on either side of their 336.
    for (const auto& text : {name_, description_}) plate_->add(text)->setX((ICON + PADDING) / 2);
    plate_->setVisible(false);
}

AchToastShower::~AchToastShower() = default;

void AchToastShower::doFrameStep(bool mustWait) {
    if (framesLeft_ > 0) --framesLeft_;
    if (framesLeft_ == 0 && !waiting_.empty() && !mustWait) {
        show(waiting_.front());
        waiting_.erase(waiting_.begin());
    }
    // away is 1 off the screen and 0 at rest. With 300 frames left the plate's middle is 238
    // beyond the right edge; with 290, away is .5 and the middle is 119 inside; from 280 to 20 it
    // rests 238 inside, which leaves a margin of 8.
    const double away = 1 - double(std::min({framesLeft_, SHOWN - framesLeft_, GLIDE})) / GLIDE;
    const double x = (away * away - .5) * (WIDTH + 2 * MARGIN);
    plate_->moveTo(ConstLibrary::gameWidth() + x, ConstLibrary::topMenuDelta() + TOP);  // the phone may be turned
    plate_->setVisible(framesLeft_ > 0);
}

void AchToastShower::show(const AchToast& toast) {
    icon_->setFrame(CUP);
    if (toast.medal) icon_->setTexture(toast.medal);
    icon_->setPivot(CENTER);
    icon_->setScale(ICON / std::max(1., icon_->bounds().width()));

    name_->showText(toast.name);
    description_->showText(toast.description);
    const double nameHeight = name_->getTextHeight();
    const double textHeight = nameHeight + description_->getTextHeight();
    const double height = std::max(ICON, textHeight);
    // Texts lower than the icon are centred beside it: 50 against 70 start at 10.
    const double top = (height - textHeight) / 2;
    name_->setY(top + LINE_TOP * name_->getSingleLineHeight());
    description_->setY(top + nameHeight + LINE_TOP * description_->getSingleLineHeight());
    icon_->moveTo({(ICON - WIDTH) / 2 + PADDING, height / 2});
    // The ground lies in a sprite scaled by .45, so its size is divided by that to come out right
    // on the plate.
    ground_->setInnerDims((WIDTH - 2 * BORDER) / GROUND_SCALE, height / GROUND_SCALE);

    framesLeft_ = SHOWN;
}
