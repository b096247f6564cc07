#pragma once

#include <memory>
#include <optional>
#include <string>

#include "client/program/FolderLock.h"
#include "client/program/ProgramOptions.h"
#include "engine/steps/StepsScript.h"

class ServerProcess;

class Program {
public:
    explicit Program(ProgramOptions options);
    ~Program();

    // Runs until the game ends or, with a steps file, until its last step. Throws if a step fails.
    void Run();
    void Play(std::span<const StepsScript::Line> lines);

    // Where the configuration comes from, such as "http://127.0.0.1:4000".
    static const std::string& ServerUrl() { return _serverUrl; }
    static ServerProcess* OwnServer() { return _ownServer; }  // null if the game uses another server

private:
    void EnterFirstScene() const;

    ProgramOptions _options;
    std::optional<FolderLock> _folderLock;  // before _server, so that the lock is kept until the server has ended
    std::unique_ptr<ServerProcess> _server;

    static inline std::string _serverUrl;
    static inline ServerProcess* _ownServer = nullptr;
};
