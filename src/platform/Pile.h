#pragma once

#include "platform/Renderer.h"

/// What a frame asks of the GPU, which is what warms a phone.
struct FrameCost {
    int calls = 0;
    double fillings = 0;  ///< how many pixels are painted, as a multiple of the screen's
};

/// The pictures of a frame, gathered so that successive ones with the same texture go to the GPU in one call. What has
/// been still for a while at the bottom, such as a backdrop, is painted onto a canvas and shown from there.
class Pile {
public:
    Pile() { setMaxVertices(1 << 15); }

    void begin(Point screen);
    Vertex* add(SDL_Texture* texture) {  ///< room for the four vertices of a picture
        if (now_.runs.empty() || now_.runs.back().texture != texture || now_.vertices.size() < now_.used() + 4)
            [[unlikely]]
            beginRun(texture);
        return &now_.vertices[std::exchange(now_.runs.back().end, now_.used() + 4)];
    }
    void paint(const Rect& area, FrameCost* cost);  ///< `area`: the screen, or the canvas that is drawn into

    void setMaxVertices(size_t count);                           ///< in one call; some drivers choke on large ones
    void forgetStill() { before_.runs.clear(), onCanvas_ = 0; }  ///< the canvas is lost, or textures were replaced

private:
    struct Run {
        SDL_Texture* texture;
        size_t end;
    };
    struct Heap {
        std::vector<Vertex> vertices;  // and room for more
        std::vector<Run> runs;

        size_t used() const { return runs.empty() ? 0 : runs.back().end; }
    };

    void beginRun(SDL_Texture* texture);
    size_t countStill() const;
    void watchStill();
    void send(size_t from, size_t to);
    void send(SDL_Texture* texture, const Vertex* vertices, size_t count);
    double fillings(const Vertex* vertices, size_t count) const;

    Heap now_, before_;         // before: the bottom of the last frame
    std::vector<int> corners_;  // of two triangles for every four vertices

    Canvas canvas_;
    size_t onCanvas_ = 0, leastStill_ = 0;  // vertices, from the bottom
    int framesWatched_ = 0;
    bool isBottom_ = true;

    Point screen_;
    int numDropped_ = 0;
    Rect area_;
    FrameCost* cost_ = nullptr;
};
