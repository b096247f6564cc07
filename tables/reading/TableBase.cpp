#include "tables/reading/TableBase.h"

void TableBase::Load(std::string xml) {
    _xml = std::move(xml);
    LoadXml(_xml);
    CalcData();
}
