#pragma once

// Red, green, blue and alpha from 0 to 1; the colour channels are not premultiplied.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color Hex(unsigned rgb, float alpha = 1) {
        return {((rgb >> 16) & 255) / 255.0f, ((rgb >> 8) & 255) / 255.0f, (rgb & 255) / 255.0f, alpha};
    }
    friend Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    friend bool operator==(const Color& a, const Color& b) = default;
};

namespace Util {

// The components range from 0 to 255.
constexpr Color GetColor(float r, float g, float b, float a = 255) {
    return {r / 255, g / 255, b / 255, a / 255};
}
constexpr float GetAlpha(float a) {
    return a / 255;
}

}  // namespace Util
