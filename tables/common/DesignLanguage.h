#pragma once

#include "tables/common/LanguageTexts.h"
#include "tables/reading/TableBase.h"

struct DesignLanguageData : LanguageTexts {
    int _id = 0;

    std::string_view _value() const;  // in the player's language

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        LanguageTexts::Fields(self, f);
    }
};

// The texts of the game. To read them, use TableManager::String.
class DesignLanguage : public Table<DesignLanguageData> {
public:
    // Return an empty string if there is no such id.
    std::string_view GetString(int id) const;
    std::string_view GetKorean(int id) const;
    bool HasTextsIn(SupportLanguage::Language language) const;
};

// The texts that are needed before everything is loaded. To read them, use TableManager::CommonString.
class DesignCommonLanguage : public DesignLanguage {};
