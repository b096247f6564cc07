#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>
#include <thread>
#include <vector>

// The game's own server, a process that runs as long as this stands. It also ends when the game is killed: it watches
// its standard input, and the other end of that pipe is here.
class ServerProcess {
public:
    // Returns when the server can be asked. Throws its last words when it has ended instead.
    explicit ServerProcess(const std::filesystem::path& program, std::vector<std::string> words = {});
    ~ServerProcess();
    ServerProcess(const ServerProcess&) = delete;
    ServerProcess& operator=(const ServerProcess&) = delete;

    const std::string& Url() const { return _url; }

    void Kill();    // with no time to save anything
    void Revive();  // if it has died: again, at the same address

private:
    void Start(std::vector<std::string> words);
    void Listen(int errors);
    void End();

    std::filesystem::path _program;
    std::vector<std::string> _words;
    int _input = -1;
    pid_t _process = 0;  // 0: it has ended
    std::string _url;
    std::thread _listener;   // passes on what it says of its troubles
    std::string _lastWords;  // the latest of that, for when the listener has ended
};
