#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

// The player's achievements in three tabs, each at its current step.
class PopupAchievement : public PopupBase {
public:
    // The values are also the categories of the achievement rows: daily, repeating, milestones.
    enum TabType { ACCOUNT = 1, CHARACTER, BATTLE };

    void InitPopup();
    void UpdateViewList();
    void Message(UIButton& button) override;

private:
    void OnChangeTab(UIButton& button);
    void UpdateTabs();
    void ListStepGroups();
    void FillRow(SceneObject& row, int slot, int realIndex);
    void AllGetBtn(UIButton& button);

    TabType _selectTab = ACCOUNT;
    std::vector<int> _stepGroups;  // on the selected tab, in display order
};

// The current step of one step group: its goal, the player's progress, and the button that claims its reward.
class AchievementItem : public Component {
public:
    void Init(int stepGroup);

private:
    void GetBtn(UIButton& button);

    int _stepGroup = 0;
};
