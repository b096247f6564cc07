#include "rules/ContentFunction.h"

#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

template <class Column>
bool Is(const Character* character, Column DesignCharacterData::* column, int id) {
    return character && static_cast<int>((*character->GetDesignCharacter()).*column) == id;
}

bool Is(Row<DesignStageData> stage, int DesignStageData::* column, int id) {
    return stage && (*stage).*column == id;
}

// Returns the stage's own factor minus 1, so that it can be added to the other modifiers.
Decimal StagePart(ContentFunction::Type type, Row<DesignStageData> stage) {
    using enum DesignContentsFunctionData::FunctionType;
    if (!stage) return Decimal();
    switch (type) {
        case stone_getValue: return Decimal(stage->_getStoneVariable) - Decimal(1);
        case summon_price: return Decimal(stage->_summonPriceVariable) - Decimal(1);
        case summon_time: return Decimal(stage->_summonCooltimeVariable) - Decimal(1);
        default: return Decimal();
    }
}

}  // namespace

ContentFunction::Total& ContentFunction::Total::operator+=(const Total& other) {
    sum += other.sum;
    multiply += other.multiply;
    return *this;
}

bool ContentFunction::Check(const DesignContentsFunctionData& row, int condition, const Situation& situation) {
    using enum DesignContentsFunctionData::FunctionTargetType;
    auto& [character, compareValue, stage, target] = situation;
    switch (row._functionTargetType) {
        case None: return true;
        case ItemId: return compareValue == condition;
        case StoneId: return Is(stage, &DesignStageData::_useStoneId, condition);
        case StageAttribute: return Is(stage, &DesignStageData::_attribute, condition);
        case Enemy_CharacterFame: return Is(target, &DesignCharacterData::_fame, condition);
        case Enemy_CharacterAttribute: return Is(target, &DesignCharacterData::_attribute, condition);
        case Enemy_CharacterType: return Is(target, &DesignCharacterData::_type, condition);
        case Enemy_CharacterNation: return Is(target, &DesignCharacterData::_nation, condition);
        case Enemy_CharacterAttackType: return Is(target, &DesignCharacterData::_attackType, condition);
        case Enemy_CharacterGroundType: return Is(target, &DesignCharacterData::_groundType, condition);
        case User_CharacterFame: return Is(character, &DesignCharacterData::_fame, condition);
        case User_CharacterAttribute: return Is(character, &DesignCharacterData::_attribute, condition);
        case User_CharacterType: return Is(character, &DesignCharacterData::_type, condition);
        case User_CharacterNation: return Is(character, &DesignCharacterData::_nation, condition);
        case User_CharacterAttackType: return Is(character, &DesignCharacterData::_attackType, condition);
        case User_CharacterGroundType: return Is(character, &DesignCharacterData::_groundType, condition);
    }
    return false;
}

ContentFunction::Total ContentFunction::GetTotal(const Functions& functions, Type type, const Situation& situation) {
    using enum DesignContentsFunctionData::FormatType;
    Total total;
    if (functions.empty()) return total;
    auto& table = TableManager::Get<DesignContentsFunction>();
    for (auto& function : functions) {
        auto row = table.GetData(function._designId);
        if (!row || row->_functionType != type || !Check(*row, function._condition, situation)) continue;
        if (row->_formatType == Sum) total.sum += Decimal(function._value);
        if (row->_formatType == Multiply) total.multiply += Decimal(function._value);
    }
    return total;
}

Decimal ContentFunction::GetValue(Total total, Type type, const Decimal& baseValue, const Situation& situation) {
    total.multiply += StagePart(type, situation.stage);
    return total.Apply(baseValue);
}
