#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The MD5 hash of a pack file, which identifies its content.
class PackHash {
public:
    static PackHash Of(std::string_view bytes);
    // Expects 32 hexadecimal digits; returns nullopt for anything else.
    static std::optional<PackHash> Parse(std::string_view text);

    std::string Text() const;

    friend bool operator==(const PackHash& a, const PackHash& b) = default;

private:
    std::array<uint8_t, 16> _bytes{};
};
