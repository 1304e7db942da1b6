#pragma once

struct CalendarTime;

/// What the name of a backup file tells, such as "|bkp|<date>|0.5.8|0003|.kvb". PC versions write "~" instead of "|".
struct WorldBkpMetaInfo {
    static std::string buildFilename(const CalendarTime& date, std::string_view saveVersion, int worldIndex);
    void initMetaFromFilename(std::string_view name);

    bool isSaveFile = false;
    std::string creationDateStr, saveVersion;
    int worldId = 0;  ///< the world's index
};
