#include "ingame/newcore/service/actors/LongTapHandlingActor.h"

#include "ingame/newcore/gui/InterfaceButton.h"

// Filled while the program starts, in no particular order, so it is made on first use.
static auto& makers() {
    static std::map<std::string_view, LongTapHandlingActor::Maker> bySubCode;
    return bySubCode;
}

void LongTapHandlingActor::registerKind(std::string_view subCode, Maker maker) { makers()[subCode] = maker; }

Ref<LongTapHandlingActor> LongTapHandlingActor::makeFor(const InterfaceButton& button) {
    const auto found = makers().find(button.subTxtCode);
    return found == makers().end() ? nullptr : found->second();
}
