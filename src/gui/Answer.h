#pragma once

/// One of the answers that a message offers, and what it does.
struct Answer {
    using Effect = std::function<void()>;
    using Listener = std::function<void(const Answer&)>;

    std::string text = {};
    Effect effect = {};
    std::string reward = {};  ///< what the player gets for it, in words; a `SilentFilmMessage` shows it below the text
    std::string analyticsTag = {};
    bool showsVideo = false;  ///< the effect comes only after an advert has been watched to its end
    bool keepsMessage = false;
};
