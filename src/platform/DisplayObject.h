#pragma once

#include "platform/Ref.h"
#include "platform/Texture.h"
#include "platform/geometry.h"

class Painter;
class Sprite;
struct TouchEvent;

/// The properties that an animation can drive, by the numbers that key frames use.
enum class Property { X, Y, Rotation, ScaleX, ScaleY, SkewX, SkewY, Alpha, Visible };
constexpr int NUM_PROPERTIES = 9;

/// Where a picture's pivot lies, as fractions of its size.
struct Anchor {
    double x = 0, y = 0;
};
constexpr Anchor TOP_LEFT{0, 0}, TOP_CENTER{.5, 0}, TOP_RIGHT{1, 0}, LEFT{0, .5}, CENTER{.5, .5}, RIGHT{1, .5},
    BOTTOM_LEFT{0, 1}, BOTTOM_CENTER{.5, 1}, BOTTOM_RIGHT{1, 1};

/// A halo in one colour round all that is solid in the object.
struct Glow {
    uint32_t color = 0xFFFF00;
    double alpha = 1;
    double width = 4;
};

/// Anything that can be seen: it has a place, a size and a parent, and may be touched.
class DisplayObject : public Counted {
public:
    std::string name;
    bool touchable = true;                           ///< false: touches go to whatever lies below
    std::function<void(const TouchEvent&)> onTouch;  ///< hears touches of this object and of all it holds

    double get(Property property) const { return values_[size_t(property)]; }
    void set(Property property, double value);

    double x() const { return get(Property::X); }
    double y() const { return get(Property::Y); }
    double rotation() const { return get(Property::Rotation); }
    double scaleX() const { return get(Property::ScaleX); }
    double scaleY() const { return get(Property::ScaleY); }
    double alpha() const { return get(Property::Alpha); }
    bool visible() const { return get(Property::Visible) != 0; }
    Point position() const { return {x(), y()}; }

    void setX(double x) { set(Property::X, x); }
    void setY(double y) { set(Property::Y, y); }
    void setRotation(double radians) { set(Property::Rotation, radians); }
    void setScaleX(double scale) { set(Property::ScaleX, scale); }
    void setScaleY(double scale) { set(Property::ScaleY, scale); }
    void setSkew(double x, double y) { set(Property::SkewX, x), set(Property::SkewY, y); }
    void setAlpha(double alpha) { set(Property::Alpha, alpha); }
    void setVisible(bool visible) { set(Property::Visible, visible); }
    void moveTo(double x, double y) { setX(x), setY(y); }
    void moveTo(Point to) { moveTo(to.x, to.y); }
    void setScale(double scale) { setScale(scale, scale); }
    void setScale(double x, double y) { setScaleX(x), setScaleY(y); }

    /// The point of the object, in its own coordinates, that its position, rotation and scale refer to.
    void setPivot(double x, double y);
    void setPivot(Anchor share);

    /// The size before turning: natural size times scale. Setting it changes only the scale.
    double width() const;
    double height() const;
    void setWidth(double width);
    void setHeight(double height);
    void setSize(double width, double height) { setWidth(width), setHeight(height); }

    void setGlow(std::optional<Glow> glow);
    const std::optional<Glow>& glow() const { return glow_; }

    Sprite* parent() const { return parent_; }
    void removeFromParent();
    bool isWithin(const DisplayObject* ancestor) const;  ///< also true for the object itself

    /// Transforms between spaces; a null space stands for that of the outermost parent, the stage.
    const Matrix& matrix() const;  ///< from the object's own space to its parent's
    Matrix matrixTo(const DisplayObject* space) const;
    Point toStage(Point own) const { return matrixTo(nullptr)(own); }
    Point fromStage(Point stage) const { return matrixTo(nullptr).inverse()(stage); }

    /// The box around all that the object shows, seen through a transform of its own space; hidden children do not
    /// count. A class that takes up more or less than it shows overrides this one.
    virtual Rect measure(const Matrix& view) const { return cover(view); }
    Rect bounds() const { return measure({}); }
    Rect boundsIn(const DisplayObject* space) const { return measure(matrixTo(space)); }

    /// The object that a touch at this point of the object's own space lands on, or nothing.
    virtual DisplayObject* hitTest(Point own);

    /// Adds what is to be seen to the frame; `view` leads from the parent's space to the screen's pixels.
    void draw(Painter& painter, const Matrix& view, double alpha);

protected:
    virtual void drawSelf(Painter& painter, const Matrix& view, double alpha) = 0;
    virtual Rect cover(const Matrix& view) const = 0;  ///< the box around every pixel drawn
    void changed();                                    ///< to be called after whatever alters the object's pixels

private:
    friend class Sprite;
    enum class Stale { Nothing, Place, All };

    std::array<double, NUM_PROPERTIES> values_{0, 0, 0, 1, 1, 0, 0, 1, 1};
    Point pivot_;
    mutable Matrix matrix_;
    mutable Stale stale_ = Stale::Nothing;
    Sprite* parent_ = nullptr;
    size_t place_ = 0;  // among its parent's children
    std::optional<Glow> glow_;
};
