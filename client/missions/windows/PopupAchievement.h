#pragma once

#include <vector>

#include "client/frame/windows/PopupBase.h"

// The player's achievements in three tabs, each at the step that he has come to.
class PopupAchievement : public PopupBase {
public:
    // Also the categories of their rows: daily, repeating, milestones.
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
    std::vector<int> _stepGroups;  // of that tab, as they are shown
};

// The present step of one group: its goal, how far the player is, and the button that claims its reward.
class AchievementItem : public Component {
public:
    void Init(int stepGroup);

private:
    void GetBtn(UIButton& button);

    int _stepGroup = 0;
};
