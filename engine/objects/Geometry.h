#pragma once

#include <algorithm>
#include <cmath>

#include "base/Color.h"

// 2D geometry: y points up, angles are in degrees and counterclockwise.

struct Vec2 {
    float x = 0, y = 0;

    Vec2& operator+=(Vec2 o) { return x += o.x, y += o.y, *this; }
    Vec2& operator-=(Vec2 o) { return x -= o.x, y -= o.y, *this; }
    Vec2& operator*=(float f) { return x *= f, y *= f, *this; }
    float Length() const { return std::sqrt(x * x + y * y); }

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend Vec2 operator*(float f, Vec2 a) { return a * f; }
    friend Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
    friend bool operator==(Vec2 a, Vec2 b) = default;
};

// Usually rotation angles about three axes. Everything is flat, so a rotation about x or y only squeezes or mirrors an
// object.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
    friend bool operator==(Vec3 a, Vec3 b) = default;
};

// An axis-aligned rectangle. A new one is empty and grows with Include.
struct Rect {
    Vec2 min{INFINITY, INFINITY}, max{-INFINITY, -INFINITY};

    static Rect Around(Vec2 center, Vec2 size) { return {center - size / 2, center + size / 2}; }

    bool IsEmpty() const { return min.x > max.x || min.y > max.y; }
    Vec2 Size() const { return IsEmpty() ? Vec2{} : max - min; }
    Vec2 Center() const { return IsEmpty() ? Vec2{} : (min + max) / 2; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    // Also true if the rectangles only touch.
    bool Overlaps(const Rect& o) const {
        return !(min.x > o.max.x || o.min.x > max.x || min.y > o.max.y || o.min.y > max.y);
    }
    void Include(Vec2 p) {
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    void Include(const Rect& o) {
        if (!o.IsEmpty()) Include(o.min), Include(o.max);
    }
    Rect Intersection(const Rect& o) const {
        return {{std::max(min.x, o.min.x), std::max(min.y, o.min.y)},
                {std::min(max.x, o.max.x), std::min(max.y, o.max.y)}};
    }
    friend bool operator==(const Rect& a, const Rect& b) = default;
};

// An affine transform from an object's own coordinates to the surrounding ones, stored as the images of the x axis, the
// y axis and the origin.
struct Affine {
    Vec2 right{1, 0}, up{0, 1}, origin;

    static Affine Compose(Vec2 position, Vec3 angles, Vec2 scale);

    Vec2 Point(Vec2 p) const { return right * p.x + up * p.y + origin; }
    Vec2 Direction(Vec2 d) const { return right * d.x + up * d.y; }
    // If there is no inverse, because a scale is 0, the result maps every point to {0, 0}.
    Affine Inverse() const;
    // Returns the axis-aligned rectangle around the mapped `box`.
    Rect Bounds(const Rect& box) const;

    friend Affine operator*(const Affine& outer, const Affine& inner) {
        return {outer.Direction(inner.right), outer.Direction(inner.up), outer.Point(inner.origin)};
    }
    friend bool operator==(const Affine& a, const Affine& b) = default;
};

inline float Mix(float a, float b, float t) {
    return a + (b - a) * t;
}
inline Vec2 Mix(Vec2 a, Vec2 b, float t) {
    return a + (b - a) * t;
}
inline Vec3 Mix(Vec3 a, Vec3 b, float t) {
    return a + (b - a) * t;
}
inline Color Mix(Color a, Color b, float t) {
    return {Mix(a.r, b.r, t), Mix(a.g, b.g, t), Mix(a.b, b.b, t), Mix(a.a, b.a, t)};
}
