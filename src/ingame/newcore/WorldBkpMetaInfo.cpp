#include "ingame/newcore/WorldBkpMetaInfo.h"

#include "service/formatting.h"

std::string WorldBkpMetaInfo::buildFilename(const CalendarTime& date, std::string_view saveVersion, int worldIndex) {
    return "|bkp|" + Routines::showDateAsFileName(date) + "|" + std::string(saveVersion) + "|" +
           Routines::getStringOfInWithLeadingZeroes(worldIndex, 4) + "|.kvb";
}

static std::string_view takeLastPiece(std::string_view& name) {
    const size_t end = name.rfind('|');
    const std::string_view piece = name.substr(end + 1);  // all of it when there is no other
    name = end == name.npos ? "" : name.substr(0, end);
    return piece;
}

void WorldBkpMetaInfo::initMetaFromFilename(std::string_view name) {
    isSaveFile = takeLastPiece(name) == ".kvb";
    if (!isSaveFile) return;
    worldIdStr = takeLastPiece(name);
    saveVersion = takeLastPiece(name);
    creationDateStr = takeLastPiece(name);
    worldId = std::clamp(Routines::convertString2Int(worldIdStr), 0, 9999);
}
