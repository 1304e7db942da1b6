#pragma once

#include "ingame/newcore/basics/ProcessorOfItems.h"

/// A straight track from a start to an end, both in the world; items run along it.
class Mover : public ProcessorOfItems {
public:
    Mover() { canReceiveItemsFromDrop = true; }

    Point ptStart, ptEnd;   ///< the start is also the object's position
    double pathLength = 1;  ///< never 0

    void applyNewPointValue(Point to, int end);  ///< 0 moves the start, 1 the end
    void reBuildVisualsFinal();
    ItemTransported* findFirstProcessedItem() const;

    /// Where the path crosses a line of the world; nothing when both ends lie on one side of it.
    std::optional<double> getIntersectionFromHorzLine(double y) const;
    std::optional<double> getIntersectionFromVertLine(double x) const;

    void initProperties(Arguments& from) override;
    void saveProperties(SaveWriter& to) const override;
    void loadProperties(SaveReader& from) override;
    void initVisuals() final;
    void changePos(Point to) override;
    Point getMovedItemCoords(double progress) const override;
    double calcEnterPercentageOfVerticalDrop(double x) const override;

protected:
    virtual void insideInitVisuals() {}  ///< builds the pictures
    virtual void clearVisuals() {}
    virtual void reBuildVisualsTemp() {}  ///< quickly, while an end is dragged
    virtual void recalcParams();
    void layAlongPath(DisplayObject& picture) const;  ///< mirrored rather than upside down
    void reflectVertically() override;
};
