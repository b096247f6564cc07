#pragma once

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

struct DesignRelicData;
struct DesignStageData;

// Describes the piece of a relic that one stage gives, at the player's grade, and leads to that stage.
class PopupRelicInfo : public PopupBase {
public:
    void InitPopup(const DesignRelicData& relic, Row<DesignStageData> designStage, int grade);
    void Message(UIButton& button) override;

private:
    void Goto();

    Row<DesignStageData> _designStage;
};
