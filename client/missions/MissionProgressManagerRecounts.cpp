#include <algorithm>

#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelic.h"

namespace {

using enum DesignCriteriaData::TYPE;

int TeamLevel() {
    return Global::Instance()._User.TeamLevel();
}

// A level below -1 marks an entry for a character's pieces. Its _designId is the id of the pieces' item.
Row<DesignCharacterData> CharacterOf(const Character& character) {
    if (character._level >= -1) return character.GetDesignCharacter();
    auto piece = TableManager::Get<DesignItem>().GetData(character._designId);
    return piece ? TableManager::Get<DesignCharacter>().GetData(piece->_useFunctionValue) : nullptr;
}

}  // namespace

std::vector<CriteriaData> MissionProgressManager::GetCriteriaDataList(int criteriaType) const {
    auto& lists = MissionListManager::Instance();
    std::vector<CriteriaData> goals;
    for (auto row : lists.GetMissionListFromCriteria(criteriaType)) goals.push_back(row->_criteriaData);
    for (auto row : lists.GetAchievementFromCriteria(criteriaType)) goals.push_back(row->_criteriaData);
    return goals;
}

void MissionProgressManager::CheckHoldings() {
    UpdateMissionFixProgress(Lv, false);
    CheckCharacterMission();
    CheckUpUpgradeMissionList();
    CheckClearStageMissionList();
    CheckTowerMission();
}

void MissionProgressManager::CheckTowerMission() {
    const int level = Global::Instance()._towerManager._tower._level;
    if (level <= 0) return;
    AddFixMissionProgress(Central_Lv, level);
    AddFixMissionProgress(Central_Skill_Active_Count,
                          std::ranges::count_if(TableManager::Get<DesignTowerSkill>()._data,
                                                [&](auto& row) { return row->_needTowerLevel <= level; }));
}

void MissionProgressManager::UpdateMissionFixProgressList(const std::vector<int>& criteriaTypeList,
                                                          bool isQuickUpdate) {
    for (int type : criteriaTypeList) UpdateMissionFixProgress(type, false);
    if (isQuickUpdate) SendSoon();
}

void MissionProgressManager::UpdateMissionFixProgress(int criteriaType, bool isForce) {
    if (criteriaType == Lv) AddFixMissionProgress(Lv, TeamLevel());
    if (isForce) SendSoon();
}

void MissionProgressManager::CheckCharacterMission() {
    for (int type = Have_Character_Count; type <= Have_Character_Count_Grade; ++type) CheckCharacterMission(type);
}

void MissionProgressManager::CheckCharacterMission(int type) {
    const bool isOwned = type >= Have_Character_Count && type <= Have_Character_Count_Grade;
    if (!isOwned) return;
    auto& characters = Global::Instance()._inventory._char;
    for (auto& goal : GetCriteriaDataList(type)) {
        const int condition = goal._condition1();
        const int64_t count =
            type == Have_Character_Count
                ? std::ssize(characters.GetList())
                : characters.GetCount(CharInven::ConditionType(type - Have_Character_Count_Attribute), condition);
        AddFixMissionProgress(type, count, condition);
    }
}

void MissionProgressManager::CountReceivedCharacters(const std::vector<Shared<Character>>& characters) {
    if (characters.empty()) return;
    AddMissionProgress(Get_Character_Count, std::ssize(characters));
    for (int trait : {Get_Character_Count_Attribute, Get_Character_Count_Nation, Get_Character_Count_Fame})
        CheckCharacterMissionList(trait, characters);
    for (auto& character : characters) AddMissionProgress(Character_Get_Target, 1, character->_designId);
}

void MissionProgressManager::CheckCharacterMissionList(int type, const std::vector<Shared<Character>>& chars) {
    const bool isReceived = type >= Get_Character_Count_Attribute && type <= Get_Character_Count_Fame;
    if (!isReceived) return;
    constexpr int DesignCharacterData::* traits[] = {&DesignCharacterData::_attribute, &DesignCharacterData::_nation,
                                                     &DesignCharacterData::_fame};
    for (auto& character : chars)
        if (auto row = CharacterOf(*character))
            AddMissionProgress(type, 1, (*row).*traits[type - Get_Character_Count_Attribute]);
}

void MissionProgressManager::CheckUpUpgradeMissionList() {
    int highest = 0;
    for (auto& [designId, upgrade] : Global::Instance()._upgrades) highest = std::max(highest, upgrade._level);
    AddFixMissionProgress(Upgrade_Lv, highest);
    for (int type = Upgrade_Lv_Count_1; type <= Upgrade_LevelUp_Count_Type3; ++type) CheckUpUpgradeMissionList(type);
    for (int type = Upgrade_Active; type <= Upgrade_Active_Type_3; ++type) CheckUpUpgradeActiveMissionList(type);
}

void MissionProgressManager::CheckUpUpgradeMissionList(int type) {
    const bool isOfOneType = Upgrade_LevelUp_Count_Type1 <= type && type <= Upgrade_LevelUp_Count_Type3;
    if (!isOfOneType && type != Upgrade_Lv_Count_1) return;
    for (auto& goal : GetCriteriaDataList(type)) {
        const auto count = std::ranges::count_if(Global::Instance()._upgrades, [&](auto& upgrade) {
            auto row = TableManager::Get<DesignUpgrade>().GetData(upgrade.first);
            return upgrade.second._level >= goal._condition1() &&
                   (!isOfOneType || (row && static_cast<int>(row->_type) == goal._condition2()));
        });
        AddFixMissionProgress(type, count, goal._condition1(), goal._condition2());
    }
}

void MissionProgressManager::CheckUpUpgradeActiveMissionList(int type) {
    const bool isOfOneType = Upgrade_Active_Type_1 <= type && type <= Upgrade_Active_Type_3;
    if (!isOfOneType && type != Upgrade_Active) return;
    for (auto& goal : GetCriteriaDataList(type)) {
        const auto count = std::ranges::count_if(TableManager::Get<DesignUpgrade>()._data, [&](auto row) {
            return row->_needTeamLevel <= TeamLevel() &&
                   (!isOfOneType || static_cast<int>(row->_type) == type - Upgrade_Active_Type_1 + 1);
        });
        AddFixMissionProgress(type, count, goal._condition1(), goal._condition2());
    }
}

void MissionProgressManager::CheckClearStageMissionList() {
    for (auto& [worldId, stages] : StageManager::Instance().GetStageList())
        AddFixMissionProgress(Clear_Stage, std::ssize(stages), worldId);

    int64_t relics = 0;
    for (auto group : TableManager::Get<DesignRelicGroup>()._data)
        if (DesignWorld::IsOpen(group->_worldId))
            for (auto relic : TableManager::Get<DesignRelic>().FindGroup(group->_id))
                if (StageManager::Instance().IsRelicComplete(*relic)) ++relics;
    AddFixMissionProgress(Get_RelicItem_Count, relics);
}
