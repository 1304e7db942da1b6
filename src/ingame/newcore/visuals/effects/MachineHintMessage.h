#pragma once

#include "ingame/newcore/gui/ButtonHintTab.h"
#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

/// A word from a machine, which rises and fades.
class MachineHintMessage : public PooledObject {
public:
    MachineHintMessage();
    void setProperties(Point at, std::string_view message, Sprite* container);  ///< `message`: already translated

private:
    Ref<ButtonHintTab> tab_ = make<ButtonHintTab>();
    UltimateTweener fading_, rising_;
};
