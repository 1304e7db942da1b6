#pragma once

#include "platform/Sprite.h"

/// A closed chain round two wheels, whose links travel clockwise.
class ChainVis : public Sprite {
public:
    static constexpr double PITCH = 40;  ///< of the links; stretched so that a whole number of them closes the loop

    struct Wheel {
        Point center;
        double radius;
    };

    explicit ChainVis(Texture* link, double farAlpha = 1);  ///< `farAlpha`: far from both wheels, over other machines
    void buildChainVisuals(Wheel a, Wheel b);

    double wrap(double distance) const;     ///< to less than once round
    void visualizeLinkShift(double shift);  ///< a wrapped distance

private:
    struct Place {
        Point at;
        double turn, alpha;
    };

    Ref<Texture> link_;
    const double farAlpha_;
    double linkLength_ = 1;
    std::vector<Place> places_;  // all round the loop, many to a link
    size_t shown_ = 0;           // the place of the first link
};
