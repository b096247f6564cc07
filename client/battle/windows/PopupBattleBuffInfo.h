#pragma once

#include "client/battle/skills/BattleContentsFunction.h"
#include "client/frame/windows/PopupBase.h"

// Explains a modifier that an enemy wave has added.
class PopupBattleBuffInfo : public PopupBase {
public:
    void InitPopup(const BattleContentsFunction::EnemyPatternContentsFunction& entry);
};
