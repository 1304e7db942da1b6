// The services around the game: statistics, the studio's pages and its mailbox. Events go to a log of the player's own.
#pragma once

#include "platform/Value.h"

namespace EnhanceWrapper {
constexpr const char* LOG = "analytics.log";  ///< in the player's folder

void init();  ///< once a run

void logEventObject(std::string_view name, const Value::Record& data = {});
std::string latestEvents();  ///< a line each, the newest first

void openURL(std::string_view address);                              ///< in the browser
void mail2Dev(const std::string& subject, const std::string& text);  ///< the player sees it, and sends it himself

/// The scores of a web portal: set by `WebPortal::connect`, and empty where there is none.
inline std::function<void(std::string_view name, double value)> submit2Portal;

}  // namespace EnhanceWrapper
