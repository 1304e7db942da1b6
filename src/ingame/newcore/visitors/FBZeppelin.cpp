/*
 * Holds the airship out of sight beyond the right edge for the first WAIT seconds, then flies it
 * to the left within CROSSING seconds and hides it, unless a tap has led to the award before.
 */
#include "ingame/newcore/visitors/FBZeppelin.h"

#include "gui/text/MultilangTextField.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/messages/rewards.h"
#include "localparams/WorldId.h"
#include "managers/Assets.h"
#include "service/chance.h"
#include "service/display.h"

static constexpr double WAIT = 60, CROSSING = 10;

FBZeppelin::FBZeppelin(World& world) : BonSensitiveSprite(world, {1800, 86'400}) {
    add(banner_)->moveTo(112, -13);
    // The comparison serves as the frame number: 1 in DEEPWICK, 0 elsewhere.
    Routines::buildMCFromTextures(Assets::NEX_FBPLANE, this)->setFrame(world.worldTypeId == WorldId::DEEPWICK);
}

void FBZeppelin::showUp() {
    altitude_ = Routines::randomNumberFromToIncl(.2, .8);
    banner_->removeAll();  // the language may be another one by now
    Routines::buildImageFromTexture(Assets::NEW_FLYINGBANNER, banner_, 0, 0, LEFT);
    addShadowedText(*banner_, "join our Discord group!", {.maxWidth = 186, .boxHeight = 50}, {116, 0});
}

void FBZeppelin::makeAnimMove(double age) {
    // An age of 30 gives 0, 65 gives .5, and at 70 the flight is over.
    const double share = std::max(0., age - WAIT) / CROSSING;
    if (share >= 1) return hide();
    const Point screen = screenSize();
    moveTo(std::lerp(screen.x + 200, -400, share), screen.y * altitude_ + 8 * std::sin(20 * share));
    banner_->setSkew(.1 * PI * std::sin(14 * share), 0);
}

void FBZeppelin::giveBonus() { Messages::go2FBGroupWithAward(); }
