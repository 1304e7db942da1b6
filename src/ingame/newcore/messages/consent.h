// The player's answer about his data.
#pragma once

namespace Messages {
bool hasConsent();
void giveConsent();
void updateConsentDialogue();  ///< withdraws it, and asks again
}  // namespace Messages
