#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/stages/StageKeys.h"

// The gate to the other worlds.
class PopupWorldDungeonGate : public PopupBase {
public:
    void InitPopup(StageId returnStageId);
};
