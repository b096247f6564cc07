#pragma once

#include <fmt/format.h>

#include <stdexcept>

// Why a step could not be done.
class StepsFailure : public std::runtime_error {
public:
    template <class... Args>
    explicit StepsFailure(fmt::format_string<Args...> text, Args&&... args)
        : std::runtime_error(fmt::format(text, std::forward<Args>(args)...)) {}
};
