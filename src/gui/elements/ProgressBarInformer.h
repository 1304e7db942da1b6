#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A bar in a frame, which grows to the right of its place.
class ProgressBarInformer : public Sprite {
public:
    ProgressBarInformer(double width, double height);

    void show2ValuesRelation(double part, double full);

private:
    const double fullWidth_;
    Ref<Image> bar_;
};
