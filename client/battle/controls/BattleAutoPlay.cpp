#include "client/battle/controls/BattleAutoPlay.h"

#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectTower.h"
#include "engine/objects/Time.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignAutoPlaySetting.h"

namespace {

constexpr float decisionInterval = 0.2f;
constexpr int earlyStoneLevel = 5;
constexpr size_t crowd = 10;
constexpr float tornadoDistance = 200;
constexpr float rateNotUsed = 999;

Decimal Ratio(int64_t part, int64_t whole) {
    return whole > 0 ? Decimal(part) / Decimal(whole) : Decimal();
}

}  // namespace

void BattleAutoPlay::Init(BattleData& battleData) {
    _battleData = battleData;
}

void BattleAutoPlay::Update() {
    if (!_isPlay || !_battleData || !_battleData->_isPlay) return;
    _updateTime += Time::Delta();
    if (_updateTime < decisionInterval) return;
    _updateTime = 0;
    auto setting = _battleData->FindAutoPlaySetting();
    if (!setting) return;
    ExcuteTowerSkill(*setting);
    ExcuteSummon(*setting);
}

void BattleAutoPlay::ExcuteTowerSkill(const Setting& setting) {
    BattleObjectTower& tower = *_battleData->_userTower;
    if (tower.GetTowerSkill() && tower.PossibleUseSkill() && IsTowerSkillDue(setting)) tower.UseSkill(false);
}

bool BattleAutoPlay::IsTowerSkillDue(const Setting& setting) const {
    using SkillType = DesignTowerSkillData::SkillType;
    const BattleData& fight = *_battleData;
    const BattleObjectTower& tower = *fight._userTower;
    switch (tower.GetTowerSkill()->_type) {
        case SkillType::Explosion:
            return fight._enemyList.size() > crowd ||
                   fight.SumBattleScore(true, false) < fight.SumBattleScore(false, false);
        case SkillType::Tornado: return tower.CheckEnemyDistance(tornadoDistance);
        case SkillType::Money: return true;
        default:
            return Ratio(fight.SumBattleScore(true, true), tower.FindSkillAreaEnemyBattleScore()) <
                       Decimal(setting._autoSkillUseRateCondition) ||
                   tower.GetWaitSkillUseTimeInEnemy() >= setting._autoTopSkillTimeCondition;
    }
}

void BattleAutoPlay::ExcuteSummon(const Setting& setting) {
    const BattleData& fight = *_battleData;
    auto canSummon = [](auto slot) { return slot->PossibleSummon(false); };
    if (fight._lowSummonPrice > fight._stoneMax) TryStoneLevelUp();
    if (fight._stoneLevel <= earlyStoneLevel && std::ranges::none_of(fight.GetSummonList(), canSummon))
        TryStoneLevelUp();

    switch (setting._state) {
        case Losing: return ShoreUpWeakest();
        case Behind:
            if (!IsExceptionSummon(setting)) return ShoreUpWeakest();
            return Summon(
                Ranked(StatData::Type::DPS, [&](auto slot) { return slot->IsAttackAir() && canSummon(slot); }));
        case Ahead: return UseLead(setting);
        case Attacking:
            if (!IsExceptionSummon(setting)) return Summon(Ranked(StatData::Type::DPS));
            return Summon(Ranked(StatData::Type::DPS, std::mem_fn(&BattleSummon::IsAttackAir)));
    }
}

void BattleAutoPlay::TryStoneLevelUp() {
    if (!_battleData->CheckStoneLevelUp(false)) _battleData->StoneLevelUp();
}

void BattleAutoPlay::ShoreUpWeakest() {
    const int stones = _battleData->WholeStones();
    Summon(Ranked(Ratios().front()._type,
                  [&](auto slot) { return slot->GetCoolTime() <= 0 && slot->GetPrice() >= stones; }));
}

void BattleAutoPlay::UseLead(const Setting& setting) {
    const auto ratios = Ratios();
    if (ratios.front()._value > Decimal(setting._stoneUpgradeRate)) {
        if (!_battleData->IsMaxStoneLevel()) return TryStoneLevelUp();
        if (auto attacking = TableManager::Get<DesignAutoPlaySetting>().GetData(Attacking)) ExcuteSummon(*attacking);
        return;
    }
    if (IsExceptionSummon(setting)) return Summon(Ranked(StatData::Type::DPS, std::mem_fn(&BattleSummon::IsAttackAir)));
    auto smallestLead = std::ranges::find_if(ratios, [](auto& ratio) { return ratio._value > Decimal(1); });
    Summon(Ranked(smallestLead == ratios.end() ? StatData::Type::DPS : smallestLead->_type));
}

bool BattleAutoPlay::IsExceptionSummon(const Setting& setting) const {
    const int64_t flyers = _battleData->SumBattleScoreFromAirEnemy();
    const int64_t antiAir = _battleData->SumBattleScoreFromAirAttackUser();
    if (setting._airMonsterRate >= rateNotUsed && setting._airAttackAvailableAllyRate >= rateNotUsed)
        return antiAir < flyers;
    return Ratio(flyers, _battleData->SumBattleScore(false, false)) >= Decimal(setting._airMonsterRate) &&
           Ratio(antiAir, flyers) < Decimal(setting._airAttackAvailableAllyRate);
}

std::vector<BattleAutoPlay::StatData> BattleAutoPlay::Ratios() const {
    const BattleData& fight = *_battleData;
    std::vector<StatData> ratios{{StatData::Type::DPS, Ratio(fight.SumDPS(true), fight.SumDPS(false))},
                                 {StatData::Type::Defence, Ratio(fight.SumDefence(true), fight.SumDefence(false))},
                                 {StatData::Type::LeftHP, Ratio(fight.SumHP(true), fight.SumHP(false))}};
    std::ranges::stable_sort(ratios, {}, &StatData::_value);
    return ratios;
}

BattleAutoPlay::Slots BattleAutoPlay::Ranked(StatData::Type type) const {
    static constexpr std::array perStone{&BattleSummon::OneStoneDPS, &BattleSummon::OneStoneDefence,
                                         &BattleSummon::OneStoneHP};
    Slots slots;
    for (auto slot : _battleData->GetSummonList()) slots.push_back(slot.Get());
    std::ranges::stable_sort(slots, std::greater{}, perStone[static_cast<size_t>(type)]);
    return slots;
}

template <class IsFirst>
BattleAutoPlay::Slots BattleAutoPlay::Ranked(StatData::Type type, IsFirst isFirst) const {
    Slots slots = Ranked(type);
    std::stable_partition(slots.begin(), slots.end(), isFirst);
    return slots;
}

void BattleAutoPlay::Summon(const Slots& list) {
    for (int index = 0; auto* slot : list) slot->SetAutoPlayInfoSummonIndex(++index);
    for (auto* slot : list) {
        const float coolTime = slot->GetCoolTime();
        if (slot->PossibleSummon(false))
            slot->Summon(true);
        else if (coolTime > 0 && coolTime <= static_cast<float>(slot->GetPricePerStoneGetValueLeftStone()))
            return;  // save stone: the hero's cooldown ends before the price can be paid
    }
}
