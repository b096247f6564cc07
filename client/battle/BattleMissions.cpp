#include "client/battle/BattleMissions.h"

#include "client/battle/field/BattleCalcData.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "protocol/requests/BattleRecords.h"
#include "tables/common/DesignCriteria.h"
#include "tables/stages/DesignStage.h"

namespace {

using enum DesignCriteriaData::TYPE;

void Count(int criteriaType, int64_t amount, int condition = 0) {
    MissionProgress::Get().AddMissionProgress(criteriaType, amount, condition);
}

void CountItems() {
    auto& items = BattleInfo::Instance()._useItem;
    if (items.empty()) return;
    Count(Use_Special_Item, std::ssize(items));
    for (int itemId : items) Count(Use_Special_Item2, 1, itemId);
}

void CountClear(const DesignStageData& stage, int64_t runs) {
    const int victoryType = static_cast<int>(stage._victoryType);
    Count(Clear_Attribute_Stage, runs, stage._attribute);
    if (stage._victoryType == DesignStageData::VictoryType::Normal) Count(Clear_Normal_Stage, runs, victoryType);
    if (stage.IsTimeDefence()) Count(Clear_TimeDefence_Stage, runs, victoryType);
    if (stage.IsTimeAttack()) Count(Clear_TimeAttack_Stage, runs, victoryType);
    if (stage.HasTarget()) Count(Clear_TargetKill_Stage, runs, victoryType);
    Count(Clear_UseStone_Stage, runs, stage._useStoneId);
    Count(Battle_World_Stage_Clear, runs, stage._worldId);
}

void CountRewards(const std::vector<ItemReward>& rewards, int anyItemCriteria, int oneItemCriteria) {
    if (rewards.empty()) return;
    Count(anyItemCriteria, std::ssize(rewards));
    // Several goals may ask for the same item. One call updates all of them, so each item is counted only once.
    std::set<int> wanted;
    for (auto& goal : MissionProgressManager::Instance().GetCriteriaDataList(oneItemCriteria))
        wanted.insert(goal._condition1());
    for (int itemId : wanted) Count(oneItemCriteria, std::ranges::count(rewards, itemId, &ItemReward::_itemId), itemId);
}

}  // namespace

void BattleMissions::CountReport(const DesignStageData& designStage, const BattleStageAck& ack, int64_t runs) {
    const bool isWin = ack._battleResult == BattleStageReq::Win;
    CountItems();
    Count(Battle_Stage, runs);
    Count(Battle_World_Stage, runs, designStage._worldId);
    if (isWin) CountClear(designStage, runs);
    if (!ack._firstRewards.empty()) Count(Battle_First_Clear_Reward, 1);
    MissionProgressManager::Instance().CheckClearStageMissionList();
    CountRewards(ack._rewardList, Random_Reward_Count, Random_Reward_Count_Type1);
    CountRewards(ack._specificRewardList, Special_Reward_Count, Special_Reward_Count_Type1);
    Count(isWin ? Battle_Win : Battle_Lose, runs);

    if (ack._getExp <= 0 && ack._getEventBuffExp <= 0) return;
    const CUser& user = Global::Instance()._User;
    MissionProgress::Get().AddFixMissionProgress(Exp, user._exp);
    MissionProgress::Get().AddFixMissionProgress(Lv, user.TeamLevel());
    MissionProgress::Get().CheckUpUpgradeMissionList();  // a higher team level unlocks more upgrades
}

void BattleMissions::CountFight(const BattleCalcData& counters) {
    using Type = BattleCalcData::Type;
    for (auto [type, criteria] :
         {std::pair{Type::TowerSkillCount, Use_Central_Skill}, std::pair{Type::SummonCount, Battle_Summon_Count_1},
          std::pair{Type::KillCount, Battle_Kill_Count}})
        Count(criteria, counters.GetValue(type, 0));
    for (auto [type, criteria] : {std::pair{Type::SummonAttributeCount, Battle_Summon_Count_Attribute},
                                  std::pair{Type::SummonNationCount, Battle_Summon_Count_Nation},
                                  std::pair{Type::SummonFameCount, Battle_Summon_Count_Fame},
                                  std::pair{Type::SummonPriceCount, Battle_Summon_Count_Price},
                                  std::pair{Type::SummonTarget, Battle_Summon_Target}})
        for (auto& [key, count] : counters.GetValue(type)) Count(criteria, count, key);
}
