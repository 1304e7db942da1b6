#pragma once

#include <span>

#include "localparams/LocalParams.h"

class World;

/// Turns the codes that the studio hands out into gifts. Each is good once in its world, which remembers it over restarts.
class CodeBonusController {
public:
    static constexpr size_t LONGEST_CODE = 12;  ///< digits; a save keeps it as one number

    explicit CodeBonusController(World& world, std::span<const LocalParams::GiftCode> codes = LocalParams::giftCodes)
        : world_(world), codes_(codes) {}

    /// What is wrong with the code, in words for the translator; or nothing, and a box tells what has come of it.
    std::string_view enterCode(std::string_view digits);

private:
    World& world_;
    const std::span<const LocalParams::GiftCode> codes_;
};
