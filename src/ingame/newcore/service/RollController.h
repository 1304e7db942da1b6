#pragma once

class DisplayObject;

/// Turns an item while it rolls.
struct RollController {
    double omega = 0;
    bool isRotating = false;

    void setRotation(double speed) { omega = speed, isRotating = speed != 0; }
    void turn(DisplayObject& item, double seconds) const;
};
