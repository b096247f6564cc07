#include "tables/battle/DesignTowerSkill.h"

#include "base/text/TextFormat.h"
#include "tables/TableManager.h"

namespace {

using Level = DesignTowerSkillLevelData;

struct Placeholder {
    std::string_view name;
    Decimal (*value)(const Level&);
    std::string_view format = "";
};

// The placeholders that a description may contain, numbered in this order.
const Placeholder allPlaceholders[] = {
    {"{distance}", [](const Level& level) { return Decimal(level._distance); }},
    {"{range}", [](const Level& level) { return Decimal(level._range); }},
    {"{attack}", [](const Level& level) { return Decimal(level._attack); }},
    {"{knockback}", [](const Level& level) { return Decimal(level._knockback); }},
    {"{stun}", [](const Level& level) { return Decimal(level._stun); }},
    {"{getstone}", [](const Level& level) { return Decimal(level._getStone); }},
    {"{attackCount}", [](const Level& level) { return Decimal(level._attackCount); }},
    {"{barrierValue}", [](const Level& level) { return Decimal(level._barrierValue) * Decimal(100); }, ":F1"},
};

}  // namespace

void DesignTowerSkillData::CalcDescription() {
    _replaceDescription = TableManager::String(_description);
    _needArg.clear();
    for (auto& placeholder : allPlaceholders) {
        auto number = fmt::format("{{{}{}}}", _needArg.size(), placeholder.format);
        if (ReplaceAll(_replaceDescription, placeholder.name, number)) _needArg.push_back(placeholder.name);
    }
}

Row<DesignTowerSkillData> DesignTowerSkill::GetDataType(Data::SkillType type) const {
    auto found = std::ranges::find_if(_data, [&](auto& row) { return row->_type == type; });
    return found != _data.end() ? *found : nullptr;
}

void DesignTowerSkill::RefreshDescription() {
    for (auto& row : _rows) row.CalcDescription();
}

void DesignTowerSkill::CalcRow(Data& row) {
    AddUnique(_dicDataLevel, row._needTowerLevel, &row);
}

Row<DesignTowerSkillLevelData> DesignTowerSkillLevelData::GetDataNextLevel() const {
    return TableManager::Get<DesignTowerSkillLevel>().GetData(_skillType, _level + 1);
}

Decimal DesignTowerSkillLevelData::GetValue(std::string_view valName) const {
    auto placeholder = std::ranges::find(allPlaceholders, valName, &Placeholder::name);
    return placeholder != std::end(allPlaceholders) ? placeholder->value(*this) : Decimal();
}

std::string DesignTowerSkillLevelData::GetDescription() const {
    auto skill = TableManager::Get<DesignTowerSkill>().GetDataType(_skillType);
    if (!skill || skill->_needArg.size() > 3) return {};
    if (skill->_needArg.empty()) return skill->_replaceDescription;

    Decimal values[3];
    std::ranges::transform(skill->_needArg, values, [this](auto& name) { return GetValue(name); });
    return FormatText(skill->_replaceDescription, values[0], values[1], values[2]);
}

MAKE_TABLE(DesignTowerSkill)
MAKE_TABLE(DesignTowerSkillLevel)
