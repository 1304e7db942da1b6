// The services around the game: statistics, the studio's pages and its mailbox. Events go to a log of the player's own,
// and to the analytics as long as the player agrees to it.
#pragma once

#include "platform/Value.h"

namespace EnhanceWrapper {
constexpr const char* LOG = "analytics.log";  ///< in the player's folder

void init();  ///< once a run

void serviceTermsOptIn();   ///< the player has agreed: analytics and adverts may begin
void serviceTermsOptOut();  ///< he no longer does: they end

void logEventObject(std::string_view name, const Value::Record& data = {});
std::string latestEvents();  ///< a line each, the newest first

// Where there is no program for it, the player is told the address.
void openURL(std::string_view address);  ///< in the browser
/// Opens a mail that the player sends himself. It can't bring the attachment along, so it asks him to add that file.
void mail2Dev(const std::string& subject, const std::string& text, const std::string& attachment = {});

/// Sends a statistic to the web portal. Set by `WebPortal::connect`; empty where there is no such portal.
inline std::function<void(std::string_view name, double value)> submit2Portal;
inline void submitStatistic(std::string_view name, double value) {
    if (submit2Portal) submit2Portal(name, value);
}

}  // namespace EnhanceWrapper
