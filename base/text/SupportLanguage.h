#pragma once

#include "base/EnumNames.h"

// The languages that the game supports. The server receives the number, and the device's options store the name.
struct SupportLanguage {
    NESTED_ENUM(Language, English = 1, French, German, Hindi, Indonesian, Italian, Portuguese, Russian, Spanish, Thai,
                Turkish, Vietnamese, Korean, Chinese, Chinese_Simple, Japanese, Unknown);
};
