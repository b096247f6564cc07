#pragma once

#include <map>
#include <string>

class HttpServer;

// Serves the files that tell a game where its servers and patches are, and which switches are on. They refer to this
// server by the address that the game has used, because the server may have several, and no client can connect to
// "0.0.0.0".
class Configuration {
public:
    using Values = std::map<std::string, std::string>;

    // This object must exist as long as the server runs.
    void Serve(HttpServer& server) const;

    // Read again for each request, so changes take effect at once.
    Values environment;    // overrides the default switches
    Values packChecksums;  // keyed by pack name
};
