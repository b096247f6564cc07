#include "client/cards/NameSortKey.h"

#include <unicode/coll.h>
#include <unicode/sortkey.h>

#include <memory>

std::string NameSortKey(std::string_view name) {
    UErrorCode status = U_ZERO_ERROR;
    static const std::unique_ptr<const icu::Collator> collator(
        icu::Collator::createInstance(icu::Locale::getRoot(), status));
    if (!collator) return std::string(name);
    icu::CollationKey key;
    collator->getCollationKey(icu::UnicodeString::fromUTF8(name), key, status);
    int length = 0;
    const uint8_t* bytes = key.getByteArray(length);
    return {bytes, bytes + length};
}
