#include "tables/PlayerCondition.h"

#include "tables/PlayerFacts.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

bool PlayerCondition::IsForUser(DateTime curTime) const {
    auto& player = PlayerFacts::Get();
    if (_conditionType == ConditionType::NewUser) return (curTime - player.CreateTime()).TotalDays() <= _conditionValue;
    if (_conditionType == ConditionType::ReturnUser)
        return (player.LastConnectTime() - player.PrevConnectTime()).TotalDays() >= _conditionValue;
    return true;
}

bool PlayerCondition::CheckCondition() const {
    switch (_conditionType) {
        case ConditionType::Stage: return DesignStage::IsClear(_conditionValue);
        case ConditionType::Level: return PlayerFacts::Get().TeamLevel() >= _conditionValue;
        case ConditionType::EnterWorld: return DesignWorld::IsOpen(_conditionValue);
        default: return true;
    }
}

bool PlayerCondition::CheckWorld(int enteredWorldId) const {
    if (_conditionType != ConditionType::EnterWorld) return true;
    return enteredWorldId == _conditionValue && DesignWorld::IsOpen(enteredWorldId);
}
