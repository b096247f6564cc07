#include "tables/common/DesignCriteria.h"

#include "base/text/TextFormat.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/reading/RowName.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignWorld.h"

namespace {

// The placeholders that a description may contain, numbered in this order.
struct Placeholder {
    std::string_view name;
    std::string_view (*text)(int condition);
};
const Placeholder allPlaceholders[] = {
    {"{item}", RowName<DesignItem>},
    {"{towerskill}", [](int) { return std::string_view(); }},
    {"{grade}", RowName<DesignCharacterGrade>},
    {"{relicgrade}", RowName<DesignRelicItemGrade>},
    {"{fame}", RowName<DesignCharacterFame>},
    {"{attribute}", RowName<DesignCharacterAttribute>},
    {"{type}", RowName<DesignCharacterType>},
    {"{attacktype}", RowName<DesignCharacterAttackType>},
    {"{nation}", RowName<DesignCharacterNation>},
    {"{stone}", RowName<DesignStone>},
    {"{world}", RowName<DesignWorld>},
    {"{character}", RowName<DesignCharacter>},
    {"{gacha}", [](int group) { return TableManager::String(PlayerFacts::Get().GachaName(group)); }},
};

// Returns whether the text contains a placeholder, with or without a format: "{0}", "{0:N0}", "{0,7}".
bool HasPlaceholder(std::string_view text, const std::string& opening) {
    return std::ranges::any_of(std::string_view("}:,"),
                               [&](char next) { return text.find(opening + next) != text.npos; });
}

}  // namespace

std::string DesignCriteriaData::GetDescription(int64_t value, int condition1, int condition2) const {
    std::string text(TableManager::String(_description));
    std::vector<const Placeholder*> placeholders;  // nullptr for placeholders that show a number
    for (auto number : {"{0", "{1"})
        if (HasPlaceholder(text, number)) placeholders.push_back(nullptr);
    for (auto& placeholder : allPlaceholders)
        if (ReplaceAll(text, placeholder.name, fmt::format("{{{}}}", placeholders.size())))
            placeholders.push_back(&placeholder);

    auto argument = [&](size_t index, int condition) {
        return placeholders[index] ? TextArgument(placeholders[index]->text(condition)) : TextArgument(condition);
    };
    switch (placeholders.size()) {
        case 0: return text;
        case 1: return FormatText(text, argument(0, condition1));
        case 2: break;
        default: return {};
    }
    // In goals such as "Raise {character} to level {0}", the number is the value to reach instead of a condition.
    for (auto target : {Character_LevelUp_Target, Character_Enchant_Target, Battle_Summon_Target, Gacha_Buy_Target})
        if (_id == target) return FormatText(text, value, argument(1, condition1));
    return FormatText(text, argument(0, condition1), argument(1, condition2));
}

std::vector<DesignCriteriaData::TYPE> DesignCriteria::GetTypeList() const {
    std::vector<Data::TYPE> types;
    for (auto& row : _data) types.push_back(static_cast<Data::TYPE>(row->_id));
    return types;
}

MAKE_TABLE(DesignCriteria)
