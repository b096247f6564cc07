#include "client/battle/units/TowerSkillExplosion.h"

#include "client/battle/field/BattleData.h"

namespace {

constexpr float Fuse = 0.7f, ShakingTime = 3;

}  // namespace

void TowerSkillExplosion::Init(BattleData& battleData) {
    Invoke([battle = Ref<BattleData>(battleData)] { battle->ScreenShaking(ShakingTime); }, Fuse);
}
