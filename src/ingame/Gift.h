#pragma once

/// What a gift code brings.
struct Gift {
    enum Action {
        FREE_PURCHASE,  ///< one of the kit
        TIME_FORWARD,   ///< by so many seconds
        COEF_MONEY,     ///< so many times the money
        ADD_NARR,       ///< so much narrativium
        GIVE_STARTER_PACK
    };

    std::string_view gname;  ///< in English
    Action action;
    double amount = 0;
    std::string_view kit = {};  ///< its text code
};
