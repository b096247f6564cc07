#pragma once

#include <filesystem>
#include <string>
#include <vector>

// The lines of a text of steps, with those of the files that it includes in their place.
class StepsScript {
public:
    struct Line {
        std::string place;  // "login.steps:12"
        std::string text;
    };
    using Lines = std::vector<Line>;

    // Both throw a StepsFailure for a file that cannot be read.
    static Lines Read(const std::filesystem::path& file);
    static Lines Parse(const std::string& text, const std::filesystem::path& name);
};
