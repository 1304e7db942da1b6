/*
 * Builds and lays out the loading screen, drives its gauge and listens for taps in a set order.
 * The constructor adds the pieces first, since the other methods move, stretch or fade them.
 * `showLoading` switches between two looks by alpha alone, so the pieces keep their places.
 */
#include "screens/AppPreloader.h"

#include "Main.h"
#include "localparams/ConstLibrary.h"
#include "managers/AssetManager.h"
#include "screens/GameLogo.h"
#include "screens/StartHall.h"
#include "service/display.h"

AppPreloader::AppPreloader(const AssetManager& pictures) {
    const auto show = [&](std::string_view code, Anchor anchor) {
        return Routines::buildImageFromTexture(pictures.texture(code), this, 0, 0, anchor);
    };
    background = add(make<StartHall>(pictures));
    gameLogo = add(make<GameLogo>(pictures));
    corvaneLogo = show("wadd_makerLogo4new0000", CENTER);
    ukrImg = show("w000_preloaderBadge4new0000", CENTER);
    gauge = show("w000_preloaderGauge4new0000", TOP_LEFT);
    showLoading(true);
    react2Resize();
    showPercentage(0);
}

AppPreloader::~AppPreloader() = default;

void AppPreloader::react2Resize() {
    const double width = ConstLibrary::gameWidth(), height = ConstLibrary::gameHeight();
    background->react2Resize();
    gameLogo->moveTo(width / 2, .3 * height + ConstLibrary::topMenuDelta());
    // Needs the y just given to the logo above: with heights of 200 and 60 this one goes 130
    // further down.
    corvaneLogo->moveTo(width / 2, gameLogo->y() + (gameLogo->height() + corvaneLogo->height()) / 2);
    gauge->moveTo(.05 * width, .95 * height);
    ukrImg->moveTo(width / 2, gauge->y() - ukrImg->height() - 20);
}

void AppPreloader::listenToTaps(bool isOn) {
    if (!isOn) return void(onTouch = nullptr);
    onTouch = [this](const TouchEvent& event) {
        if (const Touch* touch = event.find(this, TouchPhase::Began)) react2Tap(touch->position);
    };
}

void AppPreloader::react2Tap(Point place) {
    constexpr std::array<Point, 4> QUARTERS{{{-1, -1}, {1, 1}, {1, -1}, {-1, 1}}};
    const Point fromMiddle = place - ConstLibrary::gameSize() * .5;
    const Point expected = QUARTERS[tapsMade_];
    // A product above 0 means the same side of the middle. On a 1000 by 600 screen, (200, 100)
    // lies at (-300, -200) and fits {-1, -1}. A tap that does not fit is ignored, without starting
    // the sequence again.
    if (fromMiddle.x * expected.x <= 0 || fromMiddle.y * expected.y <= 0) return;
    tapsMade_ = (tapsMade_ + 1) % QUARTERS.size();
    if (tapsMade_ == 0) Main::self->showConsole();
}

void AppPreloader::showLoading(bool isLoading) {
    for (DisplayObject* piece : {gauge, corvaneLogo, ukrImg}) piece->setAlpha(isLoading ? 1 : 0);
    for (Sprite* piece : {background->rail, background->landmark}) piece->setAlpha(isLoading ? 0 : 1);
}

// Squared, so the gauge starts slowly: a share of .5 gives .225 of the game's width. A share of 1
// gives .9, which leaves .05 free on either side.
void AppPreloader::showPercentage(double share) { gauge->setWidth(share * share * .9 * ConstLibrary::gameWidth()); }
