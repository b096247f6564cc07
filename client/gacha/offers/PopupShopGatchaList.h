#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"
#include "client/gacha/GachaConsumeState.h"

class GatchaListItem;

// The box office: a row of the offers on sale, and the chosen one on its stage with the buttons that pull from it.
class PopupShopGatchaList : public PopupBase {
public:
    void InitPopup();
    void UpdateList();  // the chosen offer stays chosen; when it has gone, none is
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
    Shared<GachaGroup> _gachaGroup;  // the chosen one
    bool _isFree = false;
    GachaConsumeState _consumeData;
    std::vector<int> _mainMoney;  // what the template's own counters show
};
