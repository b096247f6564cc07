#pragma once

#include <filesystem>
#include <string>
#include <vector>

// The lines of a steps script. Each include is replaced by the lines of its file.
class StepsScript {
public:
    struct Line {
        std::string place;  // file and line, such as "login.steps:12"
        std::string text;
    };
    using Lines = std::vector<Line>;

    // Read and Parse throw a StepsFailure if the script or an included file can't be read.
    static Lines Read(const std::filesystem::path& file);
    static Lines Parse(const std::string& text, const std::filesystem::path& name);
};
