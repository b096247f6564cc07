#pragma once

#include <istream>
#include <string>
#include <string_view>

#include "protocol/wire/Json.h"
#include "protocol/wire/Zstd.h"

namespace Vorlith {

// Packs and unpacks the bodies of requests and responses: one byte that tells whether the text is compressed, followed
// by the JSON text, which can be compressed and encrypted.
class MessageHelper {
public:
    struct Message {
        bool enableCompression;
        Json data;  // always an object
    };

    static constexpr size_t HeaderSize = 1;

    static std::string MakeMessage(std::string_view message, bool enableCompression, bool enableEncryption);
    // Throws if the body is damaged, was encrypted with another key, or exceeds a limit after unpacking.
    static Message GetMessage(std::string_view messageBytes, bool enableEncrypt, size_t maxSize = Zstd::maxContentSize,
                              size_t maxValues = SIZE_MAX);
    static Message GetMessage(std::istream& stream, bool enableEncrypt);
};

}  // namespace Vorlith
