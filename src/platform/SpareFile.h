#pragma once

#include "platform/Value.h"

/// A value in a file of its own in the player's folder, safe from whatever happens to the stores.
class SpareFile {
public:
    explicit SpareFile(std::string path);

    std::optional<Value> read() const;  ///< nothing unless it is there and whole
    void write(Value value);            ///< in the background; the old one stays until the new one is complete
    void remove();                      ///< at once; a write that is still under way comes to nothing

private:
    struct Turns;

    std::string path_;
    std::shared_ptr<Turns> turns_;
};
