/*
 * Checks a typed code step by step, from its form to its expiry, and returns at the first failure
 * with the text for it. Only a code that passes every check reaches the world as a gift. It is
 * noted as used only when the world accepts that gift, so after a refusal the player can enter it
 * again.
 */
#include "ingame/newcore/controllers/bonuses/CodeBonusController.h"

#include <charconv>

#include "globals/Translator.h"
#include "ingame/Gift.h"
#include "ingame/newcore/basics/World.h"
#include "ingame/newcore/messages/Messages.h"
#include "localparams/ConstLibrary.h"
#include "platform/Clock.h"
#include "service/SavedNumbers.h"

namespace {
constexpr struct {
    int idOfWorld, id;
    Gift gift;
} GIFTS[] = {{4, 1, {"Starter Pack", Gift::GIVE_STARTER_PACK}}};

const Gift* findGift(int idOfWorld, int id) {
    for (const auto& row : GIFTS)
        if (row.idOfWorld == idOfWorld && row.id == id) return &row.gift;
    return nullptr;
}

void informOfGift(std::string caption, std::string text) {
    Messages::show(Call2Action{.caption = std::move(caption),
                               .text = std::move(text),
                               .answers = {{.text = "OK", .analyticsTag = "giftFromCode"}},
                               .addition = "giftFromCode"});
}
}  // namespace

std::string_view CodeBonusController::enterCode(std::string_view digits) {
    if (digits.empty() || digits.find_first_not_of("0123456789") != digits.npos) return "TXID_CODEERR_ONLYNUMBERS";
    // If the digits exceed int64_t, from_chars leaves -1 here. Leading zeros do not matter: "007"
    // is looked up as 7.
    int64_t number = -1;
    std::from_chars(digits.data(), digits.data() + digits.size(), number);

    const auto code = std::ranges::find(codes_, number, &LocalParams::GiftCode::number);
    if (code == codes_.end()) return "There is no such code";
    if (code->idOfWorld != world_.worldTypeId) return "TXID_CODEERR_WRONGWORLD";
    const Gift* const gift = findGift(code->idOfWorld, code->idOfGift);
    // A gift that has no row in GIFTS gets the same answer as a game that is too old for the code.
    if (!gift || !isSaveVersionIsAtLeast(ConstLibrary::NGversionNum, code->fromVersion))
        return "TXID_CODEERR_WRONGVERSION";
    // Used codes are kept as doubles, which hold numbers of up to twelve digits exactly, so two
    // such codes cannot be confused.
    if (std::ranges::count(world_.usedGiftCodes, double(number)) > 0) return "TXID_CODEERR_ALREADYUSED";
    // The code still works in the very second of `goodUntil`.
    if (Clock::seconds() > code->goodUntil) return "TXID_CODEERR_EXPIRED";

    if (world_.processGiftObject(*gift)) {
        world_.usedGiftCodes.push_back(double(number));
        informOfGift("Gift received!", say(gift->gname));
    } else {
        informOfGift("Not received", say("Gift _0_ can't be applied now, try again later", {say(gift->gname)}));
    }
    return {};
}
