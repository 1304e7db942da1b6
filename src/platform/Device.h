// What kind of machine the game runs on.
#pragma once

namespace Device {
std::vector<std::string> languages();  ///< two-letter codes, the preferred one first
std::string description();             ///< of the system and the device, for reports of errors

/// The handler gets the text of an error that nobody caught; afterwards the process ends as it would have anyway.
void onUncaughtError(std::function<void(const std::string&)> handler);
/// A crash leaves its signal and the stack at the end of this file.
void writeCrashesTo(const std::string& path);

void trace(const std::string& line);  ///< to the console that the game was started from; nothing keeps it
bool hasScreen();                     ///< that somebody can see
}  // namespace Device
