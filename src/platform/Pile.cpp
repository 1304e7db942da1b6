/*
 * Gathers a frame's quads into runs of one texture and sends each run to the GPU in as few calls
 * as the vertex limit allows. The first paint after begin is the bottom of the frame; it is
 * compared with the last frame's bottom, and a beginning that stays the same is moved onto a
 * canvas if that saves enough painting. From then on the canvas is drawn as a single quad,
 * followed by the vertices after it. Later paints in the frame are sent as they are and leave the
 * comparison untouched.
 */
#include "platform/Pile.h"

#include <cstring>

static constexpr int FRAMES_TO_WATCH = 30;
static constexpr double WORTH_A_CANVAS = .5;  // how many screen fillings it has to save

// Needs a count of at least 4, because send advances by what these corners cover. Other counts are
// rounded down to whole quads: 10 gives two quads, or 12 corners.
void Pile::setMaxVertices(size_t count) {
    corners_.clear();
    for (int first = 0; first + 4 <= int(count); first += 4)
        corners_.insert(corners_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Pile::begin(Point screen) {
    // Emptying the old runs also makes the next count of still vertices 0, which spoils the
    // current watch, so a new canvas has to wait for a later one.
    if (screen != screen_ || numDropped_ != Renderer::numDropped) forgetStill();
    screen_ = screen;
    numDropped_ = Renderer::numDropped;
    isBottom_ = true;
}

void Pile::beginRun(SDL_Texture* texture) {
    const size_t used = now_.used();
    // The vector never shrinks; the end of the last run tells how much of it is in use. Growing
    // may move it, so a pointer from add holds only until the next add.
    if (now_.vertices.size() < used + 4) now_.vertices.resize(2 * used + 1024);
    if (now_.runs.empty() || now_.runs.back().texture != texture) now_.runs.push_back({texture, used});
}

void Pile::paint(const Rect& area, FrameCost* cost) {
    area_ = area;
    cost_ = cost;
    if (std::exchange(isBottom_, false)) {
        watchStill();
        if (onCanvas_ > 0) {
            const float x = float(screen_.x), y = float(screen_.y);
            const float u = float(canvas_.filled.right), v = float(canvas_.filled.bottom);
            const Vertex whole[]{{0, 0, ~0u, 0, 0}, {x, 0, ~0u, u, 0}, {x, y, ~0u, u, v}, {0, y, ~0u, 0, v}};
            send(canvas_.texture, whole, std::size(whole));
        }
        send(onCanvas_, now_.used());
        // Keeps this bottom for the next frame to compare with, and reuses the older buffer
        // without allocating.
        std::swap(now_, before_);
    } else {
        send(0, now_.used());
    }
    now_.runs.clear();
}

// ---- what is still -------------------------------------------------------------------------------------------------

size_t Pile::countStill() const {
    const size_t most = std::min(now_.used(), before_.used());
    // Vertices do not tell their texture, so the runs are compared as well. If now has texture A
    // up to 40 and before had A up to 24 and then B, only 24 are still, even if all the vertices
    // match.
    size_t same = 0;
    while (same < most && !std::memcmp(&now_.vertices[same], &before_.vertices[same], 4 * sizeof(Vertex))) same += 4;
    size_t first = 0;
    for (size_t i = 0; first < same; ++i) {
        const Run &now = now_.runs[i], &before = before_.runs[i];
        if (now.texture != before.texture) return first;
        if (now.end != before.end) return std::min({same, now.end, before.end});
        first = now.end;
    }
    return same;
}

void Pile::watchStill() {
    const size_t still = countStill();
    leastStill_ = std::min(leastStill_, still);
    size_t candidate = 0;
    // Something on the canvas has changed, so it cannot be shown any more. The part below the
    // change may go onto it anew in this very frame.
    if (still < onCanvas_) {
        onCanvas_ = 0;
        candidate = still;
    } else if (++framesWatched_ >= FRAMES_TO_WATCH) {
        framesWatched_ = 0;
        // The smallest count of the whole watch, so what moved even once is left out. It includes
        // this frame's count and thus never exceeds what is in the pile now.
        candidate = std::exchange(leastStill_, SIZE_MAX);
    }
    if (candidate <= onCanvas_) return;
    // A first canvas costs one screen filling itself: a backdrop that paints the screen 2.5 times
    // saves 1.5, while a single full picture saves nothing.
    const double saved = fillings(&now_.vertices[onCanvas_], candidate - onCanvas_) - (onCanvas_ > 0 ? 0 : 1);
    if (saved < WORTH_A_CANVAS) return;
    Renderer::beginCanvas(canvas_, int(screen_.x), int(screen_.y));
    send(0, candidate);
    Renderer::endCanvas();
    // Without a texture nothing counts as being on the canvas, and paint sends all the vertices
    // directly.
    onCanvas_ = canvas_.texture ? candidate : 0;
}

// ---- to the GPU ----------------------------------------------------------------------------------------------------

void Pile::send(size_t from, size_t to) {
    for (size_t i = 0; from < to; ++i) {
        const size_t end = std::min(to, now_.runs[i].end);
        // Skips runs that are wholly on the canvas; one that straddles its end is sent from there
        // on.
        if (end <= from) continue;
        send(now_.runs[i].texture, &now_.vertices[from], end - from);
        from = end;
    }
}

void Pile::send(SDL_Texture* texture, const Vertex* vertices, size_t count) {
    const size_t most = corners_.size() / 6 * 4;
    // Each batch starts at its own first vertex, so the same corners serve them all. With room for
    // 32768, 40000 vertices take two calls.
    for (size_t sent = 0; sent < count; sent += most) {
        const size_t part = std::min(most, count - sent);
        Renderer::draw(texture, vertices + sent, part, corners_.data());
        if (cost_) ++cost_->calls;
    }
    if (cost_) cost_->fillings += fillings(vertices, count);
}

/// The area of the part of a quadrangle that is on the screen: what lies beyond each edge in turn is cut off.
static double areaOn(const Rect& screen, const Vertex* quadrangle) {
    // Each of the four cuts adds at most one corner to a convex shape, so 8 are enough.
    std::array<Point, 8> corners, kept;
    size_t count = 4;
    for (size_t i = 0; i < count; ++i) corners[i] = {quadrangle[i].x, quadrangle[i].y};
    const auto keep = [&](const auto& inside) {
        size_t numKept = 0;
        for (size_t i = 0; i < count; ++i) {
            const Point from = corners[i], to = corners[(i + 1) % count];
            const double a = inside(from), b = inside(to);
            if (a >= 0) kept[numKept++] = from;
            // The edge crosses the border where the distance is 0: from 30 inside to 10 outside,
            // that is 30 / 40 of the way. The signs differ, so the divisor is not 0.
            if ((a < 0) != (b < 0)) kept[numKept++] = from + (to - from) * (a / (a - b));
        }
        corners = kept;
        count = numKept;
    };
    keep([&](Point p) { return p.x - screen.left; });
    keep([&](Point p) { return screen.right - p.x; });
    keep([&](Point p) { return p.y - screen.top; });
    keep([&](Point p) { return screen.bottom - p.y; });
    double doubled = 0;
    for (size_t i = 0; i < count; ++i) {
        const Point from = corners[i], to = corners[(i + 1) % count];
        doubled += from.x * to.y - to.x * from.y;
    }
    // Mirrored pictures run the other way round and give a negative sum. With no corners left it
    // is 0.
    return std::abs(doubled) / 2;
}

// Overlapping quads count each time, so the result can exceed 1. It is a share of the screen even
// while a smaller canvas is the target.
double Pile::fillings(const Vertex* vertices, size_t count) const {
    double area = 0;
    for (size_t i = 0; i < count; i += 4) area += areaOn(area_, vertices + i);
    return area / (screen_.x * screen_.y);
}
