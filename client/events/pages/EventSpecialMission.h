#pragma once

#include <vector>

#include "base/time/DateTime.h"
#include "client/events/pages/EventView.h"
#include "tables/reading/Row.h"

class UIButton;
struct DesignShopData;
struct DesignSpecialMissionData;

// The page of the passes: a tab for each, its ladder of rewards in two columns, and the sale of the second column.
class EventSpecialMission : public EventView {
public:
    void Init();
    void UpdateList();
    bool IsCompleteCriteria() const;  // the selected pass has something to claim

private:
    void InitTabList();
    void OnChangeTab(UIButton& button);
    void SelectTab(size_t index);
    void ShowPrice();
    void BuildLadder();
    Row<DesignShopData> GetProduct() const;
    DateTime GetEndDate() const;

    void Message(UIButton& button);
    void AllGetBtn(UIButton& button);
    void IsBuyPremium(SceneObject& box, UIButton& button);
    void Buy();

    std::vector<Row<DesignSpecialMissionData>> _passes;  // one a tab
    Row<DesignSpecialMissionData> _pass;                 // the selected one; none without tabs
    Ref<SceneObject> _focusReward;                       // the first step whose plain reward is not taken
};
