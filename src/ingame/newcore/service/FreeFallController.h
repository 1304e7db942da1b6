#pragma once

#include "platform/Ref.h"
#include "platform/geometry.h"

class ItemTransported;
class ProcessorOfItems;
struct EndDropProperty;

/// Moves an item that nothing carries: down into the next receiver, or up when it is lighter than air, or first along
/// an arc. Without a receiver it leaves the world.
class FreeFallController {
public:
    static constexpr double GRAVITY = 980;

    explicit FreeFallController(ItemTransported& item);
    ~FreeFallController();

    void startFreeFall(Point from, const EndDropProperty* drop = nullptr, double speed = 200);
    void startParabolicFall(Point from, Point end, double speed = 200, double arc = .25);

    double receiveFallTime(double seconds);  ///< what is left of the time after the end of the fall
    Point position() const;
    ProcessorOfItems* objWhereImFalling() const;
    void passItem2Mover();
    double getX0() const { return start_.x; }
    std::optional<Point> getEndOfArc() const { return isParabolic_ ? std::optional(end_) : std::nullopt; }

private:
    ItemTransported& item_;
    Ref<ProcessorOfItems> receiver_;
    Point start_, end_;
    double speed_ = 0, gravity_ = GRAVITY;
    double timeSpent_ = 0, maxTime_ = 0;
    double arcHeight_ = 0;
    bool isParabolic_ = false;
};
