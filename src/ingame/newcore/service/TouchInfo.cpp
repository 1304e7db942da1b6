#include "ingame/newcore/service/TouchInfo.h"

#include "ingame/newcore/basics/BasicGameObject.h"
#include "platform/Stage.h"

TouchInfo::TouchInfo(int number) : slot(number) {}
TouchInfo::~TouchInfo() = default;

static BasicGameObject* findObject(DisplayObject* touched) {
    while (touched && !is<BasicGameObject>(touched)) touched = touched->parent();
    return as<BasicGameObject>(touched);
}

bool TouchInfo::react2Touch(const Touch* touch) {
    const Ref<BasicGameObject> now = touch ? findObject(touch->target) : nullptr;
    const Ref<BasicGameObject> before = std::exchange(object_, now);
    if (before && before != now) before->react2TouchLeave(*this);
    return now && now->react2Touch(*touch, *this);
}
