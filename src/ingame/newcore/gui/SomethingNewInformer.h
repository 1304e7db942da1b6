#pragma once

#include "platform/Sprite.h"
#include "service/ImageModifier.h"

class InterfaceButton;
class Machine;

/// The buttons that float over one machine: a ring of what it offers now, or its level, which opens its upgrade window.
class SomethingNewInformer : public Sprite {
public:
    explicit SomethingNewInformer(Machine& machine);
    ~SomethingNewInformer() override;

    const Ref<Machine> associatedMachine;
    Point antiStackCorrection;  ///< away from the buttons of a neighbour

    void showOffers(uint32_t flags);  ///< of `MachineAction`; also shows the level, if there is an upgrade window
    void step(double seconds);        ///< follows the machine, and hops now and then
    double getReach() const;          ///< how far the buttons reach from its origin

    InterfaceButton* findButtonWithSubCode(std::string_view subCode) const;  ///< finds the level even while hidden

private:
    Ref<InterfaceButton> addButton(Sprite& parent, int icon, std::string_view subCode);
    void buildRing(uint32_t flags);

    const Ref<Sprite> btnsSprite_ = make<Sprite>();
    std::vector<Ref<InterfaceButton>> btns_;
    Ref<InterfaceButton> levelButton_;
    uint32_t btnsFlags_ = 0;
    double radius_ = 0;  // of the ring
    ImageModifier hops_;
};
