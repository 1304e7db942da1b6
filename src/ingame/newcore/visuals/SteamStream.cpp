/*
 * Shakes a jet and a cloud at random for the 30 steps after a start, then hides both.
 */
#include "ingame/newcore/visuals/SteamStream.h"

#include "managers/Assets.h"
#include "platform/Clock.h"
#include "service/display.h"

SteamStream::SteamStream(Texture* jet, Texture* cloud)
    : jet_(Routines::buildImageFromTexture(jet ? jet : Assets::ART_STEAMBASE.get(), this, 0, 0, BOTTOM_CENTER)),
      cloud_(Routines::buildImageFromTexture(cloud ? cloud : Assets::ART_STEAMCLOUD.get(), this, 0, -64)) {
    touchable = false;
    setVisible(false);
}

void SteamStream::start() {
    stepsLeft_ = 30;
    setVisible(true);
}

void SteamStream::makeStep() {
    if (!isActive()) return;
    // A visible cloud stays with a chance of .8 and a hidden one returns with .2, so either state
    // lasts about five steps.
    cloud_->setVisible(Chance::next() < (cloud_->visible() ? .8 : .2));
    cloud_->moveTo(6 * Chance::next() - 3, 6 * Chance::next() - 67);
    jet_->setY(6 * Chance::next() - 3);
    jet_->setVisible(cloud_->visible() && Chance::next() < .8);
    if (--stepsLeft_ == 0) setVisible(false);
}
