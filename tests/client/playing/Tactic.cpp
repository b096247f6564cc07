#include "Tactic.h"

#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectTower.h"
#include "protocol/owned/Character.h"

namespace {

constexpr int usualFire = 3, greatFire = 5;
constexpr size_t crowd = 7;  // of his own, with the tower

}  // namespace

std::string Tactic::NextPress(const BattleData& fight) {
    if (_skill == Skill::WhenNear && fight._userTower->GetWaitSkillUseTimeInEnemy() > 0)
        return "TowerSkill/SkillPosition/button";
    if (WantsFire(fight)) return fight.CheckStoneLevelUp(false) ? "" : "StoneLevelUp";

    const size_t slot = ChooseSlot(fight);
    if (!fight.GetSummonList()[slot]->PossibleSummon(false)) return "";
    _turn = slot + 1;
    return fmt::format("Summon/{}/SummonIcon", slot + 1);
}

bool Tactic::WantsFire(const BattleData& fight) const {
    if (_fire == Fire::Never || fight.IsMaxStoneLevel()) return false;
    if (_fire == Fire::First) return fight._stoneLevel < greatFire;
    const size_t own = fight._userList.size();
    if (own >= crowd) return true;
    return fight._stoneLevel < usualFire && own >= std::max<size_t>(fight._enemyList.size(), 2);
}

size_t Tactic::ChooseSlot(const BattleData& fight) const {
    auto& slots = fight.GetSummonList();
    auto health = [](auto& slot) { return slot->GetCharacter().GetHpBase(); };
    auto price = [](auto& slot) { return slot->GetPrice(); };
    if (_summons == Summons::Cheapest) return std::ranges::min_element(slots, {}, price) - slots.begin();
    if (_summons == Summons::Toughest) return std::ranges::max_element(slots, {}, health) - slots.begin();
    for (size_t ahead = 0; ahead < slots.size(); ++ahead) {
        const size_t slot = (_turn + ahead) % slots.size();
        if (slots[slot]->GetCoolTime() <= 0 && slots[slot]->GetPrice() <= fight._stoneMax) return slot;
    }
    return 0;
}
