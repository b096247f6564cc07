#include "base/codes/PackHash.h"

#include <fmt/format.h>

#include <openssl/evp.h>

#include <charconv>

PackHash PackHash::Of(std::string_view bytes) {
    PackHash hash;
    EVP_Digest(bytes.data(), bytes.size(), hash._bytes.data(), nullptr, EVP_md5(), nullptr);
    return hash;
}

std::optional<PackHash> PackHash::Parse(std::string_view text) {
    PackHash hash;
    if (text.size() != 2 * hash._bytes.size()) return std::nullopt;
    for (size_t i = 0; i < hash._bytes.size(); ++i) {
        auto digits = text.substr(2 * i, 2);
        auto [end, error] = std::from_chars(digits.begin(), digits.end(), hash._bytes[i], 16);
        if (error != std::errc() || end != digits.end()) return std::nullopt;
    }
    return hash;
}

std::string PackHash::Text() const {
    std::string text;
    for (auto byte : _bytes) text += fmt::format("{:02x}", byte);
    return text;
}
