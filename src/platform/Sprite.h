#pragma once

#include "platform/DisplayObject.h"

struct Quad;

/// Holds other display objects and shows them in order, the last one on top.
class Sprite : public DisplayObject {
public:
    bool isOneTarget = false;  ///< touches of anything inside count as touches of the sprite itself

    Sprite();
    ~Sprite() override;

    /// Puts the child on top; a child that is already somewhere moves here.
    void add(DisplayObject* child);
    template <class T>
    T* add(const Ref<T>& child) {
        add(static_cast<DisplayObject*>(child.get()));
        return child.get();
    }
    template <class T>
    T* add(const Ref<T>& child, Point at) {
        child->moveTo(at);
        return add(child);
    }
    template <class T>
    T* add(const Ref<T>& child, Point at, double scale) {
        child->setScale(scale);
        return add(child, at);
    }
    void addAt(DisplayObject* child, int index);
    void addBelow(DisplayObject* child, const DisplayObject* sibling);
    void remove(DisplayObject* child);
    void removeAll();
    void swap(DisplayObject* one, DisplayObject* other);

    int count() const { return int(children_.size() - numGaps_); }
    DisplayObject* child(int index) const { return children()[size_t(index)].get(); }
    int indexOf(const DisplayObject* child) const;  ///< -1 for a stranger
    const std::vector<Ref<DisplayObject>>& children() const {
        if (numGaps_ > 0) closeGaps();
        return children_;
    }

    Rect measure(const Matrix& view) const override;
    DisplayObject* hitTest(Point own) override;

protected:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override;

private:
    friend class DisplayObject;

    void closeGaps() const;
    void renumberFrom(size_t first) const;

    // A child that leaves makes a gap. All gaps are closed at once, when somebody next looks at the children.
    mutable std::vector<Ref<DisplayObject>> children_;
    mutable size_t numGaps_ = 0;

    bool hasChanged_ = true;  // inside, since it was last drawn; a visible sprite's parents then have it set, too
    // While nothing changes:
    std::optional<Rect> box_;  // what it covers, to skip it whole when it is off screen
    enum class Row : uint8_t { Untried, Kept, Unfit } rowState_ = Row::Untried;
    std::vector<Quad> row_;  // all its pictures in its own space, so that a turning wheel is one loop over numbers
};
