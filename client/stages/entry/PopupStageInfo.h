#pragma once

#include "client/stages/entry/StageEntryWindow.h"

// Shows a stage before the battle: its goal, its rewards and its conditions. Trials have their own layout.
class PopupStageInfo : public StageEntryWindow {
public:
    void InitPopup(Row<DesignStageData> designStage);
    void UpdateUI() override;
    void UpdateStageStat();  // shows how many players have cleared a trial, in percent

    void BattleStart(int repeatCount, bool relicSilverStop, bool relicGoldStop) override;
    void Message(UIButton& button) override;

protected:
    bool CheckParty() override;
    void MoveWorldMap() override;
    void ToggleAutoSetting() override;

private:
    bool IsTrial() const;
    void ShowGoal(SceneObject& info);
    bool ShowModifiers(SceneObject& info);  // returns false if the stage has none
    void ShowEnemy(SceneObject& info);
    void ShowTutorials(bool hasModifiers);
    void UpdateFunctionItemSettingTutorial();

    void UpdateRewards();
    void UpdateTrialRewards();
    void UpdateConditions();
    void ShowStartConditionTip(UIButton& button);
    void ShowTip(UIButton& button, int text, int name);
};
