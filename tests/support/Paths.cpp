#include "support/Paths.h"

// Only this file is compiled with these folders as definitions. All others compile the same in every checkout, so
// ccache can share them.

std::filesystem::path SourcePath(const std::filesystem::path& below) {
    return SOURCE_DIR / below;
}

std::filesystem::path BuildPath(const std::filesystem::path& below) {
    return BINARY_DIR / below;
}
