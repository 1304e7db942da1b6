#pragma once

#include <unistd.h>

#include <filesystem>

#include "platform/Later.h"

/// An empty folder for the player's files, which is deleted with this object.
struct ScratchFolder {
    ScratchFolder() { std::filesystem::remove_all(path); }
    ~ScratchFolder() {
        Later::finish();  // the last save is still on its way to the disk
        std::filesystem::remove_all(path);
    }

    const std::string path =
        (std::filesystem::temp_directory_path() / ("gyrelore-bench-" + std::to_string(getpid()))).string();
};
