#pragma once

#include "tables/common/LanguageTexts.h"
#include "tables/reading/TableBase.h"

struct DesignTierData : LanguageTexts {
    int _id = 0;

    std::string_view GetPriceValue() const;  // in the language first used on this device

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        LanguageTexts::Fields(self, f);
    }
};

// The price labels of the store.
class DesignTier : public Table<DesignTierData> {
public:
    // Return an empty string if there is no such price.
    std::string_view GetPrice(int id) const;
    std::string_view GetPriceKorean(int id) const;
};
