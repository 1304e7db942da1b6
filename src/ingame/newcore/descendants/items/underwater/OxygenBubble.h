#pragma once

#include "ingame/newcore/descendants/items/Goods.h"
#include "platform/Image.h"
#include "service/ShakeController.h"

/// Gas on its way up. Colour and size tell how much; a tap adds a second bubble like it.
class OxygenBubble : public Goods {
public:
    enum Gas { OXYGEN, NEON, HELIUM };  ///< its `objType`

    OxygenBubble();
    void startRising();  ///< each at a speed of its own

    void initVisuals() override;
    void calcStateInMoment(double ingameMoment) override;
    void actualizeVisualsFromCurrentPhaseAndState() override;

protected:
    bool reaction2MouseDown() override;

private:
    Ref<Clip> skin_;
    ShakeController shaker_;
};
