#include "protocol/wire/Zstd.h"

#include <map>

#include <zstd.h>

namespace Vorlith {

namespace {

Zstd::Result Failure(size_t code) {
    return {.errorCode = ZSTD_getErrorCode(code), .errorDescription = ZSTD_getErrorName(code), .data = {}};
}

Zstd::Result Refusal(std::string_view description) {
    return {.errorCode = ZSTD_error_GENERIC, .errorDescription = std::string(description), .data = {}};
}

Zstd::Result Success(std::string data, size_t size) {
    data.resize(size);
    return {.errorCode = ZSTD_error_no_error, .errorDescription = {}, .data = std::move(data)};
}

}  // namespace

Zstd::Result Zstd::Compress(std::string_view src, int compressionLevel) {
    std::string data(ZSTD_compressBound(src.size()), '\0');
    const size_t size = ZSTD_compress(data.data(), data.size(), src.data(), src.size(), compressionLevel);
    return IsError(size) ? Failure(size) : Success(std::move(data), size);
}

Zstd::Result Zstd::Decompress(std::string_view src, size_t maxSize) {
    const unsigned long long contentSize = ZSTD_getFrameContentSize(src.data(), src.size());
    if (contentSize == ZSTD_CONTENTSIZE_UNKNOWN || contentSize == ZSTD_CONTENTSIZE_ERROR) {
        return Refusal("Unknown error: The content size unknown or error");
    }
    if (contentSize == 0) return Refusal("The frame is valid but empty.");
    if (contentSize > maxSize) return Refusal("The frame is too large.");

    std::string data(contentSize, '\0');
    const size_t size = ZSTD_decompress(data.data(), data.size(), src.data(), src.size());
    return IsError(size) ? Failure(size) : Success(std::move(data), size);
}

std::string Zstd::ErrorName(ErrorCode code) {
#define NAMED(code) std::pair(code, #code)
    static const std::map<int, std::string_view> names = {
        NAMED(ZSTD_error_no_error),
        NAMED(ZSTD_error_GENERIC),
        NAMED(ZSTD_error_prefix_unknown),
        NAMED(ZSTD_error_version_unsupported),
        NAMED(ZSTD_error_frameParameter_unsupported),
        NAMED(ZSTD_error_frameParameter_windowTooLarge),
        NAMED(ZSTD_error_corruption_detected),
        NAMED(ZSTD_error_checksum_wrong),
        NAMED(ZSTD_error_dictionary_corrupted),
        NAMED(ZSTD_error_dictionary_wrong),
        NAMED(ZSTD_error_parameter_unsupported),
        NAMED(ZSTD_error_parameter_outOfBound),
        NAMED(ZSTD_error_memory_allocation),
        NAMED(ZSTD_error_dstSize_tooSmall),
        NAMED(ZSTD_error_srcSize_wrong),
    };
#undef NAMED
    auto name = names.find(code);
    return name == names.end() ? std::to_string(code) : std::string(name->second);
}

bool Zstd::IsError(size_t code) {
    return ZSTD_isError(code);
}
std::string_view Zstd::GetVersionString() {
    return ZSTD_versionString();
}
unsigned Zstd::GetVersionNumber() {
    return ZSTD_versionNumber();
}
int Zstd::GetMaxLevel() {
    return ZSTD_maxCLevel();
}

}  // namespace Vorlith
