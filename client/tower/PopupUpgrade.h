#pragma once

#include "client/frame/windows/PopupBase.h"
#include "client/tower/LevelUpView.h"
#include "tables/characters/DesignUpgrade.h"

// The workshop. Lists the upgrades for the whole account in three tabs, and shows the next level of the selected one.
class PopupUpgrade : public PopupBase {
public:
    using Tab = DesignUpgradeData::Type;

    void InitPopup();
    void SetTab(Tab tab);
    void OnUpgrade();  // call after the selected upgrade has gained a level

    void Message(UIButton& button) override;
    void UpdateCurrency() override;
    void UpdateEventBuff() override;
    void PopupCloseCall() override;

private:
    void UpdateTab();
    void UpdateTabGrid();
    void OnSelect(UIButton& button);
    void Select(int designId);

    void Redraw();
    void UpdateRow(SceneObject& card, const DesignUpgradeData& row);
    void UpdateInformation(const DesignUpgradeData& row);
    void ShowNextLevel(SceneObject& normal, const DesignUpgradeData& row);
    void LevelUp(UIButton& button);

    LevelUpView _levelUpView{EventBuff::type::upgrade_levelUp_price_down};
    Tab _curTab = Tab::Production;
    OrderedMap<int, Ref<SceneObject>> _items;  // cards of the current tab, by upgrade id
    int _selectId = 0;                         // 0 in an empty tab
};
