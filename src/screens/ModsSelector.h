#pragma once

#include "platform/Sprite.h"

class BitBtn;
class MultilangTextField;
class NinePartsBgd;

/// Steps through the standard game and the installed mods. The one shown is at once the selected one in `ModsManager`.
class ModsSelector : public Sprite {
public:
    explicit ModsSelector(std::function<void()> onSelect);
    ~ModsSelector() override;

    void showModInfo();
    void coverPart(double top, double bottom);  ///< of the screen

private:
    void step(int by);

    Ref<NinePartsBgd> panel_;
    Ref<MultilangTextField> name_, description_, author_;
    std::vector<Ref<BitBtn>> buttons_;
};
