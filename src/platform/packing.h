// Values as bytes, for the disk: quick, small, and whole or refused. One can hold millions of `Numbers`, but no more than
// some hundred values of other kinds.
#pragma once

#include "platform/ByteStream.h"
#include "platform/Value.h"

Bytes pack(const Value& value);
std::optional<Value> unpack(Bytes bytes);  ///< nothing when a single bit has changed
