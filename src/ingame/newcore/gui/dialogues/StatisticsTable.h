#pragma once

#include "platform/Sprite.h"

class CoinsStatsController;

/// What a world has earned and made, by source: names at the left, this run and this session at the right. It hangs from
/// the middle of its upper edge.
class StatisticsTable : public Sprite {
public:
    explicit StatisticsTable(const CoinsStatsController& statistics);

private:
    void addRow(std::string_view source, const std::string& run, const std::string& session, uint32_t color);

    double bottom_ = 0;
};
