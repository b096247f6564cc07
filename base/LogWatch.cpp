#include "base/LogWatch.h"

#include <mutex>
#include <utility>

namespace {

std::mutex watchMutex;
LogWatch* watch = nullptr;

}  // namespace

LogWatch::LogWatch() {
    std::lock_guard lock(watchMutex);
    watch = this;
}

LogWatch::~LogWatch() {
    std::lock_guard lock(watchMutex);
    watch = nullptr;
}

std::vector<std::string> LogWatch::Take() {
    std::lock_guard lock(watchMutex);
    return std::exchange(_lines, {});
}

void LogWatch::Collect(std::string_view text) {
    std::lock_guard lock(watchMutex);
    if (watch) watch->_lines.emplace_back(text);
}
