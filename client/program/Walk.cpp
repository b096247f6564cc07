#include "client/program/Walk.h"

#include <algorithm>

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <system_error>

#include "base/time/Clock.h"
#include "client/program/Program.h"
#include "engine/device/Preferences.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"

namespace {

using Lines = std::span<const StepsScript::Line>;

const TimeSpan interlude(5 * TimeSpan::ticksPerSecond);  // time that passes between two starts

bool IsCommand(const StepsScript::Line& line, std::string_view word) {
    return StepsLine(line.text).Take(word);
}

// Returns the variable in which one start leaves the time for the next. It lies in memory that the processes share.
std::optional<DateTime>& SharedTime() {
    void* memory =
        mmap(nullptr, sizeof(std::optional<DateTime>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw std::system_error(errno, std::generic_category(), "no memory to share");
    return *new (memory) std::optional<DateTime>;
}

void PlayOneStart(const ProgramOptions& options, Lines lines, bool isKilled, std::optional<DateTime>& time) {
    Program program(options);
    if (time) Clock::Hold(*time + interlude);
    program.Play(lines);
    time = Clock::UtcNow();
    if (!isKilled) return;
    Preferences::Flush();  // what is being saved in the background counts as saved, however slow the disk
    std::fflush(stdout);
    std::_Exit(0);
}

// Reads the options of a line such as "restart --editor --scene Test". Only --editor and --scene can differ between
// starts.
ProgramOptions OptionsAfter(const StepsScript::Line& restart, ProgramOptions options) {
    std::vector<std::string> texts;
    for (StepsLine line(restart.text); !line.IsAtEnd();) texts.push_back(line.Word("an option"));
    std::vector<const char*> words;
    for (auto& text : texts) words.push_back(text.c_str());
    if (words.size() == 1) return options;

    const auto named = ProgramOptions::Read(std::span(words).subspan(1));
    options.isEditor = named.isEditor;
    options.firstScene = named.firstScene;
    return options;
}

int ExitCodeOf(pid_t process) {
    int status = 0;
    while (waitpid(process, &status, 0) < 0 && errno == EINTR) continue;
    if (WIFSIGNALED(status)) throw StepsFailure("the game crashed: {}", strsignal(WTERMSIG(status)));
    return WEXITSTATUS(status);
}

}  // namespace

int PlayWalk(const ProgramOptions& options) {
    const auto lines = StepsScript::Read(options.stepsFile);
    auto& time = SharedTime();
    for (auto begin = lines.begin();;) {
        auto end = std::find_if(begin, lines.end(),
                                [](auto& line) { return IsCommand(line, "restart") || IsCommand(line, "kill"); });
        const bool isLast = end == lines.end();
        const pid_t process = isLast ? 0 : fork();
        if (process < 0) throw std::system_error(errno, std::generic_category(), "no process");
        if (process == 0) {
            PlayOneStart(begin == lines.begin() ? options : OptionsAfter(begin[-1], options), {begin, end},
                         !isLast && IsCommand(*end, "kill"), time);
            return 0;
        }
        if (int code = ExitCodeOf(process)) return code;
        begin = end + 1;
    }
}
