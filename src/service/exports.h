// What a save needs to travel as bytes: lists of numbers, and its version as one of them.
#pragma once

class ByteStream;

namespace Routines {
void writeArray2ByteArray(const std::vector<double>& ar, ByteStream& bar);
/// A stream that ends too early is marked as run out, and the list ends with it.
std::vector<double> readArray2ByteArray(ByteStream& bar);

std::vector<double> transformSaveVersion2NumArray(std::string_view gameVersion);  ///< "0.5.8" is 0, 5, 8
std::string glueSaveDigits2String(const std::vector<double>& versionDigs);
}  // namespace Routines
