#pragma once

#include <cstdint>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class InGameItemChoice;
class RunCounter;
struct DesignStageData;

// Wins a stage several times at once, without a fight. The player chooses how often, with which items, and at which
// grade of the relic to stop.
class PopupStageInfo_Sweep : public PopupBase {
public:
    void InitPopup(Row<DesignStageData> designStage);
    void UpdateEventBuff() override;
    void UpdateItem() override;
    void Message(UIButton& button) override;

private:
    int64_t PriceNow() const;
    void OfferRuns();  // as many as the player can get at the current price
    void UpdateCount();
    void ChooseStop(int grade);
    void UpdateRelicStopSelect();
    bool Check() const;  // tells the player if something is wrong
    void Sweep(UIButton& button);

    Row<DesignStageData> _designStage;
    Ref<RunCounter> _counter;
    Ref<InGameItemChoice> _items;
    int64_t _needItemValue = 0;  // the price of one run
    int _curRelicGrade = 0;
    int _relicStopGrade = 0;  // 0: doesn't stop early
};
