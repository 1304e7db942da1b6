#pragma once

#include "platform/Image.h"
#include "platform/Sprite.h"

/// A progress bar in a frame. It grows from its origin to the right.
class ProgressBarInformer : public Sprite {
public:
    ProgressBarInformer(double width, double height);

    void show2ValuesRelation(double part, double full);

private:
    const double fullWidth_;
    Ref<Image> bar_;
};
