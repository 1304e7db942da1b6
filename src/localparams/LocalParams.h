#pragma once

/// Which of the three games this is, and for which store: all of them are made from the same code.
struct Edition {
    int game = 4;                          ///< named by its first world: 4 Gyrelore, 1 Rivetmark, 2 Deepwick
    std::string platform = "GooglePlay";   ///< the store or the web portal
    std::string platformGroup = "Mobile";  ///< or "PC", or "Web"
};

/// What this run of the game is made for.
struct LocalParams {
    /// To be called before `Main` is made, never while it lives. Nothing else may set these values.
    static void choose(const Edition& edition);
    static inline int newDefaultWorld = Edition().game;  ///< the world of a new player; it also names the game
    static inline std::string platform = Edition().platform;
    static inline bool isWebVersion = false, isPCVersion = false;
    static bool hasMouse() { return isWebVersion || isPCVersion; }

    // The studio's addresses
    static constexpr std::string_view contactMail = "games@corvane.example";
    static constexpr std::string_view homePage = "https://corvane.example";
    static constexpr std::string_view moreGamesPage = "https://corvane.example/games";
    static constexpr std::string_view privacyPage = "https://corvane.example/privacy";
    static constexpr std::string_view chatInvite = "https://corvane.example/chat";
    static constexpr std::string_view screenshotsInvite = "https://corvane.example/chat/screenshots";
    static constexpr std::string_view screenshotsWebhook = "";  ///< it holds a secret, so it is never checked in
    static constexpr std::string_view newsFeed = "";            ///< without one, the game has only its built-in news
    static constexpr std::string_view networkSharePage = "https://network.example/share";
    static constexpr std::string_view microblogPage = "https://microblog.example/home";
    static constexpr std::string_view socialHandle = "@corvane";

    static constexpr std::string_view kongregateDomain = "kongregate.example";  ///< in the address of its pages

    struct GamePages {
        int gameCode;
        std::string_view help, forum, wiki, wikiMain;
    };
    static const GamePages& ownPages();  ///< of the game that is played

    static constexpr int ALL_GAMES = 0;  ///< in place of a game's code: the studio's own page in a store
    struct StorePage {
        int gameCode;
        std::string_view platform, address;
    };
    static const std::vector<StorePage> storePages;

    /// The codes that the studio hands out; `CodeBonusController.cpp` lists the gifts.
    struct GiftCode {
        int64_t number;
        int idOfWorld, idOfGift;
        std::string_view fromVersion = "0";
        double goodUntil = INFINITY;  ///< in calendar seconds
    };
    static const std::vector<GiftCode> giftCodes;

    // For the credits
    static constexpr std::string_view soundCredits = "Sounds and music: Corvane";
    static constexpr std::string_view madeIn = "";  ///< a phrase that names the country, if the studio wants one
};
