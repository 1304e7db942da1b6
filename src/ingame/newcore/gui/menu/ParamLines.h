#pragma once

#include "gui/text/MultilangTextField.h"
#include "platform/Sprite.h"

/// Lines of the upgrade window on alternating stripes, one for each parameter of a machine, from the origin down.
class ParamLines : public Sprite {
public:
    using Line = std::vector<MultilangTextField::Piece>;

    explicit ParamLines(double width) : width_(width) {}

    void show(const std::vector<Line>& lines);
    double getLinesHeight() const;

private:
    const double width_;
    std::vector<Ref<MultilangTextField>> texts_;
};
