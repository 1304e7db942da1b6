// Values as bytes, for the disk: quick, small, and read back whole or not at all. A value can hold millions of numbers
// as `Numbers`, but only a few hundred values of other kinds.
#pragma once

#include "platform/ByteStream.h"
#include "platform/Value.h"

Bytes pack(const Value& value);
std::optional<Value> unpack(Bytes bytes);  ///< nothing if even one bit has changed
