#pragma once

#include "platform/SpareFile.h"

class MiscSaveData;
class NewSavedGame;

/// A second copy of each world, in a file of its own and a few minutes behind, for the day when the store loses it.
class SpareSaves {
public:
    static constexpr double PAUSE = 300;  ///< seconds from one copy to the next

    SpareSaves(NewSavedGame& slots, MiscSaveData& progress) : slots_(slots), progress_(progress) {}

    void keep(int worldIndex);    ///< the slot holds a good save: it is copied if it is time
    void forget(int worldIndex);  ///< that world is over, and the next one is copied with its first save
    /// Into an empty slot. Only once: a copy that the world cannot read must not come again and again.
    bool bringBack(int worldIndex);

private:
    struct Spare {
        SpareFile file;
        std::optional<double> keptAt = {};
        bool isTaken = false;
    };
    Spare& spareOf(int worldIndex);

    NewSavedGame& slots_;
    MiscSaveData& progress_;
    std::map<int, Spare> spares_;
};
