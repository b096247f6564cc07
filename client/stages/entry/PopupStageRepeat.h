#pragma once

#include "client/frame/windows/PopupBase.h"

class Battle;
class BattleData;

// Lies over the battle while runs follow each other.
class PopupStageRepeat : public PopupBase {
public:
    void InitPopup(Battle& battle, BattleData& battleData);
    void Repeat();
};
