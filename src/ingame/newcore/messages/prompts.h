// What the studio tells the player, and what it would like to hear from him.
#pragma once

namespace Messages {
void showCompleteStats();
void showCredits();
void ask4Idea();
void initiateAsking4Review();
void greetPlayerOfEarlierEdition();
}  // namespace Messages
