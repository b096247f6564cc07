#include "client/battle/controls/BattleAutoPlayInfo.h"

#include "client/battle/field/BattleData.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "tables/battle/DesignAutoPlaySetting.h"

namespace {

std::string Rate(int64_t part, int64_t whole) {
    return fmt::format("{:.2f}", part < 1 ? 0 : static_cast<float>(part) / float(std::max<int64_t>(whole, 1)));
}

}  // namespace

void BattleAutoPlayInfo::Init(BattleData& battleData) {
    _battleData = battleData;
}

void BattleAutoPlayInfo::Update() {
    if (!_battleData || !_battleData->_isPlay) return;
    _updateTime += Time::Delta();
    if (_updateTime < 1) return;
    _updateTime = 0;
    UpdateInfo();
}

template <class Value>
void BattleAutoPlayInfo::Show(std::string_view path, const Value& value) {
    if (auto* label = Object().Find(path)) label->Need<UILabel>().SetText(fmt::format("{} : {}", label->Name(), value));
}

void BattleAutoPlayInfo::UpdateInfo() {
    const BattleData& fight = *_battleData;
    for (auto [name, sum] : {std::pair{"DPS", &BattleData::SumDPS}, std::pair{"Defence", &BattleData::SumDefence},
                             std::pair{"LeftHP", &BattleData::SumHP}}) {
        const int64_t own = (fight.*sum)(true), enemy = (fight.*sum)(false);
        Show(fmt::format("User/{}", name), own);
        Show(fmt::format("Enemy/{}", name), enemy);
        Show(fmt::format("State/{}", name), Rate(own, enemy));
    }
    const int64_t enemyScore = fight.SumBattleScore(false, false), flyers = fight.SumBattleScoreFromAirEnemy();
    auto setting = fight.FindAutoPlaySetting();
    Show("Enemy/Score", enemyScore);
    Show("Enemy/AirAttackRate", Rate(flyers, enemyScore));
    Show("User/Score", fight.SumBattleScore(true, true));
    Show("User/GetStone", fight._stoneGetValue);
    Show("State/State", setting ? std::to_string(setting->_state) : "None");
    Show("State/AirAttackRate", Rate(fight.SumBattleScoreFromAirAttackUser(), flyers));
}
