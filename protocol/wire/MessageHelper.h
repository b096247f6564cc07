#pragma once

#include <istream>
#include <string>
#include <string_view>

#include "protocol/wire/Json.h"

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
    // Throws when the body is damaged, forged or made with another key.
    static Message GetMessage(std::string_view messageBytes, bool enableEncrypt);
    static Message GetMessage(std::istream& stream, bool enableEncrypt);
};

}  // namespace Vorlith
