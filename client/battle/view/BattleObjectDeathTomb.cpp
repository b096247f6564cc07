#include "client/battle/view/BattleObjectDeathTomb.h"

#include "client/battle/field/BattleData.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/DrawList.h"

void BattleObjectDeathTomb::Init(BattleData& battleData, float destroyTime, UIWidget& renderTarget, int renderQValue) {
    _battleData = battleData;
    _destroyTime = destroyTime;
    DrawAbove::Attach(Object(), renderTarget, renderQValue);
}

void BattleObjectDeathTomb::Update() {
    if (!_battleData || _destroyTime <= 0) return;
    _destroyTime -= Time::Delta();
    if (_destroyTime <= 0) Object().Destroy();
}
