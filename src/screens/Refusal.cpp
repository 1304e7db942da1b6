/*
 * Opens a window of its own and shows one message in it until the window is closed or a key is
 * pressed. `show` goes through the whole course: window, pictures, letters, scales, and only then
 * the screen. The order matters, as the constructor builds the hall, logo and text from what was
 * loaded and lays them out at once.
 */
#include "screens/Refusal.h"

#include "globals/GameLanguage.h"
#include "gui/text/MultilangTextField.h"
#include "localparams/ConstLibrary.h"
#include "localparams/StageSizeManager.h"
#include "managers/Assets.h"
#include "managers/MultiplatformManager.h"
#include "platform/Later.h"
#include "platform/Stage.h"
#include "screens/GameLogo.h"
#include "screens/StartHall.h"

void Refusal::show(std::string_view reason) {
    const Ref<Stage> stage = make<Stage>(Stage::Settings{.title = std::string(MultiplatformManager::currentGameName()),
                                                         .place = Rect::at(100, 100, 480, 480),
                                                         .icon = MultiplatformManager::currentGameIcon()});
    Assets::loadCommon(false);
    Assets::manager->loadAtlasAtOnce("data/start");
    GameLanguage::setupLang(GameLanguage::gameLanguageId);  // loads its letters
    Later::finish();
    Assets::setVariables();

    StageSizeManager::self.setupScales(*stage);
    const Ref<Refusal> refusal = stage->root()->add(make<Refusal>(reason));
    // Both handlers borrow locals of this function, which live as long as the frame loop below.
    // The scales are renewed before the layout, as at the start.
    stage->onResize = [&] {
        StageSizeManager::self.setupScales(*stage);
        refusal->react2Resize();
    };
    stage->onKey = [&](const Key&) {
        stage->exit();
        return true;
    };
    while (stage->playFrame()) {
    }
    Singles::endAll();
}

Refusal::Refusal(std::string_view reason)
    : hall_(add(make<StartHall>(*Assets::manager))),
      logo_(add(make<GameLogo>(*Assets::manager))),
      reason_(addShadowedText(*this, reason, {.boxHeight = 360, .fontScale = 1.2, .isTranslatable = false})) {
    react2Resize();
}

Refusal::~Refusal() = default;

void Refusal::react2Resize() {
    const Point middle = ConstLibrary::gameSize() * .5;
    hall_->react2Resize();
    logo_->moveTo(middle.x, middle.y - 250);
    reason_->moveTo(middle.x, middle.y + 30);
    // The text breaks 120 units short of the fitter's width.
    reason_->setMaxTextWidth(ConstLibrary::fitterWidth() - 120);
}
