#include "protocol/progress/EventBuff.h"

#include "base/Contains.h"
#include "tables/PlayerFacts.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

namespace {

using Query = EventBuffUserValue;
using Value = std::optional<int> (*)(const Query&);  // nullopt if the query refers to no such row

template <auto Member>
std::optional<int> Given(const Query& query) {
    return query.*Member;
}

template <class Table, auto Id, auto Column>
std::optional<int> InRow(const Query& query) {
    auto row = TableManager::Get<Table>().GetData(query.*Id);
    if (!row) return std::nullopt;
    return static_cast<int>((*row).*Column);
}

template <auto Column>
constexpr Value ofCharacter = InRow<DesignCharacter, &Query::_characterId, Column>;
template <auto Column>
constexpr Value ofUpgrade = InRow<DesignUpgrade, &Query::_upgradeId, Column>;
template <auto Column>
constexpr Value ofStage = InRow<DesignStage, &Query::_stageId, Column>;

std::optional<int> TeamLevel(const Query& query) {
    return query._teamLevel > 0 ? query._teamLevel : PlayerFacts::Get().TeamLevel();
}

struct Rule {
    EventBuff::condition type;
    bool isRange;
    Value value;
};

constexpr bool range = true, oneOf = false;
using enum EventBuff::condition;

constexpr Rule rules[] = {
    {condition_teamLevel, range, TeamLevel},
    {condition_characterId, oneOf, ofCharacter<&DesignCharacterData::_id>},
    {condition_characterFame, oneOf, ofCharacter<&DesignCharacterData::_fame>},
    {condition_characterAttribute, oneOf, ofCharacter<&DesignCharacterData::_attribute>},
    {condition_characterType, oneOf, ofCharacter<&DesignCharacterData::_type>},
    {condition_characterNation, oneOf, ofCharacter<&DesignCharacterData::_nation>},
    {condition_characterAttackType, oneOf, ofCharacter<&DesignCharacterData::_attackType>},
    {condition_characterSummonCoolTime, range, ofCharacter<&DesignCharacterData::_summonCoolTime>},
    {condition_characterSummonPrice, range, ofCharacter<&DesignCharacterData::_summonPrice>},
    {condition_characterLevel, range, Given<&Query::_characterLevel>},
    {condition_towerLevel, range, Given<&Query::_towerLevel>},
    {condition_skillLevel, range, Given<&Query::_skillLevel>},
    {condition_skillId, oneOf, Given<&Query::_skillId>},
    {condition_upgradeLevel, range, Given<&Query::_upgradeLevel>},
    {condition_upgradeId, oneOf, ofUpgrade<&DesignUpgradeData::_id>},
    {condition_upgradeType, oneOf, ofUpgrade<&DesignUpgradeData::_type>},
    {condition_itemId, oneOf, InRow<DesignItem, &Query::_itemId, &DesignItemData::_id>},
    {condition_worldId, oneOf, InRow<DesignWorld, &Query::_worldId, &DesignWorldData::_id>},
    {condition_stageId, oneOf, ofStage<&DesignStageData::_id>},
    {condition_stageVictoryType, oneOf, ofStage<&DesignStageData::_victoryType>},
    {condition_stageAttribute, oneOf, ofStage<&DesignStageData::_attribute>},
    {condition_stageUseStoneId, oneOf, ofStage<&DesignStageData::_useStoneId>},
    {condition_reilicGrade, oneOf, Given<&Query::_relicGrade>},
};

template <class T>
bool StartsWith(const std::vector<T>& list, const std::vector<T>& start) {
    return list.size() >= start.size() && std::equal(start.begin(), start.end(), list.begin());
}

}  // namespace

bool EventBuff::conditionData::Check(const EventBuffUserValue& userValue) const {
    auto& values = _conditionValueList;
    auto rule = std::ranges::find(rules, _conditionType, &Rule::type);
    if (rule == std::end(rules) || values.empty()) return true;  // nothing to check

    auto value = rule->value(userValue);
    if (!value || (rule->isRange && values.size() != 2)) return false;
    bool isMet = rule->isRange ? values[0] <= *value && *value <= values[1] : Util::Contains(values, *value);
    return isMet == _existsCondition;
}

bool EventBuff::CheckCondition(const EventBuffUserValue& userValue) const {
    if (!userValue._isCondition) return true;
    return std::ranges::all_of(_conditionList, [&](auto& condition) { return condition.Check(userValue); });
}

bool EventBuff::Equals(const EventBuff& other) const {
    return _type == other._type && StartsWith(other._valueList, _valueList) &&
           StartsWith(other._conditionList, _conditionList);
}
