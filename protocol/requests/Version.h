#pragma once

#include <cstdint>

#include "base/Fields.h"

namespace Vorlith {

// The version of the client.
struct Version {
    // If the server's configuration requires a higher version, the client must be updated.
    int32_t CLIENT_FORCED_VERSION = 1;
    uint8_t CLIENT_MAJOR_VERSION = 1;
    uint8_t CLIENT_MIDDLE_VERSION = 21;
    uint8_t CLIENT_MINOR_VERSION = 0;
    uint32_t XML_CRC = 0;  // checksum of the pack with the design tables, set once they are loaded
    uint32_t XML_CRC_ANDROID = 0;
    uint32_t XML_CRC_IOS = 0;

    FIELDS(CLIENT_FORCED_VERSION, CLIENT_MAJOR_VERSION, CLIENT_MIDDLE_VERSION, CLIENT_MINOR_VERSION, XML_CRC,
           XML_CRC_ANDROID, XML_CRC_IOS)
};

}  // namespace Vorlith
