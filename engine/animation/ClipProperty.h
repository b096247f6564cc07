#pragma once

#include <array>
#include <span>
#include <string>

class FieldReader;
class SceneObject;

// The value of one property in a clip's key: up to four numbers, or a string.
struct ClipValue {
    std::array<float, 4> numbers{};
    std::string text;

    friend bool operator==(const ClipValue& a, const ClipValue& b) = default;
};

// A property that a clip can animate, with the same name and format as in templates.
struct ClipProperty {
    // How a key's value is combined with the value from before the clip. Jumping values aren't blended between keys.
    enum Rule { Added, Multiplied, Replacing, Jumping };

    const char* name;
    Rule rule;
    ClipValue (*parse)(FieldReader& fields, const char* name);
    bool (*read)(const SceneObject& object, ClipValue& value);  // returns false if the object has no such property
    void (*write)(SceneObject& object, const ClipValue& value);

    static std::span<const ClipProperty> All();
    ClipValue Combine(const ClipValue& key, const ClipValue& original) const;
};
