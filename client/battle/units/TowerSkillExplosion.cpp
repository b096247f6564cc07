#include "client/battle/units/TowerSkillExplosion.h"

#include "client/battle/field/BattleData.h"

namespace {

constexpr float fuse = 0.7f, shakingTime = 3;

}  // namespace

void TowerSkillExplosion::Init(BattleData& battleData) {
    Invoke([battle = Ref<BattleData>(battleData)] { battle->ScreenShaking(shakingTime); }, fuse);
}
