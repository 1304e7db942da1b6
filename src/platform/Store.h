#pragma once

#include "platform/Ref.h"
#include "platform/Value.h"

/// Data that outlives the run, found again by name and path. Changes stay in memory until they are flushed; a
/// flush is done whole or not at all. A store that cannot be read is set aside under another name and begun
/// anew.
class Store : public Counted {
public:
    enum class Flush { Done, Pending, Failed };

    enum class Access { ReadAndWrite, ReadOnly };

    explicit Store(std::string name, std::string path = "/", Access access = Access::ReadAndWrite);

    bool has(std::string_view key) const { return data_.find(key) != data_.end(); }
    const Value& get(std::string_view key) const;  ///< nothing for a missing key
    Value& operator[](std::string_view key);  ///< made when missing; stays where it is while the store lives
    void erase(std::string_view key);

    Flush flush();  ///< fails when the store was opened read-only
    bool wasSetAside() const {
        return wasSetAside_;
    }  ///< the data of earlier runs was damaged and lies beside

private:
    std::string name_, path_;
    Value::Record data_;
    Access access_;
    bool wasSetAside_ = false;
};
