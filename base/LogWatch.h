#pragma once

#include <string>
#include <string_view>
#include <vector>

// Hears every warning and error for as long as it stands, also while the log is switched off. One at a time.
class LogWatch {
public:
    LogWatch();
    ~LogWatch();
    LogWatch(const LogWatch&) = delete;
    LogWatch& operator=(const LogWatch&) = delete;

    std::vector<std::string> Take();  // what it has heard since the last call

    static void Hear(std::string_view text);  // from the log

private:
    std::vector<std::string> _lines;
};

// From now on the standard error stream gets warnings and errors alone.
void PrintOnlyTrouble();
