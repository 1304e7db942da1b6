// Points, rectangles and transforms of the plane; y grows downwards, a positive angle turns clockwise.
#pragma once

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdint>

constexpr double PI = 3.14159265358979323846;

/// Sine and cosine at once, exact to eight digits, for the many things that turn every frame.
struct SineAndCosine {
    double sine, cosine;

    explicit SineAndCosine(double phi) {
        // The nearest quarter turn first; what remains is small enough for short series. A number of this size has no
        // room for a fraction, so adding it rounds, and leaves the whole number in the last bits.
        constexpr double ROUNDS = 6'755'399'441'055'744;
        const double shifted = phi * (2 / PI) + ROUNDS;
        const int64_t quarter = std::bit_cast<int64_t>(shifted);
        const double r = phi - (shifted - ROUNDS) * (PI / 2), r2 = r * r, r4 = r2 * r2;
        // Summed in pairs, which the processor computes side by side
        const double s = r * ((1 - r2 * (1. / 6)) + r4 * ((1. / 120 - r2 * (1. / 5'040)) + r4 * (1. / 362'880)));
        const double c =
            (1 - r2 * (1. / 2)) + r4 * ((1. / 24 - r2 * (1. / 720)) + r4 * (1. / 40'320 - r2 * (1. / 3'628'800)));
        const double first = quarter & 1 ? c : s, second = quarter & 1 ? -s : c;
        sine = quarter & 2 ? -first : first;
        cosine = quarter & 2 ? -second : second;
    }
};

struct Point {
    double x = 0, y = 0;

    constexpr Point() = default;
    constexpr Point(double across, double down) : x(across), y(down) {}

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(Point a, double k) { return {a.x * k, a.y * k}; }
    friend bool operator==(Point, Point) = default;
};

struct Rect {
    double left = 0, top = 0, right = 0, bottom = 0;

    static Rect at(double x, double y, double width, double height) { return {x, y, x + width, y + height}; }

    double width() const { return right - left; }
    double height() const { return bottom - top; }
    Point center() const { return {(left + right) / 2, (top + bottom) / 2}; }
    bool isEmpty() const { return right <= left || bottom <= top; }
    bool contains(Point p) const { return p.x >= left && p.x < right && p.y >= top && p.y < bottom; }
    bool meets(const Rect& r) const { return r.left < right && r.right > left && r.top < bottom && r.bottom > top; }
    Rect joined(const Rect& r) const {
        return {std::min(left, r.left), std::min(top, r.top), std::max(right, r.right), std::max(bottom, r.bottom)};
    }
    friend Rect operator+(const Rect& r, Point by) {
        return {r.left + by.x, r.top + by.y, r.right + by.x, r.bottom + by.y};
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

/// x' = a x + c y + tx,  y' = b x + d y + ty
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    /// First `inner`, then this.
    Matrix operator*(const Matrix& inner) const {
        const Point t = (*this)(Point{inner.tx, inner.ty});
        return {a * inner.a + c * inner.b,
                b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,
                b * inner.c + d * inner.d,
                t.x,
                t.y};
    }

    /// The box around the mapped rectangle.
    Rect operator()(const Rect& r) const {
        const Point middle = (*this)(r.center());
        const double dx = (std::abs(a) * r.width() + std::abs(c) * r.height()) / 2;
        const double dy = (std::abs(b) * r.width() + std::abs(d) * r.height()) / 2;
        return {middle.x - dx, middle.y - dy, middle.x + dx, middle.y + dy};
    }

    /// A transform that flattens the plane has no way back: everything then maps to the origin.
    Matrix inverse() const {
        const double det = a * d - b * c;
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
    }
};
