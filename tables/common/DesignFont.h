#pragma once

#include "tables/reading/TableBase.h"

struct DesignFontData {
    std::string language;      // the name of a SupportLanguage::Language
    std::string templateName;  // in "Font/"

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("language", self.language);
        f("prefabName", self.templateName);
    }
};

// The font of the labels in each language.
class DesignFont : public Table<DesignFontData, &DesignFontData::language> {};
