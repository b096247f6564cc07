#pragma once

#include <map>
#include <string>

class HttpServer;

// The files by which a game learns where its servers and patches are and which switches are on. They name this server
// by the address at which the game has asked for them: it may have several, and "0.0.0.0" leads nobody here.
class Configuration {
public:
    using Values = std::map<std::string, std::string>;

    // This must stand as long as the server runs.
    void Serve(HttpServer& server) const;

    // What the next request gets.
    Values environment;    // goes before the usual switches
    Values packChecksums;  // by name of the pack
};
