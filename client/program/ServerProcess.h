#pragma once

#include <sys/types.h>

#include <filesystem>
#include <string>
#include <thread>
#include <vector>

// The game's own server, a process that runs as long as this object exists. It also ends when the game is killed,
// because the server watches its standard input, and this object holds the other end of that pipe.
class ServerProcess {
public:
    // Returns when the server accepts requests. If the server ends instead, throws an error with its last message.
    explicit ServerProcess(const std::filesystem::path& program, std::vector<std::string> words = {});
    ~ServerProcess();
    ServerProcess(const ServerProcess&) = delete;
    ServerProcess& operator=(const ServerProcess&) = delete;

    const std::string& Url() const { return _url; }

    void Kill();    // gives the server no time to save anything
    void Revive();  // restarts a dead server at the same address

private:
    void Start(std::vector<std::string> words);
    void Listen(int errors);
    void End();

    std::filesystem::path _program;
    std::vector<std::string> _arguments;
    int _input = -1;
    pid_t _process = 0;  // 0: it has ended
    std::string _url;
    std::thread _listener;       // passes on the server's error messages
    std::string _lastErrorLine;  // read it only when the listener has ended
};
