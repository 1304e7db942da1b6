#pragma once

#include "ingame/newcore/descendants/machines/shared/Traveller.h"

/// Swims from point to point, one unit for each radian, and faces the way it goes. Its world plans each next leg.
class Swimmer : public Traveller {
public:
    Point start() const { return start_; }
    Point target() const { return target_; }
    int getHeading() const { return target_.x > start_.x ? 1 : -1; }
    void swimTo(Point target);  ///< from where it is

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void calcStateInMoment(double ingameMoment) override;

protected:
    explicit Swimmer(int paintedHeading);
    virtual double getShareOfWay() const { return getShareOfLeg(); }
    void completeLeg() override;

private:
    const int paintedHeading_;
    Point start_, target_;  // whole numbers
};
