#include <gtest/gtest.h>

#include <vector>
#include "base/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include "base/text/TextFormat.h"

TEST(Log, EachSwitchSilencesOnlyItsOwnLines) {
    std::vector<std::string> lines;
    auto previous = Log::SetSink([&](Log::Level, std::string_view line) { lines.emplace_back(line); });

    Log::LogEnable(false);
    Log::Normal("a");
    Log::Format("{0}", {"a"});
    Log::Warning("b");
    Log::Error("c");
    Log::UserDebugTest("d");
    Log::_isUserDebugTest = true;
    Log::UserDebugTest("e");
    Log::LogEnable(true);
    Log::_isUserDebugTest = false;
    Log::Normal("f");
    Log::Format("{0} of {1}", {1, "g"});
    Log::UserDebugTest("h");

    Log::SetSink(previous);
    EXPECT_EQ(lines, (std::vector<std::string>{"e", "f", "1 of g"}));
}

TEST(Log, LoggingToAFullDiskDoesNotThrow) {
    int terminal = dup(STDERR_FILENO), full = open("/dev/full", O_WRONLY);
    dup2(full, STDERR_FILENO);
    EXPECT_NO_THROW(Log::Error("lost"));
    dup2(terminal, STDERR_FILENO);
    close(terminal);
    close(full);
}

TEST(Log, TextFromAServerCannotControlTheTerminal) {
    int terminal = dup(STDERR_FILENO), ends[2];
    ASSERT_EQ(pipe(ends), 0);
    dup2(ends[1], STDERR_FILENO);
    Log::Error("a\x1b]52;c;eA==\x07 \u009b2J\r\x7f\n\t\u00e9");
    dup2(terminal, STDERR_FILENO);
    char printed[100];
    const ssize_t size = read(ends[0], printed, sizeof printed);
    for (int file : {terminal, ends[0], ends[1]}) close(file);
    EXPECT_EQ(std::string_view(printed, size), "error: a?]52;c;eA==? ??2J??\n\t\u00e9\n");
}
