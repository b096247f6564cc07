#pragma once

#include "tables/reading/TableBase.h"

struct DesignProhibitedWordsData {
    std::string _value;  // a regular expression

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("value", self._value);
    }
};

// Words that a player's name must not contain.
class DesignProhibitedWords : public RowTable<DesignProhibitedWordsData> {
public:
    bool CheckProhibitedWords(std::string_view check) const;  // true for a forbidden text
};
