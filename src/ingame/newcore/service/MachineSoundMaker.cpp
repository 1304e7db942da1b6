/*
 * Lets a machine's sound through only when both its in-game clock and its total turning have gone
 * far enough since the last one. Each accepted call sets both limits for the next.
 */
#include "ingame/newcore/service/MachineSoundMaker.h"

#include "ingame/newcore/basics/ProcessorOfItems.h"
#include "managers/SoundPlayer.h"

void MachineSoundMaker::initiateSound(std::string_view code, double secondsAfter, double phiAfter, double volume,
                                      int variant, double pan) {
    const double now = owner_.lastCalculatedMomentInSeconds, phi = owner_.totalPhiGeneratedByLifetime;
    if (now < timeWhenNextSoundIsAllowed_ || std::abs(phi - phiWhenSoundWasInitiated_) < deltaPhi2InitiateNextSound_)
        return;
    if (SoundPlayer::player) SoundPlayer::player->playNewSound(code, volume, pan, variant);
    // The new gaps hold for whatever sound is asked for next, not just for this code.
    timeWhenNextSoundIsAllowed_ = now + secondsAfter;
    phiWhenSoundWasInitiated_ = phi;
    deltaPhi2InitiateNextSound_ = phiAfter;
}
