// What the player hears when something has gone wrong with the game or with his saves.
#pragma once

#include "gui/Answer.h"

namespace Messages {
void askAfterCrash(const Answer::Effect& goOn);
void tellOfDamagedStore();
void tellOfLostWorlds();  ///< whose spare copies have taken their place
void tellOfDamagedMod();
void tellOfDamagedWorld(bool isEarlierSaveBack);
void tellOfUnsupportedSave();
void tellAddress(std::string trouble, std::string address);  ///< shown until a tap, so that the player can copy it
void tellThatSavingFailed();
void tellThatWorldMustWait(const Answer::Effect& tryAgain);  ///< its old save can neither be read nor be kept
}  // namespace Messages
