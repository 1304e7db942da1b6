#pragma once

#include "platform/Value.h"

/// A value in a file of its own in the player's folder, which shares no fate with the stores.
class SpareFile {
public:
    explicit SpareFile(std::string path);

    std::optional<Value> read() const;  ///< nothing unless it is there and whole
    void write(Value value);            ///< in the background; the old one stays until the new one is complete
    void remove();                      ///< at once, and nothing that was still on its way arrives

private:
    struct Turns;

    std::string path_;
    std::shared_ptr<Turns> turns_;
};
