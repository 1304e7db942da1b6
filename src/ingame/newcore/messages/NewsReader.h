#pragma once

#include "localparams/LocalParams.h"

class Value;

/// Fetches the studio's news and tells the player the latest. If it gets no feed, it falls back to a built-in item,
/// number 1. A feed reads:
///     {"news": [{"id": 2, "caption": {"en": "...", "ru": "..."}, "message": {...}, "answer": {...},
///                "link": "https://...", "links": {"iOS": "https://..."}}]}
class NewsReader {
public:
    explicit NewsReader(std::string_view address = LocalParams::newsFeed);

    /// False while there is nothing newer, or the player is reading something else.
    bool showNewerThan(double& idOfLastRead) const;

    /// The valid item with the highest number, if there is any. Nothing in a feed is trusted.
    static Value findLatest(const Value& feed);

private:
    const std::shared_ptr<Value> latest_;  // shared, as the feed may arrive when this is gone
};
