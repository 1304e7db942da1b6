#pragma once

#include "platform/Sprite.h"
#include "platform/Timer.h"

class MultilangTextFieldOld;

/// A spyglass at the edge of the known world, and how much scouting has been done of what is needed to widen it.
class ScoutProgressInformer : public Sprite {
public:
    explicit ScoutProgressInformer(double side = 1);  ///< -1 looks to the left
    ~ScoutProgressInformer() override;

    void showSentryValue(double value, double needed);

private:
    Ref<MultilangTextFieldOld> text_;
    double value_ = 0, needed_ = 0;
    Timer writing_;  // once a frame, however many scouts report
};
