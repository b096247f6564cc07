#include "client/stages/entry/StageEntry.h"

#include "base/text/TextFormat.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "rules/Sweeps.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/reading/RowName.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

using Condition = DesignStageData::Condition;
using TryCondition = DesignStageData::TryCondition;
using ClearLimit = DesignWorldData::ClearLimit;

enum Words {
    clearWorldFirst = 46021,
    teamLevelOf = 46022,
    towerLevelOf = 46023,
    noRelic = 46093,
    relicIsAtTop = 46094,
    noSpecialReward = 46095,
    noRandomReward = 46098,
    firstStartCondition = 50151  // the texts of the other conditions follow in order
};

int64_t Held(const DesignStageData& row) {
    return Global::Instance()._inventory.GetCount(row._needItemType);
}

int TeamLevel() {
    return Global::Instance()._User.TeamLevel();
}

int TowerLevel() {
    return Global::Instance()._towerManager._tower._level;
}

bool Breaks(const DesignCharacterData& member, Condition condition, int value) {
    switch (condition) {
        case Condition::Fame: return member._fame != value;
        case Condition::FameBan: return member._fame == value;
        case Condition::Attribute: return member._attribute != value;
        case Condition::AttributeBan: return member._attribute == value;
        case Condition::Nation: return member._nation != value;
        case Condition::NationBan: return member._nation == value;
        default: return false;
    }
}

}  // namespace

EventBuffManager::Groups StageEntry::HotTimes() {
    using enum EventBuff::type;
    return EventBuffManager::Instance().GetClientBuffGroupList({relic_reward_ratio_up, exp_reward_up, random_reward_up,
                                                                specific_reward_up, battle_ap_amount_down,
                                                                battle_stone_amount_up});
}

StageEntryCost StageEntry::Cost(const DesignStageData& designStage, const EventBuffManager::Groups& groups) {
    return StageManager::Instance().GetEntryCost(designStage, groups,
                                                 PartyManager::Instance().GetCurrentPartyBattleCharacter());
}

bool StageEntry::CanPay(const DesignStageData& designStage, int64_t cost) {
    return cost < 1 || Held(designStage) >= cost;
}

bool StageEntry::HasRunsLeft(const DesignStageData& designStage, int64_t cost) {
    return StageManager::Instance().GetPlayCount(designStage._worldId, designStage.Number(), cost) > 0;
}

bool StageEntry::CheckTryCondition(const DesignStageData& designStage) {
    return !StageManager::Instance().MeetsTryCondition(designStage, TeamLevel(), TowerLevel());
}

std::string StageEntry::TryConditionDesc(const DesignStageData& designStage) {
    const int value = designStage._tryConditionValue;
    switch (designStage._tryCondition) {
        case TryCondition::WorldId:
            return FormatText(TableManager::String(clearWorldFirst), value, RowName<DesignWorld>(value));
        case TryCondition::TeamLevel: return FormatText(TableManager::String(teamLevelOf), TeamLevel(), value);
        case TryCondition::TowerLevel: return FormatText(TableManager::String(towerLevelOf), TowerLevel(), value);
        default: return {};
    }
}

bool StageEntry::CheckStartCondition(const DesignStageData& designStage) {
    return std::ranges::any_of(PartyManager::Instance().GetCurrentPartyBattleCharacter(), [&](auto& member) {
        return Breaks(*member->GetDesignCharacter(), designStage._startCondition, designStage._startConditionValue);
    });
}

std::string StageEntry::StartConditionDesc(const DesignStageData& designStage) {
    const Condition condition = designStage._startCondition;
    if (condition < Condition::Fame || condition > Condition::NationBan) return {};
    const int value = designStage._startConditionValue;
    const std::string_view name = condition <= Condition::FameBan        ? RowName<DesignCharacterFame>(value)
                                  : condition <= Condition::AttributeBan ? RowName<DesignCharacterAttribute>(value)
                                                                         : RowName<DesignCharacterNation>(value);
    return FormatText(TableManager::String(firstStartCondition + static_cast<int>(condition) - 1), name);
}

int StageEntry::WhyItemIsUseless(const DesignItemData& item, const DesignStageData& designStage) {
    using Use = DesignItemData::UseFunctionType;
    if (item._useFunctionType == Use::RandomItemReward_Up) return designStage.IsReward() ? 0 : noRandomReward;
    if (item._useFunctionType == Use::SpecialItemReward_Up) return designStage.IsSpecificReward() ? 0 : noSpecialReward;
    if (item._useFunctionType != Use::RelicItemGrade_Up) return 0;
    if (!designStage.IsRelicReward()) return noRelic;
    const int top = TableManager::Get<DesignRelicItem>().GetData(designStage._rewardRelicItem)->GetMaxGrade();
    const int grade = StageManager::Instance().GetRelicGrade(designStage);
    if (grade >= top) return relicIsAtTop;
    // The item raises the grade that is won, so it is useless if only the top grade is left to win.
    return grade == top - 1 ? noRelic : 0;
}

bool StageEntry::IsSweepOffered(const DesignStageData& designStage) {
    return Sweeps::IsOffered(designStage, StageManager::Instance().GetStage(designStage));
}

int StageEntry::SweepsLeftToday(const DesignStageData& designStage) {
    return Sweeps::LeftToday(designStage, StageManager::Instance().GetStage(designStage), Util::GetCurrentTime());
}

// A player who can't pay for a run is still offered one, so that pressing the button tells them what is missing.
int StageEntry::MaxSweeps(const DesignStageData& designStage, int64_t cost) {
    int64_t runs = cost < 1 ? 0 : std::max<int64_t>(1, Held(designStage) / cost);
    if (designStage.GetDesignWorld()->_clearLimit != ClearLimit::None) {
        const int64_t allowed = StageManager::Instance().GetPlayCount(designStage._worldId, designStage.Number(), cost);
        runs = std::max<int64_t>(1, std::min(runs, allowed));
    }
    return static_cast<int>(std::min<int64_t>({runs, SweepsLeftToday(designStage), Sweeps::maxRuns}));
}
