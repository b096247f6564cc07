#pragma once

#include "protocol/requests/Server.h"
#include "protocol/requests/Version.h"

// The code that client and server share.
namespace Vorlith {

// What is true for the whole process; every request carries the version as it stands when it is sent.
struct System {
    static inline Version version;
    static inline Server server;
};

}  // namespace Vorlith
