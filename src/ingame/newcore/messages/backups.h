// Copies of a world in files of their own, which the player can keep, carry to another device, and bring back.
#pragma once

namespace Messages {
void makeBkp();  ///< of the world that is played
/// What is replaced can be brought back. False when it cannot: the player is told, and must not lose it.
bool backUpBeforeLosing(int idOfWorld);
void initLoadingSelectionDialogue();
}  // namespace Messages
