#pragma once

/// What this build of the game is made for.
struct LocalParams {
    static constexpr int newDefaultWorld = 4;  ///< the world of a new player; it also names the game
    static constexpr std::string_view platform = "GooglePlay";
    static constexpr bool isWebVersion = false;

    // The studio's addresses
    static constexpr std::string_view privacyPage = "https://corvane.example/gyrelore/privacy";
    static constexpr std::string_view contactMail = "gyrelore@corvane.example";
};
