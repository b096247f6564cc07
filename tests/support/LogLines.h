#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "base/Log.h"

// Captures what is logged for as long as the object exists.
class LogLines {
public:
    LogLines() {
        _previous = Log::SetSink([this](Log::Level level, std::string_view line) {
            lines.emplace_back(line);
            if (level != Log::Level::Normal) problems.emplace_back(line);
        });
    }
    ~LogLines() { Log::SetSink(_previous); }
    LogLines(const LogLines&) = delete;
    LogLines& operator=(const LogLines&) = delete;

    auto Count(std::string_view part) const {
        return std::count_if(lines.begin(), lines.end(), [&](auto& line) { return line.find(part) != line.npos; });
    }

    std::vector<std::string> lines;
    std::vector<std::string> problems;  // only the warnings and errors

private:
    Log::Sink _previous;
};
