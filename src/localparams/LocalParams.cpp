#include "localparams/LocalParams.h"

void LocalParams::choose(const Edition& edition) {
    newDefaultWorld = edition.game;
    platform = edition.platform;
    isWebVersion = edition.platformGroup == "Web";
    isPCVersion = edition.platformGroup == "PC";
}

const std::vector<LocalParams::GiftCode> LocalParams::giftCodes{{.number = 18510501, .idOfWorld = 4, .idOfGift = 1}};
