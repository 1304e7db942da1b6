#include "localparams/LocalParams.h"

const std::vector<LocalParams::GiftCode> LocalParams::giftCodes{{.number = 18510501, .idOfWorld = 4, .idOfGift = 1}};
