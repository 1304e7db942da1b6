#pragma once

#include "ingame/newcore/gui/menu/MenuPayload.h"

class BitBtn;
class MultilangTextField;

/// A button for each language, under the name of the one that the game speaks.
class LanguageChooser : public MenuPayload {
public:
    explicit LanguageChooser(std::function<void(int language)> choose);
    ~LanguageChooser() override;

    void updateView() override;
    double getPayloadHeight() const override;

private:
    Ref<MultilangTextField> langNameCap_;
    std::vector<Ref<BitBtn>> buttons_;
};
