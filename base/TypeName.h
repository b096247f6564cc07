#pragma once

#include <string_view>

// Returns the name of a class without its namespace, at compile time: TypeName<PopupManager>() is "PopupManager".
template <class T>
constexpr std::string_view TypeName() {
    std::string_view text = __PRETTY_FUNCTION__;  // "... [with T = PopupManager; ...]"
    text.remove_prefix(text.find("T = ") + 4);
    text = text.substr(0, text.find_first_of(";]"));
    size_t scope = text.rfind("::");
    return scope == text.npos ? text : text.substr(scope + 2);
}
