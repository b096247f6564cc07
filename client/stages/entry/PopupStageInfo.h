#pragma once

#include "client/stages/entry/StageEntryWindow.h"

// A stage before it is fought: what it is, what it gives, what it asks for. Trials have a form of their own.
class PopupStageInfo : public StageEntryWindow {
public:
    void InitPopup(Row<DesignStageData> designStage);
    void UpdateUI() override;
    void UpdateStageStat();  // how many players have cleared a trial

    void BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop) override;
    void Message(UIButton& button) override;

protected:
    bool CheckParty() override;
    void MoveWorldMap() override;
    void SwitchAutoSetting() override;

private:
    bool IsTrial() const;
    void ShowGoal(SceneObject& info);
    bool ShowModifiers(SceneObject& info);  // false when the stage has none
    void ShowEnemy(SceneObject& info);
    void ShowTutorials(bool hasModifiers);
    void UpdateFunctionItemSettingTutorial();

    void UpdateRewards();
    void UpdateTrialRewards();
    void UpdateConditions();
    void ShowStartConditionTip(UIButton& button);
    void ShowTip(UIButton& button, int text, int name);
};
