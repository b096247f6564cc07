#pragma once

#include "client/battle/skills/BattleContentsFunction.h"
#include "client/frame/windows/PopupBase.h"

// Explains a modifier that the enemy has laid on the field.
class PopupBattleBuffInfo : public PopupBase {
public:
    void InitPopup(const BattleContentsFunction::EnemyPatternContentsFunction& entry);
};
