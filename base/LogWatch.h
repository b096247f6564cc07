#pragma once

#include <string>
#include <string_view>
#include <vector>

// Collects all warnings and errors while it exists, even if the log is disabled. Only one can exist at a time.
class LogWatch {
public:
    LogWatch();
    ~LogWatch();
    LogWatch(const LogWatch&) = delete;
    LogWatch& operator=(const LogWatch&) = delete;

    std::vector<std::string> Take();  // returns the lines collected since the last call

    static void Collect(std::string_view text);  // called by Log

private:
    std::vector<std::string> _lines;
};

// From now on, only warnings and errors are printed to the standard error stream.
void PrintOnlyTrouble();
