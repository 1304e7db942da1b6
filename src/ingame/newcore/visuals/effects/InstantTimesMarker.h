#pragma once

#include "platform/Timer.h"
#include "service/ImageModifier.h"
#include "service/PooledObject.h"
#include "service/UltimateTweener.h"

class MultilangTextFieldOld;
class World;

/// A caption on a cloud that drifts away: what something has just paid, or a factor such as "x10".
class InstantTimesMarker : public PooledObject {
public:
    static void announce(const World& world, const std::string& text, Point from, Point to, int leastSteps = 20);
    static void showBonus(const World& world, double bonusCoef, Point from, Point to);  ///< 9 reads "x10"

    InstantTimesMarker();
    ~InstantTimesMarker() override;
    void setProperties(const std::string& text, Point from, Point to, Sprite* container, int leastSteps = 20);

private:
    void makeStep();

    Ref<MultilangTextFieldOld> caption_;
    Ref<ImageModifier> captionMoves_ = make<ImageModifier>(), cloudMoves_ = make<ImageModifier>();
    UltimateTweener drift_;
    std::optional<Timer> steps_;
    double step_ = 0;
};
