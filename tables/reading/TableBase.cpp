#include "tables/reading/TableBase.h"

// Far more than any has. A row takes up to two hundred times as much memory as an element without columns, and some
// tables and windows compare each row with all others.
constexpr size_t mostRows = 20'000;

void TableBase::Load(std::string xml) {
    if (CountElements(xml) > mostRows) throw std::invalid_argument("too many rows");
    _xml = std::move(xml);
    LoadXml(_xml);
    CalcData();
}
