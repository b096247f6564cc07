#include "support/Paths.h"

// The one file that is told these folders: all others compile the same in every checkout, and come from the cache.

std::filesystem::path SourcePath(const std::filesystem::path& below) {
    return SOURCE_DIR / below;
}

std::filesystem::path BuildPath(const std::filesystem::path& below) {
    return BINARY_DIR / below;
}
