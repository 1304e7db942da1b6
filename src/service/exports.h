// Saves as bytes: their lists of numbers, and their version as such a list.
#pragma once

class ByteStream;

namespace Routines {
void writeArray2ByteArray(const std::vector<double>& ar, ByteStream& bar);
/// A stream that ends too early is marked as run out, and the list ends with it.
std::vector<double> readArray2ByteArray(ByteStream& bar);

std::vector<double> transformSaveVersion2NumArray(std::string_view gameVersion);  ///< "0.5.8" is 0, 5, 8
std::string glueSaveDigits2String(const std::vector<double>& versionDigs);
}  // namespace Routines
