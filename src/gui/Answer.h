#pragma once

/// One of the things that the player may say to a message, and what comes of it.
struct Answer {
    using Effect = std::function<void()>;
    using Listener = std::function<void(const Answer&)>;

    std::string text = {};
    Effect effect = {};
    std::string reward = {};  ///< what it brings; a film message shows it below the text
    std::string analyticsTag = {};
    bool showsVideo = false;  ///< the effect comes only after an advert has been watched to its end
    bool keepsMessage = false;
};
