#include "tables/common/DesignStandardTime.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "base/text/Trim.h"
#include "tables/TableManager.h"

enum Text { dateFormat = 57519, fromTo = 57520 };

void DesignStandardTimeData::CalcMinutes() {
    auto utc = Trim(_strUTCVariables);
    if (utc == "0") return;
    if (utc.size() <= 1) throw std::invalid_argument(fmt::format("_strUTCVariables.Length <= 1 ( id:{} )", _id));

    auto hours = utc.substr(1);  // without the sign
    size_t colon = hours.find(':');
    _addMinutes = ParseNumber<int16_t>(hours.substr(0, colon)) * 60;
    if (colon != hours.npos) _addMinutes += ParseNumber<int16_t>(hours.substr(colon + 1));
    if (utc.find('-') != utc.npos) _addMinutes = -_addMinutes;
}

std::string DesignStandardTimeData::Format(DateTime timeUTC9) const {
    // "No end" is stored as the latest possible date, so converting it to another time zone could exceed the range.
    int64_t ticks = timeUTC9.Ticks() + (_addMinutes - 9 * 60) * 60 * TimeSpan::ticksPerSecond;
    auto time = DateTime::FromTicks(std::clamp(ticks, DateTime::MinValue.Ticks(), DateTime::MaxValue.Ticks()));
    return time.ToString(TableManager::String(dateFormat));
}

std::string DesignStandardTimeData::Zone(bool writeUTC) const {
    return writeUTC ? fmt::format("(UTC{})", _addMinutes ? _strUTCVariables : "") : "";
}

std::string DesignStandardTimeData::GetTime(DateTime timeUTC9, bool writeUTC) const {
    return Format(timeUTC9) + ' ' + Zone(writeUTC);
}

std::string DesignStandardTimeData::GetTime(DateTime startTimeUTC9, DateTime endTimeUTC9, bool writeUTC) const {
    return FormatText(TableManager::String(fromTo), Format(startTimeUTC9), Format(endTimeUTC9), Zone(writeUTC));
}

std::string DesignStandardTime::GetStandardTime(SupportLanguage::Language language, DateTime timeUTC9,
                                                bool writeUTC) const {
    auto row = GetData(language);
    return row ? row->GetTime(timeUTC9, writeUTC) : "";
}

std::string DesignStandardTime::GetStandardTime(SupportLanguage::Language language, DateTime startTimeUTC9,
                                                DateTime endTimeUTC9, bool writeUTC) const {
    auto row = GetData(language);
    return row ? row->GetTime(startTimeUTC9, endTimeUTC9, writeUTC) : "";
}

void DesignStandardTime::CalcRow(Data& row) {
    CalcRepeatedRow(row);  // every row can set the filter, even a repeated one
    row.CalcMinutes();
}

void DesignStandardTime::CalcRepeatedRow(Data& row) {
    Log::Format("DesignStandardTime.CalcData {0} - 1", {row._id});
    if (!row._interstitialFilter || std::ranges::count(_interstitialFilters, row._language)) return;
    Log::Format("DesignStandardTime.CalcData {0} - 2", {row._id});
    _interstitialFilters.push_back(row._language);
}

MAKE_TABLE(DesignStandardTime)
