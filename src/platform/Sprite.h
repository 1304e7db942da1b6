#pragma once

#include "platform/DisplayObject.h"

/// Holds other display objects and shows them in order, the last one on top.
class Sprite : public DisplayObject {
public:
    bool isOneTarget = false;  ///< touches of anything inside count as touches of the sprite itself

    ~Sprite() override;

    /// Puts the child on top; a child that is already somewhere moves here.
    void add(DisplayObject* child) { addAt(child, count()); }
    template <class T>
    T* add(const Ref<T>& child) {
        add(static_cast<DisplayObject*>(child.get()));
        return child.get();
    }
    void addAt(DisplayObject* child, int index);
    void addBelow(DisplayObject* child, const DisplayObject* sibling);
    void remove(DisplayObject* child);
    void removeAll();
    void swap(DisplayObject* one, DisplayObject* other);

    int count() const { return int(children_.size()); }
    DisplayObject* child(int index) const { return children_[size_t(index)].get(); }
    int indexOf(const DisplayObject* child) const;  ///< -1 for a stranger
    const std::vector<Ref<DisplayObject>>& children() const { return children_; }

    Rect measure(const Matrix& view) const override;
    DisplayObject* hitTest(Point own) override;

protected:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override;

private:
    friend class DisplayObject;

    std::vector<Ref<DisplayObject>> children_;
    bool hasChanged_ = true;   // inside, since it was last drawn; every parent on show has changed too then
    std::optional<Rect> box_;  // covered while nothing changes, to skip the sprite whole when it is off screen
};
