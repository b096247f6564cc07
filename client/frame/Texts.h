#pragma once

#include <string>

// Texts by their number. They show the number itself as long as there are no tables of texts.
namespace Texts {

inline std::string String(int id) {
    return "#" + std::to_string(id);
}
inline std::string CommonString(int id) {
    return String(id);
}

}  // namespace Texts
