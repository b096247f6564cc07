#pragma once

#include <map>
#include <string>

class HttpServer;

// The files by which a game learns where its servers and patches are and which switches are on. What stands here is
// what the next request gets.
class Configuration {
public:
    using Values = std::map<std::string, std::string>;

    // For a server that can be reached at this address, such as "http://127.0.0.1:4000".
    explicit Configuration(const std::string& url);

    // It must stand as long as the server runs.
    void Serve(HttpServer& server) const;

    Values environment;
    Values connection;
    Values partialConnection;  // lies beside the patches and goes before the connection
    Values packChecksums;      // by name of the pack
};
