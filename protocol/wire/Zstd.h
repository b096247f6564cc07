#pragma once

#include <zstd_errors.h>

#include <optional>
#include <string>
#include <string_view>

namespace Vorlith {

// Compresses and decompresses whole texts. Errors are returned, not thrown.
class Zstd {
public:
    using ErrorCode = ZSTD_ErrorCode;

    struct Result {
        ErrorCode errorCode = ZSTD_error_no_error;
        std::string errorDescription;
        std::optional<std::string> data;  // present only on success
    };

    static constexpr size_t maxContentSize = 8 << 20;  // needed because the size stated in a frame can't be trusted

    static Result Compress(std::string_view src, int compressionLevel);
    // Expects a single frame that states its content size.
    static Result Decompress(std::string_view src, size_t maxSize = maxContentSize);

    // Returns the name of a code, such as "ZSTD_error_GENERIC".
    static std::string ErrorName(ErrorCode code);

    static bool IsError(size_t code);
    static std::string_view GetVersionString();
    static unsigned GetVersionNumber();
    static int GetMaxLevel();
};

}  // namespace Vorlith
