#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

struct DesignRelicData;
struct DesignStageData;

// What one stage gives for a relic, at the grade that the player has, and the way to that stage.
class PopupRelicInfo : public PopupBase {
public:
    void InitPopup(const DesignRelicData& relic, Row<DesignStageData> designStage, int grade);
    void Message(UIButton& button) override;

private:
    void Goto();

    Row<DesignStageData> _designStage;
};
