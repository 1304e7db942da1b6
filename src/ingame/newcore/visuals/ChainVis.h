#pragma once

#include "platform/Sprite.h"

/// A closed chain round two wheels, whose links travel clockwise.
class ChainVis : public Sprite {
public:
    static constexpr double PITCH = 40;  ///< stretched so that whole links close the loop

    struct Wheel {
        Point center;
        double radius;
    };

    explicit ChainVis(Texture* link);
    void buildChainVisuals(Wheel a, Wheel b);

    double wrap(double distance) const;     ///< to less than once round
    void visualizeLinkShift(double shift);  ///< a wrapped distance

private:
    struct Place {
        Point at;
        double turn;
    };

    Ref<Texture> link_;
    double linkLength_ = 1;
    std::vector<Place> places_;  // all round the loop, many to a link
    size_t shown_ = 0;           // the place of the first link
};
