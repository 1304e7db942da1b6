#pragma once

/// What a gift code brings.
struct Gift {
    enum Action {
        FREE_PURCHASE,  ///< one free `kit`
        TIME_FORWARD,   ///< `amount` is in seconds
        COEF_MONEY,     ///< multiplies the money by `amount`
        ADD_NARR,       ///< `amount` of narrativium
        GIVE_STARTER_PACK
    };

    std::string_view gname;  ///< in English
    Action action;
    double amount = 0;
    std::string_view kit = {};  ///< the kit's text code
};
