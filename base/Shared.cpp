#include "base/Shared.h"

#include <fmt/format.h>

void ThrowEmptyReference(const char* where) {
    throw std::logic_error(fmt::format("reached through an empty reference: {}", where));
}
