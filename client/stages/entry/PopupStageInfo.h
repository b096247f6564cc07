#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

struct DesignStageData;

// A stage before it is fought.
class PopupStageInfo : public PopupBase {
public:
    void InitPopup(Row<DesignStageData> designStage);
    void UpdateUI();
    void UpdateStageStat();
};
