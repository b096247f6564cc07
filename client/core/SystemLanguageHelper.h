#pragma once

#include <string>

struct SystemLanguageHelper {
    // Returns the code of the device's language, such as "en", or an empty string if the device doesn't report any.
    static std::string GetLocale();
};
