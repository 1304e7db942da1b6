/*
 * Asks for consent on top of the preloader's picture, which the gate makes its own child and
 * rearranges. The constructor builds the texts and buttons and then calls `enter()`. That notes
 * where the logos stand, lets `layOut()` put every piece into its final state, and animates from
 * the old state to the new one. So positions are decided in `layOut()` alone, and `react2Resize()`
 * only has to drop the animations and call it again. The destructor turns the picture back to its
 * loading look.
 */
#include "screens/GDPRGate.h"

#include "globals/Translator.h"
#include "gui/buttons/BitBtn.h"
#include "gui/buttons/icons.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "managers/EnhanceWrapper.h"
#include "screens/AppPreloader.h"
#include "screens/PreStartScreen.h"
#include "screens/StartHall.h"

namespace {
constexpr double GAP = 50, PRIVACY_ABOVE = 60;  // the latter from the screen's lower edge
constexpr double CAPTION_GAP = GAP + 18;        // from one base line to the next
constexpr double GATE_BUTTON_WIDTH = 490, GATE_TEXT_WIDTH = 820;
constexpr int ENTERING = 15, PRIVACY_ENTERING = 30;  // frames

bool isAskedAgain() { return LocalParams::platform == "iOS"; }  // by the system, on the next screen

std::string explain() {
    std::string text = say(
        "The game uses the player's data (ads cookies and usage statistics) to enhance the gameplay and serve relevant "
        "ads to stay free. Please, accept our terms of use and privacy policy (or let your legal guardian agree if you "
        "are below the age of consent)");
    if (isAskedAgain())
        text += "\n" + say("You will be able to select your tracking preferences when you continue to the next screen");
    return text;
}
}  // namespace

GDPRGate::GDPRGate(AppPreloader* preloader, std::function<void()> onAccept)
    : preloader_(preloader),
      caption_(make<ShadowedTextField>(
          "Ready to start!", Point{},
          TextStyle{.maxWidth = GATE_TEXT_WIDTH, .maxLines = 1, .fontScale = 1.4, .wrapMode = WrapMode::Scale})),
      explanation_(
          make<ShadowedTextField>(explain(), Point{}, TextStyle{.maxWidth = GATE_TEXT_WIDTH, .fontScale = .8})),
      acceptButton_(make<BitBtn>(isAskedAgain() ? "Accept & Continue" : "Accept & Start!", Seal::CHECK)),
      privacyButton_(make<BitBtn>("Privacy policy", Seal::QUESTION)) {
    // The event is logged first, since the callback that `NewGameScreen` passes takes this gate
    // off the screen and starts the session.
    acceptButton_->upFunction = [onAccept](BasicButton*) {
        EnhanceWrapper::logEventObject("gdpr_accept");
        onAccept();
    };
    privacyButton_->upFunction = [](BasicButton*) {
        EnhanceWrapper::logEventObject("gdpr_policy");
        EnhanceWrapper::openURL(LocalParams::privacyPage);
    };
    for (BitBtn* button : {acceptButton_, privacyButton_}) button->setBaseWidth(GATE_BUTTON_WIDTH);
    // The button sits in a holder so that two animations can't disturb each other: the holder
    // grows from 0 to 1 on entry, while `pulse_` moves and scales the button inside it.
    acceptHolder_->add(acceptButton_);
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{preloader, caption_, explanation_, acceptHolder_, privacyButton_})
        add(part);
    enter();
}

