#include "base/Shared.h"

void ThrowEmptyReference(const char* where) {
    throw std::logic_error(fmt::format("reached through an empty reference: {}", where));
}
