// What kind of machine the game runs on. What cannot be found out is empty or 0.
#pragma once

namespace Device {
std::vector<std::string> languages();  ///< two-letter codes, the preferred one first
std::string system();                  ///< name and version of the operating system
std::string processor();
std::string maker();
int bitsOfAddress();
double screenDpi();

/// Hears of errors that nobody caught, with their text; the process ends afterwards as it would have.
void onUncaughtError(std::function<void(const std::string&)> handler);
}  // namespace Device
