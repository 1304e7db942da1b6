// The player's answers about his data, and about reminders.
#pragma once

namespace Messages {
bool hasConsent();
void giveConsent();
void updateConsentDialogue();  ///< withdraws it, and asks again

bool lacksPushConsent();  ///< false where no service could remind him
void ask4PushConsent();
}  // namespace Messages
