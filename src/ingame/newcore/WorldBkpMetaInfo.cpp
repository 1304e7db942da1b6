/*
 * Writes what identifies a backup into its file name and reads it back. The reader takes pieces
 * off the end, so it meets them in the reverse of the order in which the writer joins them. It
 * accepts both kinds of bar on any platform.
 */
#include "ingame/newcore/WorldBkpMetaInfo.h"

#include "localparams/LocalParams.h"
#include "service/formatting.h"

std::string WorldBkpMetaInfo::buildFilename(const CalendarTime& date, std::string_view saveVersion, int worldIndex) {
    const std::string bar = LocalParams::isPCVersion ? "~" : "|";  // Windows allows no "|" in a name
    return bar + "bkp" + bar + Routines::showDateAsFileName(date) + bar + std::string(saveVersion) + bar +
           Routines::getStringOfIntWithLeadingZeroes(worldIndex, 4) + bar + ".kvb";
}

static std::string_view takeLastPiece(std::string_view& name) {
    const size_t end = name.find_last_of("|~");
    const std::string_view piece = name.substr(end + 1);  // the whole name if it has no bar
    name = end == name.npos ? "" : name.substr(0, end);
    return piece;
}

void WorldBkpMetaInfo::initMetaFromFilename(std::string_view name) {
    if (takeLastPiece(name) != ".kvb") return;
    // From "|bkp|<date>|0.5.8|0003|" these calls take "0003", "0.5.8" and the date, in this order;
    // "bkp" is left unread.
    const std::string_view world = takeLastPiece(name), version = takeLastPiece(name), date = takeLastPiece(name);
    isSaveFile = !date.empty() && !world.empty() && world.find_first_not_of("0123456789") == world.npos;
    if (!isSaveFile) return;
    creationDateStr = date;
    saveVersion = version;
    // The piece holds digits only, but may be too long: 12345 becomes 9999.
    worldId = std::clamp(Routines::convertString2Int(world), 0, 9999);
}
