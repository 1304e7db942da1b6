#pragma once

#include "ingame/newcore/gui/menu/HorizontalPanel.h"
#include "platform/Timer.h"

class InterfaceButton;
class Machine;
class MultilangTextField;

/// The band that tells about the selected machine, and offers to sell, mirror, upgrade or boost it.
class MachineDetailsPanel : public HorizontalPanel {
public:
    MachineDetailsPanel();
    ~MachineDetailsPanel() override;

    void initFromMachine(Machine& machine);
    Machine* currentMachine() const { return machine_.get(); }       ///< none while it is hidden
    const InterfaceButton* findButton(std::string_view code) const;  ///< a visible one, by its code or sub-code

    void setShown(bool isShown) override;
    void react2Resize() override;

private:
    /// What the buttons and their hints depend on.
    struct Offer {
        uint32_t actions = 0;
        int upgradeMode = 0, affordableLevels = 0;
        bool operator==(const Offer&) const = default;
    };
    Offer findOffer() const;
    void showStats();
    void showButtons();
    void update();

    Ref<Machine> machine_;
    Ref<MultilangTextField> mchCaption_, mchExpl_, mchStats_;
    Ref<InterfaceButton> cancelBtn_;
    std::vector<Ref<InterfaceButton>> btns_;
    Offer offer_;
    Timer updTimer_{1000, Timer::FOREVER, [this] { update(); }};
};
