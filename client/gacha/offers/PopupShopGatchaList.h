#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "client/gacha/GachaConsumeState.h"

class GatchaListItem;

// The box office. Lists the offers on sale, and shows the selected one on its stage with the buttons for pulls.
class PopupShopGatchaList : public PopupBase {
public:
    void InitPopup();
    void UpdateList();  // keeps the selected offer, or selects none if it has gone
    void OpenGachaItem(int gachaGroupIdx);

    void Update() override;
    void Message(UIButton& button) override;
    void UpdateItem() override;
    void UpdateCurrency() override;

private:
    GatchaListItem* FindItem(int gachaGroupIdx) const;
    void Select(GatchaListItem* item);
    void Confirm(int64_t count, const ItemReward& cost, const ItemReward& secondCost = {});
    bool CanPay(int64_t count) const;
    void Buy(int64_t count, bool isFree);

    // PopupShopGatchaListInfo.cpp
    void UpdateInfo();
    void UpdateNotes();
    void UpdateMoney();
    void UpdateButtonState();
    void UpdateAdditionalReward();

    std::vector<Ref<GatchaListItem>> _gatchaItem;
    Shared<GachaGroup> _gachaGroup;  // the selected offer
    bool _isFree = false;
    GachaConsumeState _consumeData;
    std::vector<int> _mainMoney;  // item ids of the template's own counters
};
