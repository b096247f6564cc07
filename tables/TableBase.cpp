#include "tables/TableBase.h"

void TableBase::Load(std::string xml) {
    _xml = std::move(xml);
    pugi::xml_document document;
    // Comments are read so that one between the rows is refused.
    auto parsed = document.load_buffer_inplace(_xml.data(), _xml.size(), pugi::parse_default | pugi::parse_comments);
    if (!parsed) throw std::invalid_argument(fmt::format("{} at byte {}", parsed.description(), parsed.offset));
    auto root = document.child("Root");
    if (!root) throw std::invalid_argument("no \"Root\"");
    LoadXml(root);
    CalcData();
}
