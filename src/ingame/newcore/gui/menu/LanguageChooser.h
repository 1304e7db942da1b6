#pragma once

#include "ingame/newcore/gui/menu/MenuPayload.h"
#include "platform/Timer.h"

class BitBtn;
class MultilangTextField;

/// A button for each language, under the name of the one that the game speaks.
class LanguageChooser : public MenuPayload {
public:
    explicit LanguageChooser(std::function<void(int language)> choose);
    ~LanguageChooser() override;

    void letTapsPass();  ///< for a moment, and as long as they go on: they were meant for what lay here before
    bool handleTouch(const TouchEvent& event) override;
    void updateView() override;
    double getPayloadHeight() const override;

private:
    Ref<MultilangTextField> langNameCap_;
    std::vector<Ref<BitBtn>> buttons_;
    Timer passing_{500, 1, [this] { isOneTarget = false; }};
};
