#include "screens/AppPreloader.h"

#include "localparams/ConstLibrary.h"
#include "managers/AssetManager.h"
#include "service/display.h"

AppPreloader::AppPreloader() {
    const Ref<AssetManager> pictures = make<AssetManager>();
    pictures->enqueueFolder("data/start");
    pictures->loadNow();
    const auto show = [&](std::string_view code, Anchor anchor) {
        return Routines::buildImageFromTexture(pictures->texture(code), this, 0, 0, anchor);
    };
    background = show("w000_preloaderBackground4new0000", TOP_LEFT);
    gameLogo = show("wadd_GyreloreLogo4StartSingleLine4new0000", CENTER);
    corvaneLogo = show("wadd_makerLogo4new0000", CENTER);
    ukrImg = show("w000_preloaderBadge4new0000", CENTER);
    gauge = show("w000_preloaderGauge4new0000", TOP_LEFT);
    react2Resize();
    showPercentage(0);
}

void AppPreloader::react2Resize() {
    const double width = ConstLibrary::gameWidth(), height = ConstLibrary::gameHeight();
    background->setSize(width, height);
    gameLogo->moveTo(width / 2, .3 * height + ConstLibrary::topMenuDelta());
    corvaneLogo->moveTo(width / 2, gameLogo->y() + (gameLogo->height() + corvaneLogo->height()) / 2);
    gauge->moveTo(.05 * width, .95 * height);
    ukrImg->moveTo(width / 2, gauge->y() - ukrImg->height() - 20);
}

void AppPreloader::showPercentage(double share) { gauge->setWidth(share * share * .9 * ConstLibrary::gameWidth()); }
