#pragma once

#include "localparams/LocalParams.h"

class Value;

/// Fetches the studio's news and tells the player the latest. When there is no feed to be had, it has one item of its own,
/// number 1. A feed reads:
///     {"news": [{"id": 2, "caption": {"en": "...", "ru": "..."}, "message": {...}, "answer": {...},
///                "link": "https://...", "links": {"iOS": "https://..."}}]}
class NewsReader {
public:
    explicit NewsReader(std::string_view address = LocalParams::newsFeed);

    /// False while there is nothing newer, or the player is reading something else.
    bool showNewerThan(double& idOfLastRead) const;

    /// Its sound item with the highest number, if it has any. Nothing in a feed is trusted.
    static Value findLatest(const Value& feed);

private:
    const std::shared_ptr<Value> latest_;  // the answer may come when this is gone
};
