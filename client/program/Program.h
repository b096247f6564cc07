#pragma once

#include <memory>
#include <optional>
#include <string>

#include "client/program/FolderLock.h"
#include "client/program/ProgramOptions.h"
#include "engine/steps/StepsScript.h"

class ServerProcess;

// The running program: it starts what the game stands on, calls frame after frame, and puts everything away.
class Program {
public:
    explicit Program(ProgramOptions options);
    ~Program();

    void Run();  // until the game ends or, by steps, until they do; throws when a step fails
    void Play(std::span<const StepsScript::Line> lines);

    // Where the configuration comes from, such as "http://127.0.0.1:4000".
    static const std::string& ServerUrl() { return _serverUrl; }
    static ServerProcess* OwnServer() { return _ownServer; }  // none on another server

private:
    void EnterFirstScene() const;

    ProgramOptions _options;
    std::optional<FolderLock> _folderLock;  // until the server has ended, too
    std::unique_ptr<ServerProcess> _server;

    static inline std::string _serverUrl;
    static inline ServerProcess* _ownServer = nullptr;
};
