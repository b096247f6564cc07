#include "tables/reading/TableBase.h"

// Far more than any table has. The limit is needed because a row can take two hundred times as much memory as an
// element without columns, and because some tables and windows compare every row with all others.
constexpr size_t maxRows = 20'000;

void TableBase::Load(std::string xml) {
    if (CountElements(xml) > maxRows) throw std::invalid_argument("too many rows");
    _xml = std::move(xml);
    LoadXml(_xml);
    CalcData();
}
