#pragma once

#include "platform/Ref.h"

class BasicGameObject;
struct Touch;

/// One of the two fingers that a world follows, and the object that it is on.
class TouchInfo {
public:
    explicit TouchInfo(int number);
    ~TouchInfo();

    const int slot;  ///< 0 or 1

    bool react2Touch(const Touch* touch);  ///< none: the finger has left; true: the object took it

private:
    Ref<BasicGameObject> object_;
};
