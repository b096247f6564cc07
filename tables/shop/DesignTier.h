#pragma once

#include "tables/common/LanguageTexts.h"
#include "tables/reading/TableBase.h"

struct DesignTierData : LanguageTexts {
    int _id = 0;

    std::string_view GetPriceValue() const;  // in the language that the device had first

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        LanguageTexts::Fields(self, f);
    }
};

// How the prices of the store are written.
class DesignTier : public Table<DesignTierData> {
public:
    // Empty when there is no such price.
    std::string_view GetPrice(int id) const;
    std::string_view GetPriceKorean(int id) const;
};
