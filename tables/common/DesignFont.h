#pragma once

#include "tables/reading/TableBase.h"

struct DesignFontData {
    std::string language;      // the name of a SupportLanguage::Language
    std::string templateName;  // one of the names in engine/text/Font.cpp

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("language", self.language);
        f("prefabName", self.templateName);
    }
};

// The font that labels try first in each language. Other fonts supply the characters that it lacks.
class DesignFont : public Table<DesignFontData, &DesignFontData::language> {};
