#pragma once

#include "base/EnumNames.h"

// The languages that the game speaks. The number goes to the server and the name into the device's options.
struct SupportLanguage {
    NESTED_ENUM(Language, English = 1, French, German, Hindi, Indonesian, Italian, Portuguese, Russian, Spanish, Thai,
                Turkish, Vietnamese, Korean, Chinese, Chinese_Simple, Japanese, Unknown);
};
