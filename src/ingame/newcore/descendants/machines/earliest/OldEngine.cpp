/*
 * Draws an engine whose level is told by its body and by up to three tanks, and decides where its
 * steam comes out. insideInitVisuals builds the parts with the tanks hidden.
 * actualizeVisualsFromCurrentPhaseAndState sets the body frame and numTanks_ when the level has
 * changed, and canReleaseSteam uses numTanks_ to pick among the shown tanks.
 */
#include "ingame/newcore/descendants/machines/earliest/OldEngine.h"

#include "ingame/newcore/basics/registration.h"
#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

static const Registered<OldEngine> oldEngine("OldEngine");

void OldEngine::insideInitVisuals() {
    FacingEngine::insideInitVisuals();
    axisHex_->setVisible(false);  // the engine's key sits there
    const auto& pictures = Assets::allTextures;
    Sprite* stator = add(make<Sprite>());
    body_ = Routines::buildMCFromTextures(pictures.textures("TXS_ENGINE"), stator);
    body_->setRotation(PI);
    steam_ = stator->add(make<SteamStream>(pictures.texture("TEX_STEAMBASE"), pictures.texture("TEX_STEAMCLOUD")),
                         {-52, 12});

    constexpr Point PLACES[] = {{-32, -41}, {-1, -46}, {30, -41}};
    for (size_t i = 0; i < tanks_.size(); ++i) {
        tanks_[i] = Routines::buildMCFromTextures(pictures.textures("TXS_TANK"), stator, PLACES[i].x, PLACES[i].y);
        tanks_[i]->play(3.6 + .36 * double(i));
        tanks_[i]->setVisible(false);  // a new engine has none
    }
}

void OldEngine::actualizeVisualsFromCurrentPhaseAndState() {
    FacingEngine::actualizeVisualsFromCurrentPhaseAndState();
    if (std::exchange(shownLevel_, upgradeLevel) == upgradeLevel) return;
    // Four levels share a body: level 6 gives frame 1 with two tanks, and level 4 gives the same
    // frame with none.
    const int frame = upgradeLevel / 4;
    body_->setFrame(frame);  // the last body keeps all its tanks
    numTanks_ = frame < body_->numFrames() ? upgradeLevel % 4 : 3;
    for (int i = 0; i < 3; ++i) tanks_[size_t(i)]->setVisible(i < numTanks_);
}

bool OldEngine::canReleaseSteam() {
    if (numTanks_ == 0) return false;
    // Tanks and steam are both children of the stator, so the tank's coordinates serve the steam
    // unchanged.
    const Clip& tank = *tanks_[size_t(Chance::next() * numTanks_)];
    steam_->moveTo(tank.x(), tank.y() - 30);
    return true;
}
