#pragma once

#include "platform/Ref.h"
#include "platform/Value.h"

/// Data that outlives the run, found again by its name. Changes stay in memory until they are flushed; a flush is done
/// whole or not at all. All stores lie in one file in the player's folder. If that is damaged, it is renamed, and a new
/// one gets whatever could be read of it.
class Store : public Counted {
public:
    explicit Store(std::string name);
    ~Store() override;

    bool has(std::string_view key) const { return data_.contains(key); }
    const Value& get(std::string_view key) const;  ///< nothing for a missing key
    Value& operator[](std::string_view key);       ///< made when missing; stays where it is until it is erased
    void erase(std::string_view key);

    bool flush();               ///< false when it could not be written; the next flush tries again
    bool wasSetAside() const;   ///< the file of earlier runs was damaged, and has another name now
    bool isOutOfReach() const;  ///< earlier runs left data that cannot be opened just now; nothing is written over it

    /// As if the program had been restarted: stores opened from now on know only what was flushed.
    static void startAfresh();

private:
    class File;

    Ref<File> file_;
    std::string name_;
    Value::Record& data_;
};
