// Coming and going: back into a world, back to its beginning, or through the portal to another.
#pragma once

namespace Messages {
void welcomeBack(double secondsAway, double earned);
void showWorldTravelDialogue();
void ask2Restart();  ///< the usual question; a world may have its own
void ask2SwapWorld(int worldId);
void ask2UnlockNewWorldFromNarr(int worldId);
}  // namespace Messages
