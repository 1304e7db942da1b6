#pragma once

#include "platform/DisplayObject.h"

/// Shows a texture, or a plain white square of 1 x 1 when it has none, multiplied by a tint.
class Image : public DisplayObject {
public:
    Image() = default;
    explicit Image(Ref<Texture> texture) : texture_(std::move(texture)) { numLacking += !texture_; }

    static inline int numLacking = 0;  ///< how many were made for pictures that are not loaded

    Texture* texture() const { return texture_.get(); }
    void setTexture(Ref<Texture> texture);  ///< the image takes the new texture's size

    uint32_t tint() const { return tint_; }
    void setTint(uint32_t rgb);

    /// Stretches only what lies between the borders, so that corners keep their size at any scale.
    void setBorder(double border) { border_ = border, changed(); }

protected:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;
    Rect cover(const Matrix& view) const override;

private:
    Ref<Texture> texture_;
    uint32_t tint_ = 0xFFFFFF;
    double border_ = 0;
};

/// An image with several frames, set by hand or played.
class Clip : public Image {
public:
    explicit Clip(const Textures& frames);

    int numFrames() const { return int(frames_.size()); }
    int frame() const { return frame_; }
    void setFrame(int frame);  ///< an index without a frame shows the nearest one

    void play(double framesPerSecond = 12);  ///< in a loop, from the current frame
    void stop() { framesPerSecond_ = 0, changed(); }
    bool isPlaying() const { return framesPerSecond_ != 0; }

protected:
    void drawSelf(Painter& painter, const Matrix& view, double alpha) override;

private:
    Textures frames_;
    int frame_ = 0;
    double framesPerSecond_ = 0;
    double startedAt_ = 0;
};
