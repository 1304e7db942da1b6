#pragma once

#include "platform/ByteStream.h"

class Bitmap;
class Value;

/// The saved worlds, in ten slots. A world is named by its index, which is its id minus one.
class NewSavedGame {
public:
    explicit NewSavedGame(const Value& stored);
    void replicate2Object(Value& stored) const;  ///< writes it all into the store's record

    int defaultLoadedWorldId = 0;  ///< index of the world that was saved or imported last

    std::vector<double>& getBigSaveArOfId(int worldIndex) { return slotOf(worldIndex).cells; }
    const std::string& getSaveVersion(int worldIndex) const { return slotOf(worldIndex).version; }
    void setSaveVersion(int worldIndex, std::string_view version) { slotOf(worldIndex).version = version; }
    void fixSavedInitialization(int worldIndex) { slotOf(worldIndex).isWritten = true; }
    void keepAsPrevious(int worldIndex);  ///< call this before the next save is written
    void clearSave(int worldIndex);
    bool doesSaveExist(int worldIndex) const { return slotOf(worldIndex).cells.size() > 1; }
    bool setAside(int worldIndex);  ///< moves an unreadable save into a file; the previous save replaces it

    // Export and import of a save: as a file, as a picture that players can share, and as text for a mail. An import
    // that is whole replaces the save of its world and returns the world's index; otherwise nothing changes.
    Bytes exportWorldSave2ByteArray(int worldIndex) const;
    std::optional<Bitmap> exportWorldSave2BMD(int worldIndex) const;  ///< nothing when it is too large for a picture
    std::string exportWorldSave2String(int worldIndex) const;
    std::optional<int> importWorldSaveFromByteArray(Bytes bytes);
    std::optional<int> importWorldSaveFromBMD(const Bitmap& picture);

private:
    struct Save {
        std::vector<double> cells;
        std::string version;
    };
    struct Slot : Save {
        Save previous;
        bool isWritten = false;
    };
    const Slot& slotOf(int worldIndex) const;
    Slot& slotOf(int worldIndex);
    std::optional<int> receive(std::vector<double> cells, const std::vector<double>& version, double worldIndex);

    std::array<Slot, 10> slots_;
};
