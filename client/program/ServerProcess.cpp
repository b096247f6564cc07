#include "client/program/ServerProcess.h"

#include <utility>

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <optional>
#include <system_error>

namespace {

struct Pipe {
    Pipe() {
        if (pipe2(ends, O_CLOEXEC) != 0) throw std::system_error(errno, std::generic_category(), "no pipe");
    }
    ~Pipe() {
        for (int end : ends)
            if (end >= 0) close(end);
    }
    int Take(int end) { return std::exchange(ends[end], -1); }

    int ends[2];  // the first end is for reading, the second for writing
};

pid_t Spawn(const std::filesystem::path& program, std::vector<std::string> words, int input, int output, int errors) {
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, input, STDIN_FILENO);
    posix_spawn_file_actions_adddup2(&actions, output, STDOUT_FILENO);
    posix_spawn_file_actions_adddup2(&actions, errors, STDERR_FILENO);
    // The server gets a process group of its own. Ctrl-C in the terminal then only reaches the game, which needs the
    // server until it has ended itself.
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETPGROUP);
    words.insert(words.begin(), program);
    std::vector<char*> arguments;
    for (auto& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t process;
    int error = posix_spawn(&process, program.c_str(), &actions, &attributes, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    posix_spawnattr_destroy(&attributes);
    if (error) throw std::system_error(error, std::generic_category(), program);
    return process;
}

// Returns nullopt at the end of the input.
std::optional<std::string> NextLine(int end) {
    std::string line;
    for (char letter;;) {
        const auto count = read(end, &letter, 1);
        if (count < 0 && errno == EINTR) continue;
        if (count != 1) return line.empty() ? std::nullopt : std::optional(line);
        if (letter == '\n') return line;
        line += letter;
    }
}

}  // namespace

ServerProcess::ServerProcess(const std::filesystem::path& program, std::vector<std::string> words)
    : _program(program), _arguments(std::move(words)) {
    _arguments.push_back("--with-input");
    Start(_arguments);
}

ServerProcess::~ServerProcess() {
    End();
}

void ServerProcess::Kill() {
    if (_process) kill(_process, SIGKILL);
    End();
}

void ServerProcess::Revive() {
    if (_process && waitpid(_process, nullptr, WNOHANG) == 0) return;
    _process = 0;
    End();
    auto words = _arguments;
    words.insert(words.end(), {"--port", _url.substr(_url.rfind(':') + 1)});
    Start(std::move(words));
}

void ServerProcess::Start(std::vector<std::string> words) {
    Pipe input, output, errors;
    _process = Spawn(_program, std::move(words), input.ends[0], output.ends[1], errors.ends[1]);
    _input = input.Take(1);
    close(output.Take(1));
    close(errors.Take(1));
    _listener = std::thread([this, end = errors.Take(0)] { Listen(end); });
    _url = NextLine(output.ends[0]).value_or("");
    if (!_url.empty()) return;
    End();
    throw std::runtime_error("The game's own server could not be started.\n" + _lastErrorLine);
}

void ServerProcess::Listen(int errors) {
    while (const auto line = NextLine(errors)) {
        std::fprintf(stderr, "%s\n", line->c_str());
        if (!line->empty()) _lastErrorLine = *line;
    }
    close(errors);
}

void ServerProcess::End() {
    if (_input >= 0) close(std::exchange(_input, -1));
    if (_process) waitpid(std::exchange(_process, 0), nullptr, 0);
    if (_listener.joinable()) _listener.join();
}
