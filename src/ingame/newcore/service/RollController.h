#pragma once

class DisplayObject;

/// Turns an item while it rolls.
struct RollController {
    double omega = 0;
    bool isRotating = false;

    void setRotation(bool, double speed) { omega = speed, isRotating = true; }  ///< speed 0 holds the angle
    void turn(DisplayObject& item, double seconds) const;
};
