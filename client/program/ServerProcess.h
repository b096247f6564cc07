#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>
#include <vector>

// The game's own server, a process that runs as long as this stands. It also ends when the game is killed: it watches
// its standard input, and the other end of that pipe is here.
class ServerProcess {
public:
    // Returns when the server can be asked.
    explicit ServerProcess(const std::filesystem::path& program, std::vector<std::string> words = {});
    ~ServerProcess();
    ServerProcess(const ServerProcess&) = delete;
    ServerProcess& operator=(const ServerProcess&) = delete;

    const std::string& Url() const { return _url; }

private:
    void End();

    int _input = -1;
    pid_t _process = 0;
    std::string _url;
};
