#include "base/codes/TextCode.h"

#include <fmt/format.h>

#include <array>
#include <span>

#include <openssl/evp.h>

namespace {

std::string Hash(std::string_view value, const EVP_MD* kind) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned size = 0;
    EVP_Digest(value.data(), value.size(), digest.data(), &size, kind, nullptr);
    std::string text;
    for (auto byte : std::span(digest).first(size)) fmt::format_to(std::back_inserter(text), "{:02x}", byte);
    return text;
}

}  // namespace

std::string Util::md5_hash(std::string_view value) {
    return Hash(value, EVP_md5());
}

std::string Util::sha256_hash(std::string_view value) {
    return Hash(value, EVP_sha256());
}

std::string Util::ToBase64(std::string_view bytes) {
    // EVP_EncodeBlock also writes a terminating zero, which only overwrites the terminator of the string.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                    static_cast<int>(bytes.size()));
    return text;
}

std::string Util::FromBase64(std::string_view text) {
    const size_t end = text.find_last_not_of('=') + 1;
    const size_t padding = text.size() - end;
    std::string bytes(text.size() / 4 * 3, '\0');
    // OpenSSL treats a "=" anywhere as a zero and skips blanks at both ends, so both are rejected here.
    if (text.size() % 4 != 0 || padding > 2 || text.find_first_of("= \t\r\n") < end ||
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size())) < 0) {
        throw std::invalid_argument("Not a Base64 text");
    }
    bytes.resize(bytes.size() - padding);
    return bytes;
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
