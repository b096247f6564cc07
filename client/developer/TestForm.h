#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class SceneObject;

// Reads the inputs of a developer tool, all of which are descendants of one object.
class TestForm {
public:
    // Thrown if an input can't be used. Nothing is done then, and the developer is told why.
    struct Mistake {
        std::string text;
    };

    explicit TestForm(SceneObject& inputs) : _inputs(inputs) {}

    const std::string& Text(std::string_view path) const;
    std::optional<int> TryNumber(std::string_view path) const;
    // Throws a Mistake if the text isn't a number. An empty input returns whenEmpty, if there is one.
    int Number(std::string_view path, std::optional<int> whenEmpty = {}) const;
    int64_t LongNumber(std::string_view path, std::optional<int64_t> whenEmpty = {}) const;
    float Fraction(std::string_view path) const;  // 0 if empty

    static void Show(const Mistake& mistake);

private:
    SceneObject& _inputs;
};
