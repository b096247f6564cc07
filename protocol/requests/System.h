#pragma once

#include "protocol/requests/Server.h"
#include "protocol/requests/Version.h"

// Code shared by client and server.
namespace Vorlith {

// Process-wide values. Every request carries the current version.
struct System {
    static inline Version version;
    static inline Server server;
};

}  // namespace Vorlith
