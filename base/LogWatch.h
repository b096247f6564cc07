#pragma once

#include <string>
#include <vector>

#include "base/Log.h"

// Hears every line for as long as it stands, also while the log is switched off. One at a time.
class LogWatch {
public:
    struct Line {
        Log::Level level;
        std::string text;
    };

    LogWatch();
    ~LogWatch();
    LogWatch(const LogWatch&) = delete;
    LogWatch& operator=(const LogWatch&) = delete;

    std::vector<Line> Take();  // what it has heard since the last call

    static void Hear(Log::Level level, std::string_view text);  // what is logged, or meant for the watch alone

private:
    std::vector<Line> _lines;
};

// From now on the standard error stream gets warnings and errors alone.
void PrintOnlyTrouble();
