// Plays the real game without a window and in its own time, from a script on standard input, one step a line:
// docs/stage.md lists the steps. The player's files lie in the folder given, or in a fresh one.
#include <unistd.h>

#include <filesystem>
#include <iostream>

#include "Puppet.h"

int main(int argc, char** argv) {
    const bool isGuest = argc < 2;
    const std::string player =
        isGuest ? std::filesystem::temp_directory_path() / ("gyrelore-stage-" + std::to_string(getpid())) : argv[1];
    if (isGuest) std::filesystem::remove_all(player);  // a run that was killed may have left something there
    int result = 0;
    {
        Puppet puppet(player);
        std::string line;
        for (int number = 1; result == 0 && std::getline(std::cin, line); ++number) {
            const std::string problem = puppet.perform(line);
            if (problem.empty()) continue;
            std::cerr << "line " << number << ": " << line << ": " << problem << '\n';
            result = 1;
        }
    }
    if (isGuest) std::filesystem::remove_all(player);
    return result;
}
