#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/EnumNames.h"
#include "engine/objects/Geometry.h"

namespace pugi {
class xml_node;
}

// Reads the attributes of a template element into a component's fields:  fields("text", _text);
// A field without an attribute keeps its value. Malformed values are logged, and so are attributes that no component of
// the element has asked for.
class FieldReader {
public:
    FieldReader(const pugi::xml_node& element, std::string_view templatePath);
    ~FieldReader();

    void operator()(const char* name, bool& value);
    void operator()(const char* name, int& value);
    void operator()(const char* name, float& value);
    void operator()(const char* name, std::string& value);
    void operator()(const char* name, Vec2& value);   // "x y", or one number for both
    void operator()(const char* name, Vec3& value);   // "x y z"
    void operator()(const char* name, Rect& value);   // "left bottom right top"
    void operator()(const char* name, Color& value);  // "#rrggbb", "#rrggbbaa" or a colour of the theme, such as "ink"
    // Lists, with spaces between the values.
    void operator()(const char* name, std::vector<float>& values);
    void operator()(const char* name, std::vector<Color>& values);
    void operator()(const char* name, std::vector<std::string>& values);
    template <class Enum>
        requires std::is_enum_v<Enum>
    void operator()(const char* name, Enum& value) {
        const char* text = Text(name);
        if (!text) return;
        // FindEnum also accepts any number, so check that the value has a name.
        if (auto found = FindEnum<Enum>(text); found && !EnumName(*found).empty())
            value = *found;
        else
            LogWrong(name, text);
    }

    // For attributes that aren't plain fields: returns the text, or nullptr if the attribute is missing.
    const char* Text(const char* name);

private:
    void LogWrong(std::string_view name, std::string_view text) const;
    template <size_t Count>
    bool Floats(const char* name, float (&values)[Count]);
    template <class T, class Parse>
    void List(const char* name, std::vector<T>& values, Parse&& parse);

    const pugi::xml_node& _element;
    std::string_view _templatePath;
    std::vector<const char*> _known;
};
