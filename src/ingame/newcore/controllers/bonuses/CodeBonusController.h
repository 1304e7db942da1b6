#pragma once

#include <span>

#include "localparams/LocalParams.h"

class World;

/// Turns codes that the studio hands out into gifts. Each works only once in its world, even if that is restarted.
class CodeBonusController {
public:
    static constexpr size_t LONGEST_CODE = 12;  ///< digits; a save keeps it as one number

    explicit CodeBonusController(World& world, std::span<const LocalParams::GiftCode> codes = LocalParams::giftCodes)
        : world_(world), codes_(codes) {}

    /// Returns what is wrong with the code, as a text to be translated. If nothing is, a message box tells the outcome.
    std::string_view enterCode(std::string_view digits);

private:
    World& world_;
    const std::span<const LocalParams::GiftCode> codes_;
};
