#include "base/Log.h"

TEST(Log, SwitchesStopTheirOwnWritersOnly) {
    std::vector<std::string> lines;
    auto previous = Log::SetSink([&](Log::Level, std::string_view line) { lines.emplace_back(line); });

    Log::LogEnable(false);
    Log::Normal("a");
    Log::Warning("b");
    Log::Error("c");
    Log::UserDebugTest("d");
    Log::_isUserDebugTest = true;
    Log::UserDebugTest("e");
    Log::LogEnable(true);
    Log::_isUserDebugTest = false;
    Log::Normal("f");
    Log::UserDebugTest("g");

    Log::SetSink(previous);
    EXPECT_EQ(lines, (std::vector<std::string>{"e", "f"}));
}
