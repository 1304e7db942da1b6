/*
 * Finds where the head of a save ends by trying each cell in turn as the start of the lists, until
 * as many whole lists as there are kinds of objects fill the rest exactly. The records gathered on
 * the way then let a cell be described by its place in a record.
 */
#include "SaveMap.h"

#include "service/SavedNumbers.h"

// Only a world knows how long its head is, but there is just one place from which six lists lead to the very end.
SaveMap::SaveMap(const std::vector<double>& cells) {
    const auto walkList = [this](SaveReader& from) {
        lists.push_back(from.position());
        const double end = from.number();
        for (int rest = from.count(); rest > 0; --rest) {
            const size_t start = from.position(), length = size_t(std::max(0, from.whole()));
            if (length <= CLASS || length - 1 > from.left()) return false;
            SaveReader record = from.part(length - 1);
            record.skip(CLASS - 1);
            records.push_back({ObjectClass::find(record.whole()), start, length});
        }
        // A list opens with the position at which it ends, so a wrong start fails here even if its
        // lengths happened to fit.
        return end == double(from.position());
    };
    for (size_t head = 0; head < cells.size(); ++head) {
        records = {{nullptr, 0, head}};
        lists.clear();
        SaveReader from(cells, "", head);
        bool isWhole = true;
        while (isWhole && from.left()) isWhole = walkList(from);
        if (isWhole && lists.size() == NUM_OBJECT_KINDS) return;
    }
}

std::string SaveMap::describe(size_t cell) const {
    // Records lie in rising order from 0, so one always comes before: with starts 0, 40 and 60,
    // cell 45 is cell 5 of the second.
    const Record& record = *std::prev(std::ranges::upper_bound(records, cell, {}, &Record::start));
    return "cell " + std::to_string(cell - record.start) + " of " + std::string(record.name());
}

std::string findNoNumber(const std::vector<double>& cells) {
    const auto found = std::ranges::find_if_not(cells, [](double cell) { return std::isfinite(cell); });
    return found == cells.end() ? "" : SaveMap(cells).describe(size_t(found - cells.begin())) + " is no number";
}
