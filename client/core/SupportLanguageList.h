#pragma once

#include <string>
#include <vector>

#include "base/text/SupportLanguage.h"
#include "engine/objects/Component.h"

// The languages that a window offers, and the language of the device.
class SupportLanguageList : public Component {
public:
    void Fields(FieldReader& fields) override;

    // Returns the language to start with: the device's language or, if the game doesn't support that, English. In the
    // editor, it is always Korean.
    static SupportLanguage::Language GetCurrentSystemLanguage();
    // Returns the locale, such as "en_US", or the last known one if the device doesn't report any.
    static std::string GetLocale();

    std::vector<SupportLanguage::Language> _supportLanguageList;

private:
    static inline std::string mCurrentDeviceLanguage;
};
