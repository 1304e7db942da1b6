#include "platform/Pile.h"

#include <cstring>

static constexpr int FRAMES_TO_WATCH = 30;
static constexpr double WORTH_A_CANVAS = .5;                                           // screen fillings that it saves
static constexpr double OUTLINED = 1. / 800, LARGE = 1. / 128, LARGE_HOLE = 1. / 256;  // least shares of the screen

void Pile::setMaxVertices(size_t count) {
    corners_.clear();
    for (int first = 0; first + 4 <= int(count); first += 4)
        corners_.insert(corners_.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Pile::begin(Point screen) {
    if (screen != screen_ || numDropped_ != Renderer::numDropped) forgetStill();
    screen_ = screen;
    numDropped_ = Renderer::numDropped;
    isBottom_ = true;
    leastOutlined_ = OUTLINED * screen.x * screen.y;
    leastLarge_ = LARGE * screen.x * screen.y;
    leastHole_ = LARGE_HOLE * screen.x * screen.y;
}

void Pile::beginRun(SDL_Texture* texture) {
    const size_t used = now_.used();
    if (now_.vertices.size() < used + 4) now_.vertices.resize(2 * used + 1024);
    if (now_.runs.empty() || now_.runs.back().texture != texture) now_.runs.push_back({texture, used});
}

void Pile::noteLarge(const Opacity& opacity, const Rect& place, const Rect& onTexture) {
    const size_t end = now_.used(), first = end - 4 * (opacity.outline.size() - 1);
    large_.push_back({now_.runs.back().texture, first, end, &opacity, place, onTexture});
}

void Pile::paint(const Rect& area, FrameCost* cost) {
    area_ = area;
    cost_ = cost;
    sent_ = nullptr;
    const bool isBottom = std::exchange(isBottom_, false);
    if (isBottom) watchStill();
    const size_t start = isBottom ? onCanvas_ : 0;
    std::erase_if(large_, [start](const Large& large) { return large.first < start; });
    leaveOutHidden();
    if (start > 0) {
        const float x = float(screen_.x), y = float(screen_.y);
        const float u = float(canvas_.filled.right), v = float(canvas_.filled.bottom);
        const Vertex whole[]{{0, 0, ~0u, 0, 0}, {x, 0, ~0u, u, 0}, {x, y, ~0u, u, v}, {0, y, ~0u, 0, v}};
        Large canvas{canvas_.texture, 0, 0, nullptr, {0, 0, screen_.x, screen_.y}, canvas_.filled};
        cut(canvas, whole);
        canvas.isCut ? sendLeft(canvas) : send(canvas.texture, whole, 4);
    }
    size_t sent = start;
    for (const Large& large : large_) {
        if (!large.isCut) continue;
        send(sent, large.first);
        sendLeft(large);
        sent = large.end;
    }
    send(sent, now_.used());
    if (isBottom) std::swap(now_, before_);
    large_.clear();
    now_.runs.clear();
}

// ---- what is hidden ------------------------------------------------------------------------------------------------

static double areaOf(const Rect& rect) { return rect.width() * rect.height(); }

static Rect common(const Rect& a, const Rect& b) {
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}

/// Whether the same picture in the same colour stands in front of it, and so nearly in its place that only a rim of it
/// would show.
bool Pile::isBehindItsLike(const Large& large) const {
    constexpr double NEARLY = .05;  // of its size
    const Rect& place = large.place;
    const double x = NEARLY * std::abs(place.width()), y = NEARLY * std::abs(place.height());
    return std::any_of(&large + 1, large_.data() + large_.size(), [&](const Large& other) {
        return other.opacity == large.opacity && !large.opacity->solid.empty() && isOpaque(other) &&
               now_.vertices[other.first].color == now_.vertices[large.first].color &&
               std::abs(other.place.left - place.left) < x && std::abs(other.place.right - place.right) < x &&
               std::abs(other.place.top - place.top) < y && std::abs(other.place.bottom - place.bottom) < y;
    });
}

void Pile::leaveOutHidden() {
    hidden_.clear();
    left_.clear();
    for (auto large = large_.rbegin(); large != large_.rend(); ++large) {
        if ((large->isCut = isBehindItsLike(*large))) continue;
        cut(*large, {&now_.vertices[large->first], large->end - large->first});
        if (!isOpaque(*large)) continue;
        const Rect& place = large->place;
        const Matrix view{place.width(), 0, 0, place.height(), place.left, place.top};
        for (const Rect& part : large->opacity->solid) hide(view(part));
    }
}

/// Whole pixels, so that no seam shows.
void Pile::hide(const Rect& part) {
    const Rect pixels =
        common(area_, {std::ceil(part.left), std::ceil(part.top), std::floor(part.right), std::floor(part.bottom)});
    if (pixels.isEmpty() || areaOf(pixels) < leastHole_) return;
    for (Rect& other : hidden_) {
        const Rect joined = pixels.joined(other), shared = common(pixels, other);
        const double twice = shared.isEmpty() ? 0 : areaOf(shared);
        if (areaOf(joined) > areaOf(pixels) + areaOf(other) - twice) continue;
        other = joined;
        return;
    }
    hidden_.push_back(pixels);
}

/// Along columns, so that slanted edges never meet the corner of a neighbour.
void Pile::cut(Large& large, std::span<const Vertex> pieces) {
    struct Edge {
        double left, right;  // how far down it is
    };
    const Rect& place = large.place;
    const Rect upright{std::min(place.left, place.right), std::min(place.top, place.bottom),
                       std::max(place.left, place.right), std::max(place.top, place.bottom)};
    holes_.clear();
    std::ranges::copy_if(hidden_, std::back_inserter(holes_), [&](const Rect& hole) { return hole.meets(upright); });
    if (holes_.empty()) return;
    std::ranges::sort(holes_, {}, &Rect::top);

    large.isCut = true;
    large.firstLeft = left_.size();
    const double u = large.onTexture.width() / place.width(), v = large.onTexture.height() / place.height();
    const auto add = [&](double x, double y) {
        left_.push_back({float(x), float(y), pieces[0].color, float(large.onTexture.left + (x - place.left) * u),
                         float(large.onTexture.top + (y - place.top) * v)});
    };
    for (size_t i = 0; i < pieces.size(); i += 4) {
        Vertex a = pieces[i], b = pieces[i + 1], c = pieces[i + 2], d = pieces[i + 3];
        if (a.x > b.x) std::swap(a, b), std::swap(c, d);
        if (place.height() < 0) std::swap(a, d), std::swap(b, c);
        const Rect box{a.x, std::min(a.y, b.y), b.x, std::max(c.y, d.y)};
        near_.clear();
        cuts_ = {a.x, b.x};
        for (const Rect& hole : holes_) {
            if (!hole.meets(box)) continue;
            near_.push_back(hole);
            if (hole.left > a.x) cuts_.push_back(hole.left);
            if (hole.right < b.x) cuts_.push_back(hole.right);
        }
        std::ranges::sort(cuts_);
        for (size_t k = 1; k < cuts_.size(); ++k) {
            const double left = cuts_[k - 1], right = cuts_[k];
            if (left == right) continue;
            const auto edge = [&](double from, double to) {
                const double slope = (to - from) / (b.x - a.x);
                return Edge{from + (left - a.x) * slope, from + (right - a.x) * slope};
            };
            Edge top = edge(a.y, b.y);
            const Edge bottom = edge(d.y, c.y);
            const auto addDownTo = [&](Edge end) {
                end = {std::max(top.left, end.left), std::max(top.right, end.right)};
                if (end.left == top.left && end.right == top.right) return;
                add(left, top.left), add(right, top.right), add(right, end.right), add(left, end.left);
            };
            for (const Rect& hole : near_) {
                const bool isAcross = hole.left <= left && hole.right >= right;
                if (!isAcross || hole.bottom < std::max(top.left, top.right) ||
                    hole.top > std::min(bottom.left, bottom.right))
                    continue;
                addDownTo({hole.top, hole.top});
                top = {hole.bottom, hole.bottom};
            }
            addDownTo(bottom);
        }
    }
    large.endLeft = left_.size();
}

void Pile::sendLeft(const Large& large) {
    send(large.texture, left_.data() + large.firstLeft, large.endLeft - large.firstLeft);
}

// ---- what is still -------------------------------------------------------------------------------------------------

size_t Pile::countStill() const {
    const size_t most = std::min(now_.used(), before_.used());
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
    if (still < onCanvas_) {
        onCanvas_ = 0;
        candidate = still;
    } else if (++framesWatched_ >= FRAMES_TO_WATCH) {
        framesWatched_ = 0;
        candidate = std::exchange(leastStill_, SIZE_MAX);
    }
    if (candidate <= onCanvas_) return;
    const double saved = fillings(&now_.vertices[onCanvas_], candidate - onCanvas_) - (onCanvas_ > 0 ? 0 : 1);
    if (saved < WORTH_A_CANVAS) return;
    Renderer::beginCanvas(canvas_, int(screen_.x), int(screen_.y));
    send(0, candidate);
    Renderer::endCanvas();
    onCanvas_ = canvas_.texture ? candidate : 0;
}

// ---- to the GPU ----------------------------------------------------------------------------------------------------

void Pile::send(size_t from, size_t to) {
    for (size_t i = 0; from < to; ++i) {
        const size_t end = std::min(to, now_.runs[i].end);
        if (end <= from) continue;
        send(now_.runs[i].texture, &now_.vertices[from], end - from);
        from = end;
    }
}

void Pile::send(SDL_Texture* texture, const Vertex* vertices, size_t count) {
    const size_t most = corners_.size() / 6 * 4;
    for (size_t sent = 0; sent < count; sent += most) {
        const size_t part = std::min(most, count - sent);
        Renderer::draw(texture, vertices + sent, part, corners_.data());
        if (cost_ && std::exchange(sent_, texture) != texture) ++cost_->calls;  // as SDL joins them
    }
    if (cost_) cost_->fillings += fillings(vertices, count);
}

/// The area that a quadrangle has on the screen, after its corners beyond each edge in turn were cut off.
static double areaOn(const Rect& screen, const Vertex* quadrangle) {
    std::array<Point, 8> corners, kept;
    size_t count = 4;
    for (size_t i = 0; i < count; ++i) corners[i] = {quadrangle[i].x, quadrangle[i].y};
    const auto keep = [&](const auto& inside) {
        size_t numKept = 0;
        for (size_t i = 0; i < count; ++i) {
            const Point from = corners[i], to = corners[(i + 1) % count];
            const double a = inside(from), b = inside(to);
            if (a >= 0) kept[numKept++] = from;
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
    return std::abs(doubled) / 2;
}

double Pile::fillings(const Vertex* vertices, size_t count) const {
    double area = 0;
    for (size_t i = 0; i < count; i += 4) area += areaOn(area_, vertices + i);
    return area / (screen_.x * screen_.y);
}
