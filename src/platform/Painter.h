#pragma once

#include "platform/Pile.h"

/// A picture, ready to be drawn through any transform.
struct Quad {
    float x, y, rightX, rightY, downX, downY;  ///< its upper left corner, and the two sides from there
    float left, top, right, bottom;            ///< on the texture
    uint32_t color;
    float size;        ///< of its longer side
    float lineHeight;  ///< of the text that it belongs to, or 0
    SDL_Texture* texture;
};

/// Works out where on the screen the pictures of a frame go.
class Painter {
public:
    void begin(const Rect& screen) { pile_.begin({screen.right, screen.bottom}), screen_ = screen; }
    bool sees(const Rect& pixels) const { return row_ || pixels.meets(screen_); }

    /// A part of a texture (`from`, as fractions of its size) laid over `area` as seen through `view`.
    /// Letters too small to be read are left out.
    void quad(SDL_Texture* texture, const Matrix& view, const Rect& area, const Rect& from, uint32_t color,
              double lineHeight = 0);

    /// Puts a halo round what `draw` draws. `draw` is called twice, each time with the transform to use.
    void glowing(const Rect& pixels, const Matrix& view, uint32_t rgb, double alpha, double width,
                 const std::function<void(const Matrix&)>& draw);

    /// What `draw` draws goes into the row instead of onto the screen. False: it is too much, moves by itself or glows.
    bool record(std::vector<Quad>& row, const std::function<void()>& draw);
    bool isRecording() const { return row_; }
    void spoilRow() { isRowSpoilt_ = true; }
    bool isRowSpoilt() const { return isRowSpoilt_; }
    void play(const std::vector<Quad>& row, const Matrix& view, double alpha, const Rect& pixels);

    void flush() { pile_.paint(screen_, cost_); }
    void addCostTo(FrameCost* cost) { cost_ = cost; }  ///< from now on, until it is called with null

    void setMaxVertices(size_t count) { pile_.setMaxVertices(count); }
    void forgetStill() { pile_.forgetStill(); }

    /// A vertex colour that multiplies pictures by a tint and fades them.
    static uint32_t tinted(uint32_t rgb, double alpha);

private:
    Pile pile_;
    Canvas canvas_;  // for what glows
    Rect screen_;    // what is drawn on: the screen, or that canvas
    std::vector<Quad>* row_ = nullptr;
    bool isRowSpoilt_ = false;
    FrameCost* cost_ = nullptr;
};
