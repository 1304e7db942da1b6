/*
 * Shows the lettering that belongs to the default world and, for the workshop world, a wheel that
 * a timer keeps turning. The wheel is added before the letters and so lies behind them.
 */
#include "screens/GameLogo.h"

#include "StarApp.h"
#include "localparams/LocalParams.h"
#include "localparams/WorldId.h"
#include "managers/AssetManager.h"
#include "platform/Clock.h"
#include "service/display.h"

static std::string_view lettersOfGame() {
    switch (LocalParams::newDefaultWorld) {
        case WorldId::ASSEMBLY_LINE: return "wadd_GameLogoRivetmarkSingleLine4new0000";
        case WorldId::DEEPWICK: return "wadd_GameLogoDeepwickSingleLine4new0000";
        default: return "wadd_GyreloreLogo4StartSingleLine4new0000";
    }
}

GameLogo::GameLogo(const AssetManager& pictures)
    : frameTimer_(0, Timer::FOREVER, [this] {
          if (isWithin(StarApp::app.get())) turn();
      }) {
    // The wheel is painted where it belongs in the name, on an empty sheet as large as the name.
    Texture* const wheel = pictures.texture("wadd_GyreloreLogoWheel4new0000");
    // Without the wheel's picture the timer never starts, so `turn()` can't meet an empty
    // `wheel_`.
    if (wheel && LocalParams::newDefaultWorld == WorldId::WORKSHOP) {
        const Point axle = wheel->filled().center();
        wheel_ = add(make<Image>(wheel));
        wheel_->setPivot(axle.x, axle.y);
        // Counts the axle from the middle of the sheet: on a sheet of 600 by 100 an axle at (150,
        // 50) comes to (-150, 0).
        wheel_->moveTo(axle - Point{wheel->width(), wheel->height()} * .5);
        turn();
        frameTimer_.start();
    }
    letters_ = Routines::buildImageFromTexture(pictures.texture(lettersOfGame()), this);
}

// The angle comes from the clock and isn't summed up, so ticks that are late or left out don't
// slow the wheel.
void GameLogo::turn() { wheel_->setRotation(double(Clock::milliseconds()) / 2500); }
