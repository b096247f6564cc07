#include "client/battle/controls/BattleAutoPlay.h"
#include "client/battle/controls/BattleSummon.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectHero.h"
#include "client/battle/units/BattleObjectTower.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignAutoPlaySetting.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/stages/DesignStage.h"

namespace {

using GroundType = DesignCharacterData::GroundType;

constexpr int scoreOfStageLevel = 100;  // counts for the enemy even if no enemy is on the field

template <class Measure>
int64_t SumOverHeroes(const BattleData::Units& side, Measure measure) {
    int64_t sum = 0;
    for (auto unit : side)
        if (auto* living = Living(unit); living && living->AsHero()) sum += std::invoke(measure, *living->AsHero());
    return sum;
}

// Returns how many quarters of the target's score count. Far from the player's tower, the target is less of a threat.
int QuartersOfThreat(float distance) {
    int quarters = 4;
    for (float step : {501.0f, 801.0f, 1101.0f, 1401.0f})
        if (distance >= step) --quarters;
    return quarters;
}

}  // namespace

int64_t BattleData::SumDPS(bool isUser) const {
    return SumOverHeroes(Side(isUser), &BattleObjectHero::GetDPS);
}

int64_t BattleData::SumDefence(bool isUser) const {
    return SumOverHeroes(Side(isUser), &BattleObjectHero::GetAutoPlayDefence);
}

int64_t BattleData::SumHP(bool isUser) const {
    return SumOverHeroes(Side(isUser), &BattleObjectHero::_hp);
}

int64_t BattleData::SumBattleScore(bool isUser, bool summonCheck) const {
    if (!isUser) {
        auto threat = [&](const BattleObjectHero& enemy) {
            if (!enemy._isTargetKill) return enemy.GetBattleScore();
            return enemy.GetBattleScore() * QuartersOfThreat(enemy.X() - _userTower->X()) / 4;
        };
        return SumOverHeroes(_enemyList, threat) + (_designStage->_enemyPlusLevel + 1) * scoreOfStageLevel;
    }
    int64_t score = SumOverHeroes(_userList, &BattleObjectHero::GetBattleScore);
    if (auto setting = summonCheck ? FindAutoPlaySetting() : nullptr)
        for (auto slot : _summonList) score += slot->GetBattleScore(setting->_bookedAllySummonSecond);
    return score;
}

int64_t BattleData::SumBattleScoreFromAirAttackUser() const {
    return SumOverHeroes(_userList, [](const BattleObjectHero& hero) {
        return hero.GetDesignCharacter()->IsAttackAir() ? hero.GetBattleScore() : 0;
    });
}

int64_t BattleData::SumBattleScoreFromAirEnemy() const {
    return SumOverHeroes(_enemyList, [](const BattleObjectHero& enemy) {
        return enemy.GetDesignCharacter()->_groundType == GroundType::Air ? enemy.GetBattleScore() : 0;
    });
}

Row<DesignAutoPlaySettingData> BattleData::FindAutoPlaySetting() const {
    const int64_t own = SumBattleScore(true, false);
    const float rate = own > 0 ? static_cast<float>(own) / static_cast<float>(SumBattleScore(false, false)) : 0;
    auto& settings = TableManager::Get<DesignAutoPlaySetting>();
    auto found = settings.FindData(rate);
    return found ? found : settings.GetData(BattleAutoPlay::Attacking);
}

void BattleData::SetAutoPlay(bool isPlay) {
    if (_autoPlay) _autoPlay->SetAutoPlay(isPlay);
}

void BattleData::SetAutoPlayInfo(bool isShown) {
    for (auto slot : _summonList) slot->SetAutoPlayInfo(isShown);
}
