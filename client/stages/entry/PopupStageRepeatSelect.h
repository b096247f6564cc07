#pragma once

#include <cstdint>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class RunCounter;
class StageEntryWindow;
struct DesignStageData;

// Asks how many times to fight a stage in a row, and whether a good relic ends the series early.
class PopupStageRepeatSelect : public PopupBase {
public:
    void InitPopup(StageEntryWindow& owner, Row<DesignStageData> designStage, int64_t needItemValue);
    void Message(UIButton& button) override;

private:
    void UpdateCount();
    void ChooseStop(int grade);
    void Start();

    Ref<StageEntryWindow> _owner;
    Ref<RunCounter> _counter;
    int _ownedGrade = 0, _stopGrade = 0;
};
