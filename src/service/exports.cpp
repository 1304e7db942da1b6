/*
 * Writes a list of numbers as its length followed by its items, and reads it back in the same
 * order. Versions are split at their dots into such a list and glued together again, so that they
 * can be saved the same way.
 */
#include "service/exports.h"

#include "platform/ByteStream.h"
#include "service/formatting.h"
#include "service/numbers.h"
#include "service/texts.h"

void Routines::writeArray2ByteArray(const std::vector<double>& ar, ByteStream& bar) {
    // The length is a double like the items, and the reader expects it so.
    bar.writeDouble(double(ar.size()));
    for (const double number : ar) bar.writeDouble(number);
}

std::vector<double> Routines::readArray2ByteArray(ByteStream& bar) {
    std::vector<double> ar;
    // A length of zero or less gives an empty list.
    for (int rest = toWhole(bar.readDouble()); rest > 0; --rest) {
        const double number = bar.readDouble();
        // Asked after reading, as only the read shows that the stream has ended; the number it
        // returned is dropped.
        if (bar.hasRunOut()) break;
        ar.push_back(number);
    }
    return ar;
}

// A part that isn't a number becomes 0, by way of `convertString2Int`, so later parts keep their
// places.
std::vector<double> Routines::transformSaveVersion2NumArray(std::string_view gameVersion) {
    std::vector<double> digits;
    while (!gameVersion.empty()) digits.push_back(convertString2Int(takePart(gameVersion, '.')));
    return digits;
}

std::string Routines::glueSaveDigits2String(const std::vector<double>& versionDigs) {
    std::string version;
    for (const double digit : versionDigs) {
        if (!version.empty()) version += '.';
        version += std::to_string(toWhole(digit));
    }
    return version;
}
