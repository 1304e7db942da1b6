#pragma once

#include "platform/SpareFile.h"

class MiscSaveData;
class NewSavedGame;

/// A second copy of each world, in a file of its own and a few minutes behind, for the day when the store loses it.
class SpareSaves {
public:
    static constexpr double PAUSE = 300;  ///< seconds from one copy to the next

    SpareSaves(NewSavedGame& slots, MiscSaveData& progress) : slots_(slots), progress_(progress) {}

    void keep(int worldIndex);    ///< call after each good save: copies it if `PAUSE` is over
    void forget(int worldIndex);  ///< deletes the copy; the next save is copied at once
    /// Restores the copy into an empty slot. Only once, or an unreadable copy would come back again and again.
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
