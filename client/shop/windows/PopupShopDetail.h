#pragma once

#include <functional>

#include "client/frame/windows/PopupBase.h"
#include "tables/reading/Row.h"

class UISlider;
struct DesignShopData;
struct ShopMonthly;

// A product before it is bought: what is in it, what it costs, and how many of it the player wants.
class PopupShopDetail : public PopupBase {
public:
    using BuyDelegate = std::function<bool(int count)>;  // true: it has begun, and the window closes

    void InitPopup(Row<DesignShopData> product, BuyDelegate del);
    static int GetValidMaxCount(const DesignShopData& product);

    void Message(UIButton& button) override;

protected:
    virtual void UpdateUI();

    Row<DesignShopData> _data;

private:
    void InitTexts();
    void InitCharacter();
    void InitSlider();
    void UpdateSlider();
    void SetCount(int count);
    void UpdateItemData();
    void UpdatePrice();
    void Buy();
    void Close();

    BuyDelegate _del;
    int _buyCount = 1, _buyMaxCount = 1;
    Ref<UISlider> _countSlider;
    bool _isSettingSlider = false;
};

// A monthly package: the goods of each of its days. While it runs it tells for how long, and cannot be bought.
class PopupShopDetailBig : public PopupShopDetail {
protected:
    void UpdateUI() override;

private:
    void UpdateMonthlyTimeLabel(const ShopMonthly* running);
    void UpdateMonthlyItemData(const ShopMonthly* running);
};
