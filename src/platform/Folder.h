#pragma once

#include "platform/ByteStream.h"

/// A folder that the game may use. Paths are relative to it, with "/"; one that would lead out of it names
/// nothing.
class Folder {
public:
    static const Folder& installation();  ///< what came with the game; only read
    static const Folder& own();           ///< the player's: saves, backups, logs; without a path if he has none

    explicit Folder(std::string path) : path_(std::move(path)) {}

    bool exists(std::string_view path) const;
    std::vector<std::string> list(std::string_view path) const;  ///< names, sorted

    // Both give nothing for a missing file or one longer than `longest`: players pass files around, even huge ones.
    static constexpr size_t LONGEST = 100 << 20;  ///< far beyond all that the game comes with
    std::optional<Bytes> read(std::string_view path, size_t longest = LONGEST) const;
    std::optional<std::string> readText(std::string_view path, size_t longest = LONGEST) const;

    /// The answer comes between frames, nothing if the file could not be read.
    void readLater(std::string_view path, std::function<void(std::optional<Bytes>)> answer) const;

    /// Makes missing folders. The old file stays whole until the new one is complete.
    bool write(std::string_view path, const Bytes& bytes) const;
    bool append(std::string_view path, std::string_view text) const;
    bool remove(std::string_view path) const;

    const std::string& path() const { return path_; }
    /// Where a file lies, to be told to others: "~" stands for the home, whose name is often the player's.
    std::string discreetPath(std::string_view path) const;

    static void nameOwn(const std::string& game);  ///< finds or makes the player's folder; before anything is read
    /// Sets both folders, for the puppet stage and the tests; to be called before anything is read.
    static void place(std::string installation, std::string own);

private:
    std::string path_;
};

/// Keeps other copies of the game out of a folder for as long as it lives.
class FolderLock {
public:
    explicit FolderLock(const Folder& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    bool isHeldByAnother() const { return isHeldByAnother_; }

private:
    int handle_;
    bool isHeldByAnother_;
};
