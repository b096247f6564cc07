#include "rules/EventBuffManager.h"

#include "base/Contains.h"
#include "base/time/GameClock.h"
#include "protocol/owned/Character.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr int64_t probe = 32767;  // large enough for even the smallest buff to change it by at least 1

Decimal Sum(const EventBuffGroup& group, EventBuff::type type, const EventBuffUserValue& userValue) {
    Decimal sum;
    for (auto& buff : group._clientBuffList) {
        if (buff._type != type || !buff.CheckCondition(userValue)) continue;
        sum += std::max(buff.GetValue(), Decimal());
    }
    return sum;
}

// Returns the groups that are still active. A window gets its groups when it opens, and may stay open after some of
// them have ended.
EventBuffManager::Groups StillRunning(EventBuffManager::Groups groups) {
    std::erase_if(groups, [now = Util::GetCurrentTime()](auto& group) { return !group->IsActive(now); });
    return groups;
}

EventBuffUserValue In(Row<DesignStageData> stage) {
    return {._worldId = stage->_worldId, ._stageId = stage->_id};
}

}  // namespace

EventBuffManager& EventBuffManager::Instance() {
    static EventBuffManager manager;
    return manager;
}

void EventBuffManager::SetBuffList(Groups list) {
    std::erase(list, nullptr);  // a null entry would make the calculation of any stat throw
    _eventBuffGroupList = std::move(list);
}

EventBuffManager::Groups EventBuffManager::GetClientBuffGroupList(const std::vector<Type>& typeList,
                                                                  bool checkInvisible) const {
    Groups groups;
    const DateTime now = Util::GetCurrentTime();
    for (auto& group : _eventBuffGroupList) {
        if (checkInvisible && group->_isInvisible) continue;
        bool hasType = typeList.empty() || std::ranges::any_of(typeList, [&](Type t) { return group->HasType(t); });
        if (hasType && group->IsActive(now)) groups.push_back(group);
    }
    std::ranges::stable_sort(groups, std::greater(), [](auto& group) { return group->_orderNumber; });
    return groups;
}

bool EventBuffManager::CheckLastGettingTime(double second) {
    const DateTime now = Util::GetCurrentTime();
    if ((now - _getBuffListTime).TotalSeconds() <= second) return false;
    _getBuffListTime = now;
    return true;
}

Decimal EventBuffManager::GetBuffValue(const Groups& groups, Type type, const EventBuffUserValue& userValue,
                                       const Party& party) {
    Decimal sum;
    for (auto& group : groups) {
        auto& characters = group->_characterConditionList;
        if (characters.empty() || (party.empty() && Util::Contains(characters, userValue._characterId)))
            sum += Sum(*group, type, userValue);
        else
            for (auto& member : party) {
                if (!Util::Contains(characters, member->_designId)) continue;
                auto memberValue = userValue;
                memberValue._characterId = member->_designId;
                memberValue._characterLevel = member->_level;
                sum += Sum(*group, type, memberValue);
            }
    }
    return sum;
}

int64_t EventBuffManager::GetValue(const Groups& groups, const Decimal& baseValue, Type type,
                                   const EventBuffUserValue& userValue, const Party& party) {
    auto value = baseValue * GetBuffValue(groups, type, userValue, party);
    return std::max<int64_t>(0, value.Truncate<int64_t>());
}

int64_t EventBuffManager::GetPrice(const Groups& groups, int64_t price, Type type,
                                   const EventBuffUserValue& userValue) {
    return std::max<int64_t>(1, price - GetValue(StillRunning(groups), price, type, userValue));
}

bool EventBuffManager::IsBuff(const Groups& groups, Type type, const EventBuffUserValue& userValue,
                              const Party& party) {
    return GetValue(StillRunning(groups), probe, type, userValue, party) > 0;
}

bool EventBuffManager::IsCharacterBuff(Type type, int characterId, int characterLevel) {
    return IsBuff(Instance().GetClientBuffGroupList({type}), type,
                  {._characterId = characterId, ._characterLevel = characterLevel});
}

int64_t EventBuffManager::GetBattleBuff_ApDown(const Groups& groups, int64_t ap, Row<DesignStageData> stage,
                                               const Party& party) {
    return GetValue(groups, ap, Type::battle_ap_amount_down, In(stage), party);
}

int64_t EventBuffManager::GetBattleBuff_StoneAmountUp(const Groups& groups, const Decimal& stone,
                                                      Row<DesignStageData> stage, const Party& party) {
    return GetValue(groups, stone, Type::battle_stone_amount_up, In(stage), party);
}

int64_t EventBuffManager::GetBattleBuff_ExpUp(const Groups& groups, int64_t exp, Row<DesignStageData> stage,
                                              const Party& party) {
    return GetValue(groups, exp, Type::exp_reward_up, In(stage), party);
}

std::vector<ItemReward> EventBuffManager::GetBattleBuff_RewardUp(const Groups& groups, Type type,
                                                                 const std::vector<ItemReward>& rewards,
                                                                 Row<DesignStageData> stage, const Party& party) {
    std::vector<ItemReward> additions;
    auto userValue = In(stage);
    for (auto& reward : rewards) {
        userValue._itemId = reward._itemId;
        int64_t count = GetValue(groups, reward._count, type, userValue, party);
        if (count > 0) additions.push_back({reward._itemId, count});
    }
    return additions;
}

bool EventBuffManager::IsBattleBuff_RewardUp(const Groups& groups, Type type, Row<DesignStageData> stage,
                                             const Party& party) {
    return GetValue(groups, probe, type, In(stage), party) > 0;
}

std::vector<int> EventBuffManager::GetBattleBuff_RelicRatioUp(const Groups& groups, Row<DesignRelicItemData> relicItem,
                                                              Row<DesignStageData> stage, const Party& party) {
    std::vector<int> additions;
    auto userValue = In(stage);
    for (size_t i = 0; i < relicItem->_seeds.size(); ++i) {
        userValue._relicGrade = i < relicItem->_grades.size() ? relicItem->_grades[i] : 0;
        additions.push_back(
            static_cast<int>(GetValue(groups, relicItem->_seeds[i], Type::relic_reward_ratio_up, userValue, party)));
    }
    return additions;
}
