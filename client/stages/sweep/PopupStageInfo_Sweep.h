#pragma once

#include <cstdint>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class InGameItemChoice;
class RunCounter;
struct DesignStageData;

// Wins a stage several times at once, without a fight: how often, with which items, and up to which grade of its relic.
class PopupStageInfo_Sweep : public PopupBase {
public:
    void InitPopup(Row<DesignStageData> designStage);
    void UpdateEventBuff() override;
    void UpdateItem() override;
    void Message(UIButton& button) override;

private:
    int64_t PriceNow() const;
    void OfferRuns();  // as many as the player can have at that price
    void UpdateCount();
    void ChooseStop(int grade);
    void UpdateRelicStopSelect();
    bool Check() const;  // says why not
    void Sweep(UIButton& button);

    Row<DesignStageData> _designStage;
    Ref<RunCounter> _counter;
    Ref<InGameItemChoice> _items;
    int64_t _needItemValue = 0;  // of one run
    int _curRelicGrade = 0;
    int _relicStopGrade = 0;  // 0: all runs are made
};
