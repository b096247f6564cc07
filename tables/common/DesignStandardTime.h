#pragma once

#include "base/text/SupportLanguage.h"
#include "tables/reading/TableBase.h"

struct DesignStandardTimeData {
    int _id = 0;
    SupportLanguage::Language _language = SupportLanguage::Language::Unknown;
    std::string _strUTCVariables;      // offset from UTC: "0", "+9", "-3:30"
    bool _interstitialFilter = false;  // true: no advertisements between battles

    // Format a time of the game clock, or the period between two times, in the time zone of the language.
    std::string GetTime(DateTime timeUTC9, bool writeUTC) const;
    std::string GetTime(DateTime startTimeUTC9, DateTime endTimeUTC9, bool writeUTC) const;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f.Name("language", self._language);
        f("utc", self._strUTCVariables);
        f.Flag1("interstitialFilter", self._interstitialFilter);
    }

private:
    friend class DesignStandardTime;

    void CalcMinutes();
    std::string Format(DateTime timeUTC9) const;
    std::string Zone(bool writeUTC) const;

    int _addMinutes = 0;
};

// The time zone of each language. If a language has several rows, the first one is used.
class DesignStandardTime : public Table<DesignStandardTimeData, &DesignStandardTimeData::_language> {
public:
    std::vector<SupportLanguage::Language> _interstitialFilters;

    // Return an empty string if the language has no row.
    std::string GetStandardTime(SupportLanguage::Language language, DateTime timeUTC9, bool writeUTC) const;
    std::string GetStandardTime(SupportLanguage::Language language, DateTime startTimeUTC9, DateTime endTimeUTC9,
                                bool writeUTC) const;

protected:
    void CalcRow(Data& row) override;
    void CalcRepeatedRow(Data& row) override;
};
