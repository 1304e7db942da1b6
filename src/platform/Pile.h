#pragma once

#include <span>

#include "platform/Opacity.h"
#include "platform/Renderer.h"

/// What a frame asks of the GPU, which is what warms a phone.
struct FrameCost {
    int calls = 0;
    double fillings = 0;  ///< how many times as many pixels are painted as the screen has
};

/// The pictures of a frame, gathered before they go to the GPU, which hears of them whenever the texture changes. What
/// has been still for a while at the bottom, as backdrops are, is painted onto a canvas, and then only that is shown. Of
/// large pictures that stand upright it leaves out what lies behind something solid.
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
    double leastOutlined() const { return leastOutlined_; }  ///< pixels, from which on a picture is cut out
    double leastLarge() const { return leastLarge_; }        ///< and looked at for what it hides, or what hides it
    /// The picture added last, in as many pieces as its outline has. It stands upright on `place`, perhaps mirrored.
    void noteLarge(const Opacity& opacity, const Rect& place, const Rect& onTexture);
    void paint(const Rect& area, FrameCost* cost);  ///< `area`: of the screen, or of what is drawn into

    void setMaxVertices(size_t count);                           ///< in one piece; some drivers choke on large ones
    void forgetStill() { before_.runs.clear(), onCanvas_ = 0; }  ///< its canvas is lost, or its textures are others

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

    struct Large {
        SDL_Texture* texture;
        size_t first, end;
        const Opacity* opacity;
        Rect place, onTexture;
        bool isCut = false;  // and this is left of it:
        size_t firstLeft = 0, endLeft = 0;
    };

    void beginRun(SDL_Texture* texture);
    size_t countStill() const;
    void watchStill();
    void leaveOutHidden();
    bool isOpaque(const Large& large) const { return now_.vertices[large.first].color >> 24 == 255; }
    bool isBehindItsLike(const Large& large) const;
    void hide(const Rect& part);
    void cut(Large& large, std::span<const Vertex> pieces);
    void sendLeft(const Large& large);
    void send(size_t from, size_t to);
    void send(SDL_Texture* texture, const Vertex* vertices, size_t count);
    double fillings(const Vertex* vertices, size_t count) const;

    Heap now_, before_;         // before: the bottom of the last frame
    std::vector<int> corners_;  // of two triangles for every four vertices

    std::vector<Large> large_;
    std::vector<Rect> hidden_, holes_, near_;
    std::vector<double> cuts_;
    std::vector<Vertex> left_;
    double leastOutlined_ = 0, leastLarge_ = 0, leastHole_ = 0;

    Canvas canvas_;
    size_t onCanvas_ = 0, leastStill_ = 0;  // vertices, from the bottom
    int framesWatched_ = 0;
    bool isBottom_ = true;

    Point screen_;
    int numDropped_ = 0;
    Rect area_;
    FrameCost* cost_ = nullptr;
    SDL_Texture* sent_ = nullptr;
};
