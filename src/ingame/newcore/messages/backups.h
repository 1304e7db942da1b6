// Copies of a world in files of their own, which the player can keep, carry to another device, and bring back.
#pragma once

namespace Messages {
void makeBkp();  ///< of the world that is played
void initLoadingSelectionDialogue();
}  // namespace Messages
