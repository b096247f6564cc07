#include "base/Log.h"

#include <fmt/format.h>

#include <utility>

#include <cstdio>
#include <mutex>

#include "base/LogWatch.h"
#include "base/text/TextFormat.h"

namespace {

std::mutex sinkMutex;
Log::Sink currentSink;
bool isNormalPrinted = true;

const char* Prefix(Log::Level level) {
    switch (level) {
        case Log::Level::Normal: return "";
        case Log::Level::Warning: return "warning: ";
        case Log::Level::Error: return "error: ";
    }
    return "";
}

// Replaces control characters with question marks. A message may contain text from a server, and a terminal would obey
// its control characters, which can even change the clipboard.
void ReplaceControls(std::string& line) {
    for (size_t i = 0; i < line.size(); ++i) {
        const auto code = static_cast<unsigned char>(line[i]);
        const bool isLong = i > 0 && line[i - 1] == '\xc2' && code >= 0x80 && code < 0xa0;  // U+0080 to U+009F
        if (isLong) line[i - 1] = '?';
        if (isLong || code == 0x7f || (code < ' ' && code != '\n' && code != '\t')) line[i] = '?';
    }
}

}  // namespace

void Log::Normal(std::string_view msg) {
    if (_isEnable) Write(Level::Normal, msg);
}

void Log::Format(std::string_view format, std::initializer_list<TextArgument> args) {
    if (_isEnable) Write(Level::Normal, FormatTextList(format, args));
}

void Log::Warning(std::string_view msg) {
    LogWatch::Collect(msg);
    if (_isEnable) Write(Level::Warning, msg);
}

void Log::Error(std::string_view msg) {
    LogWatch::Collect(msg);
    if (_isEnable) Write(Level::Error, msg);
}

void Log::UserDebugTest(std::string_view msg) {
    if (_isUserDebugTest) Write(Level::Error, msg);
}

Log::Sink Log::SetSink(Sink sink) {
    std::lock_guard lock(sinkMutex);
    return std::exchange(currentSink, std::move(sink));
}

void Log::Write(Level level, std::string_view msg) {
    std::lock_guard lock(sinkMutex);
    if (currentSink) return currentSink(level, msg);
    if (level == Level::Normal && !isNormalPrinted) return;
    // A closed terminal or a full disk must not stop the caller, so write errors are ignored.
    auto line = fmt::format("{}{}\n", Prefix(level), msg);
    ReplaceControls(line);
    std::fwrite(line.data(), 1, line.size(), stderr);
}

void PrintOnlyTrouble() {
    std::lock_guard lock(sinkMutex);
    isNormalPrinted = false;
}
