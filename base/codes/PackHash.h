#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// What a pack contains, in 128 bits: the MD5 of its file.
class PackHash {
public:
    static PackHash Of(std::string_view bytes);
    // From 32 hexadecimal digits.
    static std::optional<PackHash> Parse(std::string_view text);

    std::string Text() const;

    friend bool operator==(const PackHash& a, const PackHash& b) = default;

private:
    std::array<uint8_t, 16> _bytes{};
};
