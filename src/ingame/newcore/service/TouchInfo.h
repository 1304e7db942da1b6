#pragma once

/// One of the two fingers that a world follows.
class TouchInfo {
public:
    explicit TouchInfo(int number) : slot(number) {}

    const int slot;  ///< 0 or 1
};
