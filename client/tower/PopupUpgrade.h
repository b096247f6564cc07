#pragma once

#include "client/frame/windows/PopupBase.h"
#include "client/tower/RiseView.h"
#include "tables/characters/DesignUpgrade.h"

// The workshop: upgrades that hold for the whole account, in three tabs, and the next level of the one that is
// selected.
class PopupUpgrade : public PopupBase {
public:
    using Tab = DesignUpgradeData::Type;

    void InitPopup();
    void SetTab(Tab tab);
    void OnUpgrade();  // the selected one has risen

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

    RiseView _rise{EventBuff::type::upgrade_levelUp_price_down};
    Tab _curTab = Tab::Production;
    OrderedMap<int, Ref<SceneObject>> _items;  // the cards of the tab, by upgrade
    int _selectId = 0;                         // none in an empty tab
};
