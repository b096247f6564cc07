#pragma once

#include "client/frame/windows/PopupBase.h"
#include "rules/EventBuffManager.h"

class InGameItemChoice;
struct DesignWorldData;

// The common part of the windows of a stage and of an event's tower: the main reward, the items, the price, the sweep,
// and the checks before the battle.
class StageEntryWindow : public PopupBase {
public:
    virtual void BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop);
    virtual void UpdateUI() = 0;
    void UpdateEventBuff() override;
    void UpdateItem() override;
    void Message(UIButton& button) override;

    // Called after a stage's record has changed. Updates the open windows that show stages or relics.
    static void RefreshOpen();

protected:
    void InitEntry(Row<DesignWorldData> designWorld, SceneObject& mainForm);
    void UpdateMainReward();
    void UpdateEntry();  // background, items, price, sweep and limit
    bool IsHotTime(EventBuff::type type) const;

    virtual bool CheckParty() { return true; }  // tells the player what is wrong before returning false
    virtual void MoveWorldMap() = 0;            // called when the world has closed
    virtual void ToggleAutoSetting();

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

    EventBuffManager::Groups _buffGroupList;  // the hot times that the window takes into account
    int64_t _needItemValue = 0;
};
