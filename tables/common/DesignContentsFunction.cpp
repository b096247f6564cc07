#include "tables/common/DesignContentsFunction.h"

#include <cmath>

#include "base/text/TextFormat.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignStone.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/reading/RowName.h"
#include "tables/shop/DesignItem.h"

namespace {

using enum DesignContentsFunctionData::FunctionTargetType;

const std::unordered_map<DesignContentsFunctionData::FunctionTargetType, std::string_view (*)(int)> TargetNames{
    {ItemId, RowName<DesignItem>},
    {StoneId, RowName<DesignStone>},
    {StageAttribute, RowName<DesignCharacterAttribute>},
    {Enemy_CharacterFame, RowName<DesignCharacterFame>},
    {Enemy_CharacterAttribute, RowName<DesignCharacterAttribute>},
    {Enemy_CharacterType, RowName<DesignCharacterType>},
    {Enemy_CharacterNation, RowName<DesignCharacterNation>},
    {Enemy_CharacterAttackType, RowName<DesignCharacterAttackType>},
    {Enemy_CharacterGroundType, RowName<DesignCharacterGroundType>},
    {User_CharacterFame, RowName<DesignCharacterFame>},
    {User_CharacterAttribute, RowName<DesignCharacterAttribute>},
    {User_CharacterType, RowName<DesignCharacterType>},
    {User_CharacterNation, RowName<DesignCharacterNation>},
    {User_CharacterAttackType, RowName<DesignCharacterAttackType>},
    {User_CharacterGroundType, RowName<DesignCharacterGroundType>},
};

}  // namespace

std::string DesignContentsFunctionData::GetDescription(int condition, float value) const {
    auto text = TableManager::String(_description);
    auto name = TargetNames.find(_functionTargetType);
    return name != TargetNames.end() ? FormatText(text, std::abs(value), name->second(condition))
                                     : FormatText(text, std::abs(value));
}

void DesignContentsFunction::CalcRepeatedRow(Data& row) {
    Log::Normal(fmt::format("DesignContentsFunction - CalcData duplicate id: {}", row._id));
}

MAKE_TABLE(DesignContentsFunction)
