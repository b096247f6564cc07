#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class SceneObject;

// Reads the inputs below one object of a developer's tool.
class TestForm {
public:
    // Thrown where what was typed cannot be used: nothing is done, and the developer is told why.
    struct Mistake {
        std::string text;
    };

    explicit TestForm(SceneObject& inputs) : _inputs(inputs) {}

    const std::string& Text(std::string_view path) const;
    std::optional<int> TryNumber(std::string_view path) const;
    // Where there is something for an empty input, only letters are a mistake.
    int Number(std::string_view path, std::optional<int> whenEmpty = {}) const;
    int64_t LongNumber(std::string_view path, std::optional<int64_t> whenEmpty = {}) const;
    float Fraction(std::string_view path) const;  // 0 for an empty one

    static void Show(const Mistake& mistake);

private:
    SceneObject& _inputs;
};
