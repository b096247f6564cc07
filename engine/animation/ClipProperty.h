#pragma once

#include <array>
#include <span>
#include <string>

class FieldReader;
class SceneObject;

// What a key of a clip says of one property: up to four numbers, or a text.
struct ClipValue {
    std::array<float, 4> numbers{};
    std::string text;

    friend bool operator==(const ClipValue& a, const ClipValue& b) = default;
};

// Something that a clip can move. It has the name and the form that it has in templates.
struct ClipProperty {
    // How a key's value is laid over what stood there before the clip. What jumps has nothing between two values.
    enum Rule { Added, Multiplied, Replacing, Jumping };

    const char* name;
    Rule rule;
    ClipValue (*parse)(FieldReader& fields, const char* name);
    bool (*read)(const SceneObject& object, ClipValue& value);  // false: the object has no such thing
    void (*write)(SceneObject& object, const ClipValue& value);

    static std::span<const ClipProperty> All();
    ClipValue Lay(const ClipValue& key, const ClipValue& standing) const;
};
