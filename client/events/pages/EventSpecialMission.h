#pragma once

#include <vector>

#include "base/time/DateTime.h"
#include "client/events/pages/EventView.h"
#include "tables/reading/Row.h"

class UIButton;
struct DesignShopData;
struct DesignSpecialMissionData;

// The passes page: a tab per pass, its reward steps in a free and a premium column, and the offer to buy the premium
// column.
class EventSpecialMission : public EventView {
public:
    void Init();
    void UpdateList();
    bool IsCompleteCriteria() const;  // whether the selected pass has something to claim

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

    std::vector<Row<DesignSpecialMissionData>> _passes;  // one per tab
    Row<DesignSpecialMissionData> _pass;                 // the selected pass; null if there are no tabs
    Ref<SceneObject> _focusReward;                       // the first step whose free reward is unclaimed
};
