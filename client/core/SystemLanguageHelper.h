#pragma once

#include <string>

struct SystemLanguageHelper {
    // The code of the device's language, such as "en"; empty when the device does not say.
    static std::string GetLocale();
};
