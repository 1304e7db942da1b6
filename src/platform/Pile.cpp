#include "platform/Pile.h"

static constexpr int FRAMES_TO_WATCH = 30;
static constexpr double WORTH_A_CANVAS = .5;                     // screen fillings that it saves
static constexpr double LARGE = 1. / 64, LARGE_HOLE = 1. / 256;  // shares of the screen that are worth a look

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
    leastLarge_ = LARGE * screen.x * screen.y;
    leastHole_ = LARGE_HOLE * screen.x * screen.y;
}

void Pile::beginRun(SDL_Texture* texture) {
    const size_t used = now_.used();
    if (now_.vertices.size() < used + 4) now_.vertices.resize(2 * used + 1024);
    if (now_.runs.empty() || now_.runs.back().texture != texture) now_.runs.push_back({texture, used});
}

void Pile::noteLarge(const Opacity& opacity) {
    large_.push_back({now_.runs.back().texture, now_.used() - 4, &opacity, {}});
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
        sendPieces(canvas_.texture, whole, cut(whole, {}));
    }
    size_t sent = start;
    for (const Large& large : large_) {
        if (!large.left.areAll) continue;
        send(sent, large.first);
        sendPieces(large.texture, &now_.vertices[large.first], large.left);
        sent = large.first + 4;
    }
    send(sent, now_.used());
    if (isBottom) std::swap(now_, before_);
    large_.clear();
    now_.runs.clear();
}

// ---- what is hidden ------------------------------------------------------------------------------------------------

static double areaOf(const Rect& rect) { return rect.width() * rect.height(); }

/// The upright rectangle that fits into what a transform makes of another one. It keeps rows level.
static Rect fitInto(const Matrix& view, const Rect& from) {
    const Point a = view(Point{from.left, from.top}), b = view(Point{from.right, from.top});
    const Point c = view(Point{from.left, from.bottom}), d = view(Point{from.right, from.bottom});
    const auto [top, bottom] = std::minmax(a.y, c.y);
    if (view.a < 0) return {std::max(b.x, d.x), top, std::min(a.x, c.x), bottom};
    return {std::max(a.x, c.x), top, std::min(b.x, d.x), bottom};
}

static Rect common(const Rect& a, const Rect& b) {
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}

/// From a picture's corner, right and down by shares of its sides.
static Matrix viewOf(const Vertex* whole) {
    return {whole[1].x - whole[0].x, 0, whole[3].x - whole[0].x, whole[3].y - whole[0].y, whole[0].x, whole[0].y};
}

void Pile::leaveOutHidden() {
    hidden_.clear();
    pieces_.clear();
    for (auto large = large_.rbegin(); large != large_.rend(); ++large) {
        const Vertex* const whole = &now_.vertices[large->first];
        large->left = cut(whole, large->opacity->clear);
        if (whole->color >> 24 == 255)
            for (const Rect& part : large->opacity->solid) hide(fitInto(viewOf(whole), part));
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

/// Along rows, so that slanted edges never meet the corner of a neighbour.
Pile::Pieces Pile::cut(const Vertex* whole, const std::vector<Rect>& clear) {
    constexpr Rect ALL{0, 0, 1, 1};
    const Matrix view = viewOf(whole);
    const Rect box = view(ALL);
    const double least = leastHole_ / std::abs(view.a * view.d);
    holes_.clear();
    const auto addHole = [&](const Rect& part) {
        const Rect hole = common(part, ALL);
        if (!hole.isEmpty() && areaOf(hole) >= least) holes_.push_back(hole);
    };
    for (const Rect& part : clear) addHole(part);
    for (const Rect& part : hidden_)
        if (part.meets(box)) addHole(fitInto(view.inverse(), part));
    if (holes_.empty()) return {};

    rows_ = {0, 1};
    for (const Rect& hole : holes_) rows_.insert(rows_.end(), {hole.top, hole.bottom});
    std::ranges::sort(rows_);
    std::ranges::sort(holes_, {}, &Rect::left);
    const size_t first = pieces_.size();
    const auto add = [&](const Rect& part) {
        if (part.isEmpty()) return;
        for (const Point share : {Point{part.left, part.top}, Point{part.right, part.top},
                                  Point{part.right, part.bottom}, Point{part.left, part.bottom}}) {
            const Point at = view(share);
            pieces_.push_back({float(at.x), float(at.y), whole->color,
                               float(whole[0].u + (whole[1].u - whole[0].u) * share.x),
                               float(whole[0].v + (whole[3].v - whole[0].v) * share.y)});
        }
    };
    for (size_t i = 1; i < rows_.size(); ++i) {
        const double top = rows_[i - 1], bottom = rows_[i];
        if (top == bottom) continue;
        double x = 0;
        for (const Rect& hole : holes_)
            if (hole.top <= top && hole.bottom >= bottom) {
                add({x, top, hole.left, bottom});
                x = std::max(x, hole.right);
            }
        add({x, top, 1, bottom});
    }
    return {first, pieces_.size(), true};
}

void Pile::sendPieces(SDL_Texture* texture, const Vertex* whole, const Pieces& left) {
    if (left.areAll)
        send(texture, pieces_.data() + left.first, left.end - left.first);
    else
        send(texture, whole, 4);
}

// ---- what is still -------------------------------------------------------------------------------------------------

size_t Pile::countStill() const {
    const auto start = now_.vertices.begin(), end = start + ptrdiff_t(std::min(now_.used(), before_.used()));
    const size_t same = size_t(std::mismatch(start, end, before_.vertices.begin()).first - start) / 4 * 4;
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
