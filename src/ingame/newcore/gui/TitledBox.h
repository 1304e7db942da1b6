#pragma once

#include "platform/Sprite.h"

class Image;

/// The box of an offer or a question: a head for its title, and a body as large as its text needs. Its origin is the
/// middle of the body's upper edge.
class TitledBox : public Sprite {
public:
    TitledBox();
    ~TitledBox() override;

    void setBodySize(double width, double height);  ///< the width is that between the rounded ends

private:
    using Band = std::array<Ref<Image>, 3>;  // a middle of any width, and two ends
    Band body_, head_;
};
