#pragma once

#include "platform/Sprite.h"

class Image;

/// A bar in a frame, which grows to the right of its place.
class ProgressBarInformer : public Sprite {
public:
    ProgressBarInformer(double width, double height);

    void show2ValuesRelation(double part, double full);

private:
    const double fullWidth_;
    Image* bar_;
};
