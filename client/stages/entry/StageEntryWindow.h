#pragma once

#include "client/frame/windows/PopupBase.h"
#include "rules/EventBuffManager.h"

class InGameItemChoice;
struct DesignWorldData;

// What the window of a stage and that of an event's tower share: the main reward, the items, the price, the sweep, and
// the checks on the way into the battle.
class StageEntryWindow : public PopupBase {
public:
    virtual void BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop);
    virtual void UpdateUI() = 0;
    void UpdateEventBuff() override;
    void UpdateItem() override;
    void Message(UIButton& button) override;

    static void RefreshOpen();  // a stage's record has changed: whichever window shows stages or relics

protected:
    void InitEntry(Row<DesignWorldData> designWorld, SceneObject& mainForm);
    void UpdateMainReward();
    void UpdateEntry();  // background, items, price, sweep and limit
    bool IsHotTime(EventBuff::type type) const;

    virtual bool CheckParty() { return true; }  // says what is wrong with it
    virtual void MoveWorldMap() = 0;            // the world has closed
    virtual void SwitchAutoSetting();

    Row<DesignWorldData> _designWorld;
    Row<DesignStageData> _designStage;
    Ref<SceneObject> _mainForm;
    Ref<InGameItemChoice> _items;

private:
    void ShowRelicGrades(SceneObject& reward);
    void UpdateCost();
    void UpdateSweep();
    void UpdateClearLimit();
    void TryToStart();
    void NeedItemShop(SceneObject& box, UIButton& button);

    EventBuffManager::Groups _buffGroupList;  // as they ran at the opening, or at the last word of a change
    int64_t _needItemValue = 0;
};
