#include "base/TextCode.h"

#include <openssl/sha.h>

std::string Util::sha256_hash(std::string_view value) {
    std::array<unsigned char, SHA256_DIGEST_LENGTH> digest;
    SHA256(reinterpret_cast<const unsigned char*>(value.data()), value.size(), digest.data());
    std::string text;
    for (auto byte : digest) fmt::format_to(std::back_inserter(text), "{:02x}", byte);
    return text;
}

std::string Util::EscapeURL(std::string_view str) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
    std::string text;
    for (char c : str) {
        if (plain.find(c) != plain.npos)
            text += c;
        else
            fmt::format_to(std::back_inserter(text), "%{:02X}", static_cast<unsigned char>(c));
    }
    return text;
}
