#pragma once

#include "platform/Renderer.h"

/// A picture, ready to be drawn through any transform.
struct Quad {
    float x, y, rightX, rightY, downX, downY;  ///< its upper left corner, and the two sides from there
    float left, top, right, bottom;            ///< on the texture
    uint32_t color;
    float size;  ///< of its longer side
    SDL_Texture* texture;
};

/// What a frame asks of the GPU, which is what warms a phone.
struct FrameCost {
    int calls = 0;
    double fillings = 0;  ///< how many times as many pixels are painted as the screen has
};

/// Gathers the pictures of a frame, in order, and hands them to the GPU whenever the texture changes.
class Painter {
public:
    Painter() { setMaxVertices(1 << 15); }

    void begin(const Rect& screen) { screen_ = screen, screenArea_ = screen.width() * screen.height(); }
    bool sees(const Rect& pixels) const { return row_ || pixels.meets(screen_); }

    /// A part of a texture (`from`, in shares of its size) laid over `area` as seen through `view`.
    void quad(SDL_Texture* texture, const Matrix& view, const Rect& area, const Rect& from, uint32_t color);

    /// Draws with a halo round it. `draw` is called twice, with the transform to use.
    void glowing(const Rect& pixels, const Matrix& view, uint32_t rgb, double alpha, double width,
                 const std::function<void(const Matrix&)>& draw);

    /// What `draw` draws goes into the row instead of onto the screen. False: it is too much, or it lives by itself.
    bool record(std::vector<Quad>& row, const std::function<void()>& draw);
    bool isRecording() const { return row_; }
    void spoilRow() { isRowSpoilt_ = true; }
    bool isRowSpoilt() const { return isRowSpoilt_; }
    void play(const std::vector<Quad>& row, const Matrix& view, double alpha, const Rect& pixels);

    void flush();
    void addCostTo(FrameCost* cost) { cost_ = cost; }  ///< from now on; nothing ends it

    void setMaxVertices(size_t count);  ///< in one piece; some drivers choke on large ones

    /// A vertex colour that multiplies pictures by a tint and fades them.
    static uint32_t tinted(uint32_t rgb, double alpha);

private:
    void put(const Quad& quad);
    void count();

    Rect screen_;  // or the canvas
    double screenArea_ = 0;
    std::vector<Quad>* row_ = nullptr;
    bool isRowSpoilt_ = false;
    SDL_Texture* texture_ = nullptr;
    std::vector<Vertex> vertices_;  // as many as go out in one piece
    size_t used_ = 0;
    std::vector<int> corners_;  // of two triangles for every four vertices
    FrameCost* cost_ = nullptr;
};
