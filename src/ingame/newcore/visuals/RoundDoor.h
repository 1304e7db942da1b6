#pragma once

#include "platform/Sprite.h"

/// An iris of eight claws.
class RoundDoor : public Sprite {
public:
    enum Style { OUTLET, PORTAL, WOODEN };  ///< of radius 53, 100 and 25, without the rim

    RoundDoor(double x, double y, Style style = OUTLET);

    void openAndClose() { start(false); }
    void openAnim() { start(true); }  ///< and stay open
    void tintClaws(uint32_t rgb);
    void makeStep();  ///< at each refresh of its owner's picture

private:
    void start(bool staysOpen);

    std::optional<double> phase_;  // none at rest
    bool staysOpen_ = false;
};
