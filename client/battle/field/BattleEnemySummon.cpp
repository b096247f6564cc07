#include "client/battle/field/BattleEnemySummon.h"

#include "base/Log.h"
#include "base/numbers/TruncToInt.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectTower.h"
#include "engine/device/Device.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "protocol/owned/Character.h"
#include "tables/TableManager.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/stages/DesignStage.h"

namespace {

// Limits the damage of a faulty table row.
constexpr size_t maxPatterns = 1000;
constexpr size_t maxEnemies = 1000;  // on the field and still to come

}  // namespace

void BattleEnemySummon::Init(BattleData& battleData) {
    _battleData = battleData;
    if (Device::IsEditor()) _timeLabel = Object().Child("Menu/Editor/Time").Need<UILabel>();
    for (int patternId : battleData._designStage->_enemyPattern)
        for (auto row : TableManager::Get<DesignEnemyPattern>().GetData(patternId)) {
            if (_patternDataList.size() >= maxPatterns) return;
            _patternDataList.push_back(
                {._designEnemyPattern = row, ._character = MakeEnemy(*row), ._interval = row->_interval});
        }
}

Shared<Character> BattleEnemySummon::MakeEnemy(const DesignEnemyPatternData& row) const {
    auto stage = _battleData->_designStage;
    auto enemy = row.GetCharacter(*stage);
    if (!enemy) return {};
    if (!enemy->GetDesignCharacter()) {
        Log::Error(fmt::format("stage {} sends the unknown enemy {}", stage->_id, enemy->_designId));
        return {};
    }
    enemy->_level = std::max(enemy->_level + stage->_enemyPlusLevel, 1);
    enemy->InitAutoPlayInfo(stage, _battleData->GetSummonDPSAverage());
    return enemy;
}

void BattleEnemySummon::Update() {
    if (!_battleData || !_battleData->_isPlay) return;
    _time = std::min(_time + Time::Delta(), maxSeconds);
    if (_timeLabel) ShowTime();
    SummonDue();
    for (auto& pattern : _patternDataList) UpdatePattern(pattern);
}

void BattleEnemySummon::ShowTime() {
    const int milliseconds = TruncToInt(_time * 1000);
    _timeLabel->SetText(
        fmt::format("{:02} : {:02} .{:03}", milliseconds / 60'000, milliseconds / 1000 % 60, milliseconds % 1000));
}

void BattleEnemySummon::SummonDue() {
    std::vector<Shared<Character>> due;
    for (auto& waiting : _summonScheduleData) {
        waiting._time -= Time::Delta();
        if (waiting._time <= 0) due.push_back(waiting._character);
    }
    std::erase_if(_summonScheduleData, [](auto& waiting) { return waiting._time <= 0; });
    for (auto& enemy : due) _battleData->CreateHero(false, *enemy);
}

bool BattleEnemySummon::IsActive(const DesignEnemyPatternData& row) const {
    using Timing = DesignEnemyPatternData::PetternActiveTimingType;
    const BattleObjectTower& tower = *_battleData->_enemyTower;
    switch (row._petternActiveTimingType) {
        case Timing::Time: return _time >= row._startTime && (row._endTime <= 0 || _time <= row._endTime);
        case Timing::TowerHP:
            return tower._hp <= 0 ||
                   Decimal(tower._hp) <= Decimal(row._petternActiveTimingTypeValue) * Decimal(tower._hpMax);
        case Timing::TowerAttackCount: return tower._hitCount >= TruncToInt(row._petternActiveTimingTypeValue);
    }
    return true;
}

void BattleEnemySummon::UpdatePattern(PatternData& pattern) {
    const auto& row = *pattern._designEnemyPattern;
    if ((row._repeat >= 1 && pattern._repeat >= row._repeat) || !IsActive(row)) return;
    pattern._intervalValue += Time::Delta();
    if (pattern._intervalValue >= pattern._interval) SendWave(pattern);
}

void BattleEnemySummon::SendWave(PatternData& pattern) {
    const auto& row = *pattern._designEnemyPattern;
    // _repeat doesn't count this wave yet.
    if (row._intervalGrowCount >= 1 && pattern._intervalGrowCount < row._intervalGrowMax && pattern._repeat >= 1 &&
        pattern._repeat % row._intervalGrowCount == 0) {
        ++pattern._intervalGrowCount;
        pattern._interval = std::max(pattern._interval - row._intervalGrowValue, 1.0f);
    }
    ++pattern._repeat;
    pattern._intervalValue = 0;

    auto isRoom = [&] { return _summonScheduleData.size() + _battleData->Side(false).size() < maxEnemies; };
    for (int i = 0; pattern._character && i < row._summonEnemyAmount && isRoom(); ++i)
        _summonScheduleData.push_back({static_cast<float>(i) * row._summonEnemyCooltime, pattern._character});
    if (!row._contentsFunctionData.empty())
        _battleData->AddEnemyPatternContentsFunction(row._contentsFunctionData, row._contentsFunctionTime);
}