// The logos and the lower button slide to where the layout puts them; everything else appears or fades in place.
void GDPRGate::enter() {
    // These must be read before `layOut()` overwrites them, or the logos would have nowhere to
    // slide from.
    const double logoFrom = preloader_->gameLogo->y(), makerFrom = preloader_->corvaneLogo->y();
    layOut();
    // Each `tween++` hands out the next tweener: three slides and seven fades take ten, and the
    // accept holder gets the eleventh and last. Another animated piece needs a larger `tweens_`.
    auto tween = tweens_.begin();
    // The piece already stands at its goal, so its height is read as the target before it is set
    // back to the start. On a screen 1000 high the lower button goes from 1050, just out of sight,
    // to 940.
    const auto slide = [&](DisplayObject* piece, double from, int frames) {
        const double to = piece->y();
        piece->setY(from);
        tween->setTwnMode(UltimateTweener::MODE_DECELERATE);
        tween++->tweenItem2State(piece, frames, {.y = to});
    };
    // The start is the complement of the final alpha that `layOut()` has left: a piece that ends
    // at 1 begins at 0, and one that ends at 0 begins at 1. This suits pieces that end fully shown
    // or fully hidden; one that ends at .2 would begin at .8.
    const auto fade = [&](DisplayObject* piece) {  // the old is nearly gone before the new shows
        const double to = piece->alpha();
        piece->setAlpha(1 - to);
        tween->setTwnMode(to == 0 ? UltimateTweener::MODE_DECELERATE : UltimateTweener::MODE_ACCELERATE);
        tween++->tweenItem2State(piece, ENTERING, {.alpha = to});
    };
    slide(preloader_->gameLogo, logoFrom, ENTERING);
    slide(preloader_->corvaneLogo, makerFrom, ENTERING);
    slide(privacyButton_, ConstLibrary::gameHeight() + GAP, PRIVACY_ENTERING);
    for (DisplayObject* piece : std::initializer_list<DisplayObject*>{
             preloader_->gauge, preloader_->corvaneLogo, preloader_->ukrImg, preloader_->background->rail,
             preloader_->background->landmark, caption_, explanation_})
        fade(piece);
    acceptHolder_->setScale(0);
    tween->tweenItem2State(acceptHolder_, ENTERING, {.scale = 1});
    // 10'000 waves in 1'500'000 frames make 150 frames for a wave, so the button beats calmly for
    // as long as the gate is likely to stay open.
    pulse_.setTwnMode(UltimateTweener::MODE_KWAVESTHEREANDBACK);
    pulse_.setWaves2Make(10'000);
    pulse_.tweenItem2State(acceptButton_, 1'500'000, {.y = -5, .scale = 1.2});
}

// The next world's art will be loaded behind the same picture.
GDPRGate::~GDPRGate() {
    // Takes back the `showLoading(false)` of `layOut()`. The reference in `preloader_` keeps the
    // picture alive until this has run.
    preloader_->showLoading(true);
    preloader_->react2Resize();
}

// The tweens go first, because a running one would carry its piece on to a target reckoned for the
// old size. The button is put back by hand, as `layOut()` places its holder and not the button
// itself.
void GDPRGate::react2Resize() {
    for (UltimateTweener& tween : tweens_) tween.cancelTweening();
    pulse_.cancelTweening();
    acceptButton_->moveTo(0, 0);
    acceptButton_->setScale(1);
    layOut();
}

// Must leave every piece in its final state, since `enter()` reads the targets of its animations
// from here. The order counts too: the caption hangs on the logo, the explanation on the caption
// and the accept button on the explanation.
void GDPRGate::layOut() {
    const double height = ConstLibrary::gameHeight(), middle = ConstLibrary::gameWidth() / 2.;
    AppPreloader& picture = *preloader_;
    picture.gameLogo->setY(PreStartScreen::logoY());  // where it stays when play begins
    picture.corvaneLogo->setY(height - picture.corvaneLogo->height() - 100);
    picture.showLoading(false);

    caption_->moveTo(middle, picture.gameLogo->y() + picture.gameLogo->height() / 2 + CAPTION_GAP);
    explanation_->moveTo(middle, caption_->y() + CAPTION_GAP);
    // Matters when the screen is resized during the entry: the cancelled fades would otherwise
    // leave the texts half transparent, and the holder below half grown.
    for (DisplayObject* text : {caption_, explanation_}) text->setAlpha(1);
    // Below the explanation, but never above the middle of the screen. With a height of 1000 and
    // the explanation at 400, a text 150 high puts the button at 600, while one 40 high would give
    // 490 and so yields 500.
    acceptHolder_->moveTo(middle, std::max(explanation_->y() + explanation_->getTextHeight() + GAP, height / 2));
    acceptHolder_->setScale(1);
    privacyButton_->moveTo(middle, height - PRIVACY_ABOVE);
}
