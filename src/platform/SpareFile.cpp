/*
 * Gives each write and removal a number, and a background write that finds a later one when it
 * gets the lock leaves the file alone.
 */
#include "platform/SpareFile.h"

#include <atomic>
#include <mutex>

#include "platform/Folder.h"
#include "platform/Later.h"
#include "platform/packing.h"

/// Threads take their work in any order, so only the latest write is carried out.
struct SpareFile::Turns {
    std::mutex lock;
    std::atomic<int> latest = 0;
};

SpareFile::SpareFile(std::string path) : path_(std::move(path)), turns_(std::make_shared<Turns>()) {}

std::optional<Value> SpareFile::read() const { return unpack(Folder::own().read(path_).value_or(Bytes())); }

void SpareFile::write(Value value) {
    Later::inBackground(
        [value = std::move(value), folder = Folder::own(), path = path_, turns = turns_, turn = ++turns_->latest] {
            const Bytes bytes = pack(value);
            const std::lock_guard guard(turns->lock);
            if (turn == turns->latest) folder.write(path, bytes);
        });
}

void SpareFile::remove() {
    // The new number voids writes that still wait; the lock then waits for one already writing, so
    // that its file is removed too.
    ++turns_->latest;
    const std::lock_guard guard(turns_->lock);
    Folder::own().remove(path_);
}
