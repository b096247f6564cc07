#pragma once

#include <istream>
#include <string>
#include <string_view>

#include "protocol/wire/Json.h"
#include "protocol/wire/Zstd.h"

namespace Vorlith {

// Frames the bodies that travel between client and server: one byte that says whether the text is compressed, then the
// JSON text, compressed and encrypted.
class MessageHelper {
public:
    struct Message {
        bool enableCompression;
        Json data;  // always an object
    };

    static constexpr size_t HeaderSize = 1;

    static std::string MakeMessage(std::string_view message, bool enableCompression, bool enableEncryption);
    // Throws when the body is damaged, forged, made with another key, or exceeds a limit once it is unpacked.
    static Message GetMessage(std::string_view messageBytes, bool enableEncrypt, size_t maxSize = Zstd::maxContentSize,
                              size_t mostValues = SIZE_MAX);
    static Message GetMessage(std::istream& stream, bool enableEncrypt);
};

}  // namespace Vorlith
